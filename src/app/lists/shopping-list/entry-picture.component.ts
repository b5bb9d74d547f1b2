import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { TakeFirstLetterPipe } from '@app/shared/pipes/take-first-letter.pipe';
import type { ShoppingListEntry } from './shopping-list.model';

/** The product's picture, or the first letter of a text on a circle. */
@Component({
  selector: 'app-entry-picture',
  template: `
    @if (entry().product; as product) {
      <app-product-picture [product]="product" />
    } @else {
      <span>{{ entry().name.trim() | takeFirstLetter }}</span>
    }
  `,
  styles: `
    :host {
      --initial-size: calc(var(--size, 40px) * 0.4);
      display: grid;
      flex: none;
      width: var(--size, 40px);
      height: var(--size, 40px);
    }

    app-product-picture {
      border-radius: var(--vemo-radius-sm);
    }

    span {
      display: grid;
      place-items: center;
      border-radius: 50%;
      background: var(--vemo-sunken);
      color: var(--vemo-slate);
      font: 750 var(--initial-size) / 1 var(--vemo-font);
    }
  `,
  imports: [ProductPictureComponent, TakeFirstLetterPipe],
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryPictureComponent {
  readonly entry = input.required<ShoppingListEntry>();
}
