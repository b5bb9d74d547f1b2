import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { isPhoto, tintOf } from '@app/product/pictures/picture-ground';
import { ProductImagesPipe } from '@app/product/pictures/product-images.pipe';
import { untilNextTry } from '@app/shared/picture-tries';
import type { DcFace, DcImage } from '../coupons.model';
import { DcBadgeComponent } from './dc-badge.component';
import { DcImagesPipe } from './dc-images.pipe';

/** A coupon's picture on its tint, with badge, flag and stickers: a square as wide as the host makes it. */
@Component({
  selector: 'app-dc-picture',
  template: `
    @let url = src() ?? (dc() | dcImages: 'imageList');
    <img
      class="main"
      alt=""
      decoding="async"
      draggable="false"
      [class.photo]="isPhoto(url)"
      [src]="url === brokenUrl() ? defaultImage : url"
      (error)="brokenUrl.set(url)"
    />
    <app-dc-badge [size]="badgeSize()" [iconType]="dc().iconType" />
    @if (isNew()) {
      <app-product-flag isNew />
    }
    @if (dc().imageRebate?.length && !hasNoRebate()) {
      <img class="rebate" alt="" [src]="dc() | dcImages: 'imageRebate'" (error)="hasNoRebate.set(true)" />
    }
    @if (logoProduct()?.length && !hasNoBrand()) {
      <img class="brand" alt="" [src]="logoProduct() | productImages: 'small' : true" (error)="hasNoBrand.set(true)" />
    }
  `,
  styles: `
    @use 'coupon' as *;
    @include stickers;

    :host {
      position: relative;
      display: block;
      aspect-ratio: 1;
      border-radius: var(--vemo-radius-md);
    }

    .main {
      position: absolute;
      width: 100%;
      height: 100%;
      padding: 13%;
      border-radius: inherit;
      object-fit: contain;
    }

    .photo {
      padding: 6%;
      border: 1px solid var(--vemo-line);
      background: var(--vemo-surface);
    }
  `,
  imports: [DcBadgeComponent, DcImagesPipe, ProductFlagComponent, ProductImagesPipe],
  host: { '[style.background]': 'tint()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcPictureComponent {
  readonly dc = input.required<DcFace>();
  /** For stamp passes and prizes, which choose their picture in another way. */
  readonly src = input<string>();
  readonly badgeSize = input<'small' | 'medium' | 'large'>('large');
  readonly isNew = input<boolean>();
  readonly logoProduct = input<DcImage[]>();

  protected readonly defaultImage = ENVIRONMENT.URLS.ASSETS.DEFAULT_IMAGE;
  protected readonly isPhoto = isPhoto;
  protected readonly brokenUrl = untilNextTry<string | undefined>(undefined);
  protected readonly hasNoRebate = untilNextTry(false);
  protected readonly hasNoBrand = untilNextTry(false);
  protected readonly tint = computed(() => tintOf(this.dc().code));
}
