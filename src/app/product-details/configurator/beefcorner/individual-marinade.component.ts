import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { Step } from '@app/product/counter.model';
import type { Product } from '@app/product/product.model';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { JoinPipe } from '@app/shared/pipes/join.pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { type CounterChoice, CounterChoicesComponent } from '../controls/counter-choices.component';
import { PortionsModal } from '../portions/portions-modal';
import { injectMarinadeChoices } from './marinade-choices';

@Component({
  selector: 'app-beefcorner-individual-marinade',
  template: `
    <ion-header>
      <app-header
        title="beefcorner.filter.marinade.title"
        titleStartButton="app.general.reset"
        titleEndButton="app.general.use"
        [disabledStartButton]="isLoading()"
        [disabledEndButton]="isLoading()"
        (clickStartButton)="dismissModal()"
        (clickEndButton)="close()"
      />
    </ion-header>

    <ion-content>
      @for (marinade of portions(); track $index) {
        @let label = 'Portion ' + ($index + 1);
        <app-collapse [title]="label" [initialStateOpen]="$first">
          <app-counter-choices
            [label]="label"
            [choices]="choices()"
            [value]="marinade"
            [revision]="configuration().revision()"
            [disabled]="isLoading()"
            (chosen)="updatePortion($event, $index)"
          />
        </app-collapse>
      }
      <div class="sheet">
        <p class="summary" aria-live="polite">{{ product()?.beefCornerData?.resumedMarinadeInfo | join: ' | ' }}</p>
      </div>
    </ion-content>
  `,
  styleUrl: '../portions/portions-modal.scss',
  styles: 'app-counter-choices { padding-inline: var(--vemo-gutter); }',
  imports: [CollapseComponent, CounterChoicesComponent, HeaderComponent, IonContent, IonHeader, JoinPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BeefcornerIndividualMarinadePage extends PortionsModal {
  private readonly choicesOf = injectMarinadeChoices();

  protected readonly list = 'marinadePerQuantity';
  protected readonly choices = computed((): CounterChoice<Step>[] => this.choicesOf(this.product()?.beefCornerData));

  protected submit(product: Product) {
    return this.productConfiguratorService.updateBeefMarinadeIndividual(product);
  }
}
