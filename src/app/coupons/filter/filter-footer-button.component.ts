import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** Says how many coupons the draft would list, and applies it. A filter that lists none cannot be applied. */
@Component({
  selector: 'app-filter-footer-button',
  template: `
    @let result = totalResults();
    <ion-button expand="block" [disabled]="!result" (click)="applyF.emit()">
      <span aria-live="polite">{{ (result === 1 ? textKeySingular() : textKeyPlural()) | translate: { result } }}</span>
    </ion-button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      @include footer-bar;
      z-index: 1;
    }
  `,
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterFooterButtonComponent {
  readonly totalResults = input.required<number>();
  readonly textKeySingular = input('app.dc.filter.resultCount.singular');
  readonly textKeyPlural = input('app.dc.filter.resultCount.plural');
  readonly applyF = output();
}
