import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A product tile that is still loading, in the tile's exact shape. Plain HTML, because it delays the real tiles. */
@Component({
  selector: 'app-product-tile-skeleton',
  template: `
    <div class="row">
      <span class="picture"></span>
      <div class="lines">
        <span class="content"></span>
        <span class="name"></span>
        <span class="origin"></span>
      </div>
      <span class="price"></span>
      <span class="cart"></span>
    </div>
  `,
  styleUrl: './product-tile-skeleton.component.scss',
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductTileSkeletonComponent {}
