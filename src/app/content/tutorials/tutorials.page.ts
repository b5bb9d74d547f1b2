import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TutorialName } from '@app/shared/tutorial/tutorial.model';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import {
  appsOutline,
  carOutline,
  fishOutline,
  giftOutline,
  listOutline,
  receiptOutline,
  ribbonOutline,
  ticketOutline,
  walletOutline,
} from 'ionicons/icons';
import { MenuRowComponent } from '../more/menu-row.component';
import { SubPageComponent } from '../more/sub-page.component';

const TUTORIALS: { id: TutorialName; label: string; icon: string }[] = [
  { id: 'fresh', label: 'app.more.freshFoodCounter.label', icon: fishOutline },
  { id: 'widgetsLinks', label: 'app.more.startpage.title', icon: appsOutline },
  { id: 'myList', label: 'app.more.mylist.title', icon: listOutline },
  { id: 'digitalCoupons', label: 'app.more.dc.title', icon: ticketOutline },
  { id: 'dsp', label: 'app.more.dsp.title', icon: ribbonOutline },
  { id: 'deliveryConditions', label: 'app.more.deliveryConditions.title', icon: carOutline },
  { id: 'paymentCard', label: 'app.login.benefits.zelvoId.digitalPayment.title', icon: walletOutline },
  { id: 'giftCard', label: 'app.more.giftcard.title', icon: giftOutline },
  { id: 'offlinePurchases', label: 'app.tutorial.offlinePurchases.title', icon: receiptOutline },
];

/** Every tutorial, to be seen again. Seeing one here does not keep it from opening at its feature's first use. */
@Component({
  selector: 'app-tutorials',
  template: `
    <app-sub-page heading="app.more.tutorials">
      <div>
        @for (tutorial of tutorials; track tutorial.id) {
          <app-menu-row [label]="tutorial.label" [icon]="tutorial.icon" (click)="openTutorial(tutorial.id)" />
        }
      </div>
    </app-sub-page>
  `,
  styles: `
    @use '../more/page' as *;

    div {
      @include group;
    }
  `,
  imports: [MenuRowComponent, SubPageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TutorialsPage {
  private readonly tutorialService = inject(TutorialService);

  protected readonly tutorials = TUTORIALS;

  protected openTutorial(id: TutorialName): void {
    void this.tutorialService.open(id, `/tutorial-${id}`);
  }
}
