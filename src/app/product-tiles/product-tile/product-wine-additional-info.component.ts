import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { absolutePictureUrl } from '@app/product/pictures/product-images.pipe';
import type { Product } from '@app/product/product.model';
import { TruncatePipe } from '@app/product/truncate.pipe';
import { MarkupComponent } from '@common/ui/markup.component';

/** An expert's verdict on a wine, or else the beginning of its description. */
@Component({
  selector: 'app-product-wine-additional-info',
  template: `
    @let wine = product();
    @if (wine.expertReview; as review) {
      @if (review.expertImage?.url; as url) {
        <img loading="lazy" alt="" [src]="absolutePictureUrl(url)" />
      }
      <div>
        «{{ review.headline }}»
        <div class="expert">{{ review.alias }}</div>
      </div>
    } @else if (wine.specialInformations || wine.tastingNotes; as markup) {
      <div><app-markup [text]="markup | truncate: false : 200" /></div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      align-self: stretch;
      gap: var(--vemo-space-1) var(--vemo-space-3);
      margin-top: var(--vemo-space-2);
      padding-top: var(--vemo-space-2);
      border-top: 1px solid var(--vemo-line);
      font: var(--vemo-text-small);
      overflow-wrap: anywhere;
    }

    :host(:empty) {
      display: none;
    }

    img {
      width: 64px;
      height: 64px;
      border-radius: 50%;
      background: var(--vemo-sunken);
      object-fit: cover;
    }

    div {
      flex: 1 1 7rem;
    }

    .expert {
      color: var(--vemo-muted);
    }
  `,
  imports: [MarkupComponent, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductWineAdditionalInfoComponent {
  readonly product = input.required<Product>();

  protected readonly absolutePictureUrl = absolutePictureUrl;
}
