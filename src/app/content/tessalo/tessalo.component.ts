import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IllustrationComponent } from '@app/shared/illustration/illustration.component';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { calculatorOutline, flashOutline, phonePortraitOutline } from 'ionicons/icons';
import { SubPageComponent } from '../more/sub-page.component';
import { injectSiblingApp } from '../vemo-apps/sibling-app';

const BENEFITS = [
  { icon: flashOutline, title: 'app.more.tessalo.shopFasterTitle', text: 'app.more.tessalo.shopFasterDescription' },
  {
    icon: calculatorOutline,
    title: 'app.more.tessalo.costsOverviewTitle',
    text: 'app.more.tessalo.costsOverviewDescription',
  },
  { icon: phonePortraitOutline, title: 'app.more.tessalo.payInAppTitle', text: 'app.more.tessalo.payInAppDescription' },
];

/** Presents self-scanning, which has an app of its own. */
@Component({
  selector: 'app-tessalo',
  template: `
    <app-sub-page heading="app.more.tessalo.title">
      <div class="halves">
        <div class="picture"><app-illustration scene="selfScanning" /></div>
        <div>
          <ion-button expand="block" color="blue" (click)="openTessalo()">
            {{ 'app.more.tessalo.scanButton' | translate }}
          </ion-button>
          <h2>{{ 'app.more.tessalo.benefits' | translate }}</h2>
          <ul>
            @for (benefit of benefits; track benefit) {
              <li>
                <ion-icon [icon]="benefit.icon" aria-hidden="true" />
                <div>
                  <h3>{{ benefit.title | translate }}</h3>
                  <p>{{ benefit.text | translate }}</p>
                </div>
              </li>
            }
          </ul>
        </div>
      </div>
    </app-sub-page>
  `,
  styleUrl: './tessalo.component.scss',
  imports: [IllustrationComponent, IonButton, IonIcon, SubPageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TessaloComponent {
  private readonly tessaloApp = inject(VemoAppsService).getStaticVemoAppById('tessalo');
  private readonly sibling = injectSiblingApp(() => this.tessaloApp);

  protected readonly benefits = BENEFITS;

  protected openTessalo(): void {
    this.sibling.open();
  }
}
