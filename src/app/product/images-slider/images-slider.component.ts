import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { injectOpenModal } from '@app/shared/open-modal';
import { TrackProductThreeSixtyImageView } from '@app/shell/analytics/analytics.actions';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { ProductBadgeComponent } from '../badge/product-badge.component';
import { ProductBadgeType } from '../badge/product-badge.model';
import { isPhoto, tintOf } from '../pictures/picture-ground';
import { type Product, type ProductImage, UsedForEnum } from '../product.model';
import { frameUrl } from '../three-sixty/frames';
import { type Slide, slidesOf } from './slides';
import { SlidesComponent } from './slides.component';

type Images = readonly Partial<ProductImage>[];

/**
 * The large picture of a page, with further pictures, videos and the 360-degree view behind it. A tap opens them full
 * screen. Badges go inside; `--slider-ground` replaces the tint.
 */
@Component({
  selector: 'app-images-slider',
  templateUrl: './images-slider.component.html',
  styleUrl: './images-slider.component.scss',
  imports: [ProductBadgeComponent, SlidesComponent, TranslatePipe],
  host: { '[style.--tint]': 'tint()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImagesSliderComponent {
  private readonly store = inject(Store);
  private readonly openModal = injectOpenModal();

  readonly product = input<Product | null>();
  /** For pages without a product. */
  readonly images = input<Images | null>();
  readonly format = input<string>(UsedForEnum.Medium);
  readonly initSlider = input(0);

  private isModalOpen = false;

  /** A reloaded record that comes without pictures keeps those that are shown. */
  private readonly sourceImages = linkedSignal<Images | null | undefined, Images | undefined>({
    source: () => this.product()?.images ?? this.images(),
    computation: (given, previous) => given ?? previous?.value,
  });

  protected readonly onlineBadge = [ProductBadgeType.ONLY_ONLINE_PROMOTION];
  protected readonly index = linkedSignal(this.initSlider);

  protected readonly slides = computed((): Slide[] => {
    const product = this.product();
    const slides = slidesOf(this.sourceImages(), this.format(), product);
    return product?.has360Image ? [...slides, { kind: 'threeSixty', key: frameUrl(product.code, 0) }] : slides;
  });

  protected readonly tint = computed(() => {
    const firstPicture = this.slides()[0]?.key ?? '';
    return isPhoto(firstPicture) ? 'var(--vemo-surface)' : tintOf(this.product()?.code ?? firstPicture);
  });

  protected enlarge(tap: Event): void {
    // Letting go of a slide that the mouse has dragged ends in a click too, which the slider marks.
    if (tap.defaultPrevented) return;
    if (this.slides()[this.index()]?.kind === 'threeSixty') this.openThreeSixty();
    else this.openImages();
  }

  protected openThreeSixty(): void {
    const product = this.product();
    if (!product) return;
    void this.whileModalIsOpen(async () => {
      this.store.dispatch(new TrackProductThreeSixtyImageView({ product }));
      const viewer = import('../three-sixty/product-three-sixty-viewer.component');
      await this.openModal(
        viewer.then((file) => file.ProductThreeSixtyViewerComponent),
        {
          label: 'app.product.media.threeSixty',
          cssClass: 'full-screen',
          inputs: { productCode: product.code, screenId: '/product/image-three-sixty' },
        },
      );
      this.index.set(this.slides().length - 1);
    });
  }

  private openImages(): void {
    const inputs = {
      images: this.sourceImages(),
      product: this.product(),
      activeIndex: this.index(),
      onSlide: (index: number) => this.index.set(index),
      screenId: '/slider/images',
    };
    void this.whileModalIsOpen(() => {
      const modal = import('./images-modal-slider.component').then((file) => file.ImagesModalSliderComponent);
      return this.openModal(modal, { label: 'app.product.media.pictures', cssClass: 'full-screen', inputs });
    });
  }

  private async whileModalIsOpen(show: () => Promise<void>): Promise<void> {
    if (this.isModalOpen) return;
    this.isModalOpen = true;
    await show();
    this.isModalOpen = false;
  }
}
