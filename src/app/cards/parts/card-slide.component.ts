import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The frame of every slide: the card and its buttons on the card's colour, and a list below. */
@Component({
  selector: 'app-card-slide',
  template: `
    <div class="slide-preview" [class.padded]="addTopPadding()">
      <div class="card" [class.translucent]="isScannerSlide()">
        <ng-content select="[slot-card-preview]" />
      </div>
      <div class="actions"><ng-content select="[slot-card-actions]" /></div>
    </div>
    <div class="benefits"><ng-content select="[slot-card-benefits]" /></div>
  `,
  styleUrl: './card-slide.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardSlideComponent {
  readonly addTopPadding = input(false, { transform: booleanAttribute });
  readonly isScannerSlide = input(false, { transform: booleanAttribute });
}
