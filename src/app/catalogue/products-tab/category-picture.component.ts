import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { tintOf } from '@app/product/pictures/picture-ground';
import { PictureTries } from '@app/shared/picture-tries';
import { TakeFirstLetterPipe } from '@app/shared/pipes/take-first-letter.pipe';
import type { CategoryNode } from '../categories/categories.model';

/** Decoration of a category's row. Without a picture, or without a connection, it is the initial. */
@Component({
  selector: 'app-category-picture',
  template: `
    @if (url(); as src) {
      <img loading="lazy" alt="" [src]="src" (error)="url.set(undefined)" />
    } @else {
      {{ category().name | takeFirstLetter }}
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: var(--vemo-radius-sm);
      color: var(--vemo-slate);
      font: 800 19px/1 var(--vemo-font);
    }

    img {
      width: 74%;
      aspect-ratio: 1;
    }
  `,
  imports: [TakeFirstLetterPipe],
  host: { 'aria-hidden': 'true', '[style.background]': 'tint()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryPictureComponent {
  private readonly pictureTries = inject(PictureTries).count;

  readonly category = input.required<CategoryNode>();

  protected readonly tint = computed(() => tintOf(this.category().id));
  protected readonly url = linkedSignal(() => {
    this.pictureTries();
    const { imageUrl } = this.category();
    return imageUrl?.startsWith('/') ? URLS.HOST + imageUrl : imageUrl;
  });
}
