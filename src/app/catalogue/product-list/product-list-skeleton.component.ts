import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ProductTileSkeletonComponent } from '@app/shared/product-tile-skeleton/product-tile-skeleton.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A list of products whose first page is on its way. */
@Component({
  selector: 'app-product-list-skeleton',
  template: `
    <p class="visually-hidden" role="status">{{ 'app.general.loading' | translate }}</p>
    @if (withFilterBar()) {
      <div><span class="status"></span><span class="button"></span></div>
    }
    @if (withCategoryHead()) {
      <div><span class="label"></span><span class="toggle"></span></div>
      <div class="head"><span class="title"></span></div>
    }
    @for (row of rows; track row) {
      <app-product-tile-skeleton />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 44px;
      padding-inline: var(--vemo-gutter);
    }

    span {
      height: 0.875rem;
      border-radius: var(--vemo-radius-xs);
      background: var(--vemo-sunken);
    }

    .status {
      width: 100px;
    }

    .button {
      width: 120px;
    }

    .label {
      width: min(65%, 16rem);
    }

    .toggle {
      border-radius: var(--vemo-radius-full);
      width: 46px;
      height: 28px;
    }

    .head {
      padding-bottom: var(--vemo-space-2);
    }

    .title {
      width: 150px;
      height: 1.625rem;
    }
  `,
  imports: [ProductTileSkeletonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductListSkeletonComponent {
  readonly withFilterBar = input(false, { transform: booleanAttribute });
  readonly withCategoryHead = input(false, { transform: booleanAttribute });

  protected readonly rows = [1, 2, 3, 4, 5];
}
