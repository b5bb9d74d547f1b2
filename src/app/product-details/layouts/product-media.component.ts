/*
 * Puts the image slider on the page and projects the overlays into it: an energy label when the
 * product has a class, and the badges. The label is positioned absolutely, 14px from the left and
 * bottom edges of its containing block, and z-index 2 lifts it above lower layers. Both layouts
 * use this component and set its width from outside.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductBadgeType } from '@app/product/badge/product-badge.model';
import { EnergyClassComponent } from '@app/product/energy-class/energy-class.component';
import { ImagesSliderComponent } from '@app/product/images-slider/images-slider.component';
import type { Product } from '@app/product/product.model';

/**
 * The badge types allowed on the picture. MEGASTORE is not among them, as ProductHeadingComponent
 * shows it beside the rating; adding it here would request it in both places.
 */
const BADGES = [
  ProductBadgeType.BLACK_FRIDAY,
  ProductBadgeType.GRADUAL_PROMOTION,
  ProductBadgeType.WEEK,
  ProductBadgeType.WEEKEND,
  ProductBadgeType.WINE_RATING,
  ProductBadgeType.WINE_SELECTION,
  ProductBadgeType.WINEFAIR,
  ProductBadgeType.UVALIA_CLUB,
  ProductBadgeType.ZELVOPOINTS,
];

/** The large picture with all that lies on it. */
@Component({
  selector: 'app-product-media',
  template: `
    @let item = product();
    <app-images-slider format="medium" [product]="item">
      @if (item.energyEfficiencyClass) {
        <app-energy-class
          [energyClass]="item.energyEfficiencyClass"
          [energyClassColor]="item.energyEfficiencyClassColor"
          [energyClassImg]="item.energyEfficiencyImage"
        />
      }
      <app-product-badge [product]="item" [showTypeBadges]="badges" />
    </app-images-slider>
  `,
  styles: `
    :host {
      display: block;
    }

    app-energy-class {
      position: absolute;
      inset: auto auto 14px 14px;
      z-index: 2;
    }
  `,
  imports: [EnergyClassComponent, ImagesSliderComponent, ProductBadgeComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductMediaComponent {
  readonly product = input.required<Product>();

  /**
   * Makes the module constant reachable from the template. Instances share the one array, so it
   * must not be changed in place.
   */
  protected readonly badges = BADGES;
}
