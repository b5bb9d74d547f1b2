import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { FilterType } from './filter.model';
import { FilterSelectors } from './filter.selectors';

const PRODUCT_TEXTS = {
  singular: 'app.component.productsFilters.show.numOfProducts',
  plural: 'app.component.productsFilters.show.numOfProducts',
};
const ORDER_TEXTS = {
  singular: 'app.component.orderFilters.show.order.single',
  plural: 'app.component.orderFilters.show.order.many',
};

/** The button's text keys for a list id. */
export const applyTexts = (id: string) => (id === FilterType.ORDERS ? ORDER_TEXTS : PRODUCT_TEXTS);

/** Ends every page of the filter modal, inside its `ion-footer`, and says how many results applying would give. */
@Component({
  selector: 'app-filter-footer-apply-button',
  template: `
    @let result = totalResults();
    <ion-button expand="block" [disabled]="!result" appThrottledClick (throttledClick)="applyF.emit()">
      <app-busy-label aria-live="polite" [busy]="loading()">
        @if (result === undefined) {
          {{ 'app.general.use' | translate }}
        } @else {
          {{ (result === 1 ? textKeySingular() : textKeyPlural()) | translate: { result } }}
        }
      </app-busy-label>
    </ion-button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      @include footer-bar;
      display: block;
    }
  `,
  imports: [BusyLabelComponent, IonButton, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterFooterApplyButtonComponent {
  private readonly store = inject(Store);

  readonly textKeySingular = input(PRODUCT_TEXTS.singular);
  readonly textKeyPlural = input(PRODUCT_TEXTS.plural);
  readonly applyF = output();

  protected readonly loading = this.store.selectSignal(FilterSelectors.loading);
  protected readonly totalResults = this.store.selectSignal(FilterSelectors.totalResults);
}
