/*
 * Lays out flags, content icons, origin line, related vintages and badges around three slots that
 * the parent fills. The slots match direct children of the host element: app-share goes to the top
 * right, an h1 or h2 into the title, and the rest lands beside the badges. The parent thus picks
 * the heading level, while the title style here applies to either. That style needs ::ng-deep,
 * because projected elements carry the style scope of the parent's template.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductBadgeType } from '@app/product/badge/product-badge.model';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import type { Product } from '@app/product/product.model';
import { RelatedVintageWinesComponent } from '../panels/related-vintage-wines.component';

/** Says which product this is. The share button, the title and the rating are the page's, and go inside. */
@Component({
  selector: 'app-product-heading',
  template: `
    @let item = product();
    <div class="marks">
      <app-product-flag [flags]="item.flags" [isNew]="item.newProduct" />
      <app-product-content showNutritionalInfoIcons [product]="item" />
    </div>
    <ng-content select="app-share" />
    <div class="names">
      <div class="title"><ng-content select="h1, h2" /></div>
      <p>{{ origin() }}</p>
      @if (item.relatedVintageWinesInformation?.length) {
        <app-related-vintage-wines [relatedWinesVintage]="item.relatedVintageWinesInformation ?? []" />
      }
      <div class="last">
        <ng-content />
        <app-product-badge [product]="item" [showTypeBadges]="megastore" />
      </div>
    </div>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
    }

    .marks,
    .last {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--vemo-space-1) var(--vemo-space-2);
    }

    .marks {
      min-height: 44px;
    }

    .last {
      justify-content: space-between;
    }

    .names {
      grid-column: 1 / -1;
    }

    .title {
      @include heading(figure);
      user-select: text;

      ::ng-deep > * {
        margin: 0;
        font: inherit;
      }
    }

    p {
      margin: 2px 0 0;
      color: var(--vemo-muted);
      overflow-wrap: anywhere;
    }
  `,
  imports: [ProductBadgeComponent, ProductContentComponent, ProductFlagComponent, RelatedVintageWinesComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductHeadingComponent {
  readonly product = input.required<Product>();

  /**
   * A template reaches only members of its class, so the enum value is wrapped here. The other
   * badge types in use lie on the picture, in ProductMediaComponent.
   */
  protected readonly megastore = [ProductBadgeType.MEGASTORE];

  /**
   * One line built from the origin and the box contents, with no stray separator when a part is
   * missing.
   */
  protected readonly origin = computed(() => {
    const { originText, boxContentDescription } = this.product();
    // Entries without a content type are dropped before joining. Without a box description this is
    // undefined.
    const contents = boxContentDescription?.contentValues?.map(({ contentType }) => contentType).filter(Boolean);
    // Origin 'Italy' with types 'Red' and 'White' gives 'Italy | Red, White'. An empty list joins
    // to an empty text, which the filter removes, so only 'Italy' remains. With neither part the
    // paragraph is empty.
    return [originText, contents?.join(', ')].filter(Boolean).join(' | ');
  });
}
