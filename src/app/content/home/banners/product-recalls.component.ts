import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { TrackPromotionEvent } from '@app/shell/analytics/analytics.actions';
import { CmsSelectors } from '@app/shell/cms/cms.selectors';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { Store } from '@ngxs/store';
import { filter, tap } from 'rxjs';

/** One warning for each recalled product. */
@Component({
  selector: 'app-product-recalls',
  template: `
    @for (recall of recalls(); track $index) {
      <button type="button" (click)="showProductRecallDetail($index)">
        <app-notification-banner-item bannerType="warning" textSemiBold withIco [bannerText]="recall.title" />
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: grid;
      padding-inline: var(--vemo-gutter);
    }

    button {
      @include plain-button;

      & {
        margin-top: var(--vemo-space-2);
        border-radius: var(--vemo-radius-md);
      }
    }
  `,
  imports: [NotificationBannerItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductRecallsComponent {
  private readonly store = inject(Store);

  protected readonly recalls = toSignal(
    this.store.select(CmsSelectors.productRecalls).pipe(
      filter(Boolean),
      tap((recalls) => this.store.dispatch(recalls.map((recall) => TrackPromotionEvent.of('view', recall)))),
    ),
  );

  protected showProductRecallDetail(index: number): void {
    const recall = this.recalls()?.[index];
    if (recall) this.store.dispatch(TrackPromotionEvent.of('select', recall));
    const route = { url: `/tabs/home/product-recall-single-view/${index}`, routeType: RouteType.Page };
    this.store.dispatch(new NavigateToPage({ route }));
  }
}
