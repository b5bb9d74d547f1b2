import { Directive, ElementRef, inject, input } from '@angular/core';
import { ignore } from '@common/utils/ignore';
import { from, type ObservableInput } from 'rxjs';
import { PictureTries } from '../picture-tries';
import { succeeds } from './load-status';

/** Starts a load and returns its dispatch, request or promise. */
type Load = () => ObservableInput<unknown>;

/** `<ion-refresher slot="fixed" [appRefresh]="reload">`: a pull loads, and the refresher closes however that ends. */
@Directive({ selector: 'ion-refresher[appRefresh]', host: { '(ionRefresh)': 'refresh()' } })
export class RefreshDirective {
  private readonly refresher = inject<ElementRef<HTMLIonRefresherElement>>(ElementRef).nativeElement;
  private readonly pictureTries = inject(PictureTries);

  readonly appRefresh = input.required<Load>();

  protected async refresh(): Promise<void> {
    this.pictureTries.next();
    await succeeds(from(this.appRefresh()()));
    this.refresher.complete().catch(ignore);
  }
}

/**
 * `<ion-infinite-scroll [appLoadMore]="loadNextPage" [disabled]="isComplete()">`: the spinner ends however the load
 * does. Take the next page's number from the last page received, and a page that failed comes with the next scroll.
 */
@Directive({ selector: 'ion-infinite-scroll[appLoadMore]', host: { '(ionInfinite)': 'loadMore()' } })
export class LoadMoreDirective {
  private readonly scroll = inject<ElementRef<HTMLIonInfiniteScrollElement>>(ElementRef).nativeElement;

  readonly appLoadMore = input.required<Load>();

  protected async loadMore(): Promise<void> {
    await succeeds(from(this.appLoadMore()()));
    // Until the new rows are drawn the end still looks near, and the next scroll would ask for one page too many.
    await new Promise(requestAnimationFrame);
    this.scroll.complete().catch(ignore);
    // Ionic ignores `complete` once the last page has disabled it, and would not fire again after a refresh.
    Object.assign(this.scroll, { didFire: false });
  }
}
