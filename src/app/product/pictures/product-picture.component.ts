import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { PictureTries } from '@app/shared/picture-tries';
import { TakeFirstLetterPipe } from '@app/shared/pipes/take-first-letter.pipe';
import { type Product, UsedForEnum } from '../product.model';
import { isPhoto, tintOf } from './picture-ground';
import { pictureUrlOf } from './product-images.pipe';

/** A product's picture on its tint: a square as wide as the host makes it. Badges go inside. */
@Component({
  selector: 'app-product-picture',
  template: `
    @if (product().images?.length) {
      <img loading="lazy" decoding="async" alt="" [src]="url()" (error)="url.set(fallback())" />
    } @else {
      <span class="initial" aria-hidden="true">{{ product().title | takeFirstLetter }}</span>
    }
    <ng-content />
  `,
  styleUrl: './product-picture.component.scss',
  imports: [TakeFirstLetterPipe],
  host: { '[style.--tint]': 'tint()', '[class.photo]': 'isPhoto()', '[class.unavailable]': 'unavailable()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductPictureComponent {
  private readonly pictureTries = inject(PictureTries).count;

  readonly product = input.required<Product>();
  readonly size = input<UsedForEnum>(UsedForEnum.Small);
  /** Greys the picture. */
  readonly unavailable = input(false, { transform: booleanAttribute });
  /** Shown when the picture cannot be loaded. */
  readonly fallback = input<string>(URLS.ASSETS.DEFAULT_IMAGE);

  protected readonly url = linkedSignal(() => {
    this.pictureTries();
    return pictureUrlOf(this.product().images, this.size());
  });
  protected readonly isPhoto = computed(() => isPhoto(this.url()));
  protected readonly tint = computed(() => (this.product().images?.length ? tintOf(this.product().code) : null));
}
