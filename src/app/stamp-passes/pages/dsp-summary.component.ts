import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DcBadgeComponent } from '@app/coupons/widgets/dc-badge.component';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { ImagesSliderComponent } from '@app/product/images-slider/images-slider.component';
import { tintOf } from '@app/product/pictures/picture-ground';
import type { ProductImage } from '@app/product/product.model';

/** The top of the page of a pass, a reward or a prize: its pictures, then the texts and buttons that are put inside. */
@Component({
  selector: 'app-dsp-summary',
  template: `
    <div class="picture">
      <app-images-slider [images]="images() ?? []" [style.--slider-ground]="tint()" />
      <app-dc-badge [iconType]="iconType()" />
      @if (isNew()) {
        <app-product-flag isNew />
      }
    </div>
    <div class="texts"><ng-content /></div>
  `,
  styles: `
    @use '../../coupons/widgets/coupon' as *;
    @include stickers;

    // Side by side where there is room, which depends on the column that it stands in.
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 19rem), 1fr));
      align-items: center;
      gap: var(--vemo-space-4) var(--vemo-space-7);
      padding: var(--vemo-gutter);
      background: var(--vemo-surface);
    }

    .picture {
      position: relative;
    }

    app-images-slider {
      aspect-ratio: 2;
    }

    .texts {
      display: grid;
      gap: var(--vemo-space-1);
      overflow-wrap: anywhere;
    }
  `,
  imports: [DcBadgeComponent, ImagesSliderComponent, ProductFlagComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspSummaryComponent {
  /** Chooses the tint, which is then the same as in the list. */
  readonly code = input.required<string>();
  readonly images = input<ProductImage[]>();
  readonly iconType = input<string | undefined>('none');
  readonly isNew = input<boolean>();

  protected readonly tint = computed(() => tintOf(this.code()));
}
