import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { ItemCarouselComponent } from '@app/shared/item-carousel/item-carousel.component';
import { TrackNavigationEvent, TrackProductListView } from '@app/shell/analytics/analytics.actions';
import { NavigationArea } from '@app/shell/analytics/analytics.model';
import { RouteType } from '@app/shell/navigation/navigation.model';
import type { HostComponentAppearance } from '@common/ui/observe-visibility.directive';
import { Store } from '@ngxs/store';
import { injectLoadCoupons } from '../coupon-loading';
import { injectOpenCoupons } from '../coupon-pages';
import { DcSelectors } from '../coupons.selectors';
import { DcCarouselTileComponent } from './dc-carousel-tile.component';
import { DcOverlayTileComponent } from './dc-overlay-tile.component';

const PLACEHOLDERS = [undefined, undefined, undefined];

/** The customer's own coupons and the best open ones, as a strip. Its page dispatches `DcLoadFromBackend`. */
@Component({
  selector: 'app-dc-carousel',
  template: `
    <app-item-carousel
      headerTitle="app.dc.slider.title"
      trackByKey="code"
      [headerButtonLabel]="showSkeleton() ? undefined : 'app.general.displayAll'"
      [items]="items()"
      [showSkeleton]="showSkeleton()"
      (headerButtonClicked)="showAll()"
      (overlayOpened)="trackOverlay()"
    >
      <ng-template #itemTemplateRef let-item="item">
        <app-dc-carousel-tile [dcTile]="item" [forSkeleton]="showSkeleton()" />
      </ng-template>
      <ng-template #overlayItemTemplateRef let-item="item">
        <app-dc-overlay-tile [dcTile]="item" />
      </ng-template>
    </app-item-carousel>
  `,
  // The divider is a strip of the page's ground, and stays when there are no coupons.
  styles: ':host { display: block; padding-top: var(--vemo-space-2); }',
  imports: [DcCarouselTileComponent, DcOverlayTileComponent, ItemCarouselComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcCarouselComponent implements HostComponentAppearance {
  private readonly store = inject(Store);
  private readonly openCoupons = injectOpenCoupons();

  /** Shows placeholders until `vemochObserveVisibility` has called `onFirstAppearance`. */
  readonly observesFirstAppearance = input(false, { transform: booleanAttribute });

  private readonly sliderDc = this.store.selectSignal(DcSelectors.sliderDc);
  private readonly load = this.store.selectSignal(DcSelectors.dcLoad);
  private readonly hasAppeared = signal(false);

  protected readonly showSkeleton = computed(() => {
    const isUnseen = this.observesFirstAppearance() && !this.hasAppeared();
    // The load itself waits at a start until the first screen stands.
    const hasNotEnded = this.load() === 'idle' || this.load() === 'loading';
    const waitsForFirstList = hasNotEnded && !this.sliderDc().length;
    return isUnseen || waitsForFirstList;
  });
  protected readonly items = computed(() => (this.showSkeleton() ? PLACEHOLDERS : this.sliderDc()));

  constructor() {
    injectLoadCoupons();
  }

  onFirstAppearance(): void {
    this.hasAppeared.set(true);
  }

  protected showAll(): void {
    this.openCoupons(RouteType.ListPage);
    this.store.dispatch(TrackNavigationEvent.to('Digital Coupons', NavigationArea.OnPageNavigation));
  }

  protected trackOverlay(): void {
    const context = { type: ProductListContextType.ProductListSlider, id: 'dcsSlider' };
    const listItemCount = this.sliderDc().length;
    if (listItemCount) this.store.dispatch(new TrackProductListView({ context, listItemCount }));
  }
}
