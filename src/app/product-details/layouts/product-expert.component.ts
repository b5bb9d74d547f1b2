/*
 * Shows a quoted headline with the expert's alias and, if there is one, a picture. The picture's
 * address is a signal that the template both reads and overwrites: a load error swaps in the
 * default image.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import type { ExpertReview } from '@app/product/product.model';

/** A wine expert's verdict. */
@Component({
  selector: 'app-product-expert',
  template: `
    @if (imageUrl(); as url) {
      <img loading="lazy" alt="" width="88" height="80" [src]="url" (error)="imageUrl.set(fallbackImagePath)" />
    }
    <figure>
      <blockquote>«{{ expertReview().headline }}»</blockquote>
      <figcaption>{{ expertReview().alias }}</figcaption>
    </figure>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 14px;
      padding-block: var(--vemo-space-3);
      border-block: 1px solid var(--vemo-line);
    }

    img {
      object-fit: contain;
    }

    figure {
      flex: 1 1 9rem;
      margin: 0;
    }

    blockquote {
      margin: 0 0 var(--vemo-space-1);
      color: var(--vemo-purple);
      font: var(--vemo-text-row);
      overflow-wrap: anywhere;
    }

    figcaption {
      color: var(--vemo-muted);
      font: var(--vemo-text-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductExpertComponent {
  readonly expertReview = input.required<ExpertReview>();

  /**
   * Set as it stands on an error, without passing through the host prefix below.
   */
  protected readonly fallbackImagePath = URLS.ASSETS.DEFAULT_IMAGE;
  /**
   * A linked signal can be written by the error handler, yet is computed afresh when the review
   * changes, so a fallback does not stick to the next expert. '/a.png' becomes URLS.HOST +
   * '/a.png', an address without a leading slash stays as it is, and a missing one renders no
   * picture.
   */
  protected readonly imageUrl = linkedSignal(() => {
    const url = this.expertReview().expertImage?.url;
    return url?.startsWith('/') ? URLS.HOST + url : url;
  });
}
