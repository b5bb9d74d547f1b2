import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { HandleScannedProduct } from '@app/cards/scanner/scanner.actions';
import { ScannerProductHandling } from '@app/cards/scanner/scanner.model';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { ProductsService } from '@app/product/products.service';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { HighlightSearchPipe } from '@app/shared/pipes/highlight-search.pipe';
import { TrackProductSearchResultListView } from '@app/shell/analytics/analytics.actions';
import { NetworkSelectors } from '@common/network/network.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { add, closeCircle } from 'ionicons/icons';
import { finalize, map, mergeMap, type Observable, of, switchMap, tap, timer } from 'rxjs';
import { buildEntry, newIdentity } from '../entries';
import { EntryPictureComponent } from '../entry-picture.component';
import type { ShoppingListEntry } from '../shopping-list.model';
import { injectPutOnList } from './put-on-list';

const SHORTEST_TERM = 2;
const TYPING_PAUSE_MS = 300;
const MOST_RESULTS = 10;

const SEARCHED: ProductListContext = { type: ProductListContextType.ProductListUserShoppingListProductSearch };
const SCANNED: ProductListContext = { type: ProductListContextType.ProductListUserShoppingListBarcodeScan };

/** Puts a text, a product that was found or a scanned one on the list, and stays open for the next. */
@Component({
  selector: 'app-shopping-list-product-search',
  templateUrl: './shopping-list-product-search.component.html',
  styleUrl: './shopping-list-product-search.component.scss',
  imports: [
    EntryPictureComponent,
    HeaderComponent,
    HighlightSearchPipe,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    ProductContentComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListProductSearchComponent extends ModalScreen {
  private readonly store = inject(Store);
  private readonly productsService = inject(ProductsService);
  private readonly putOnList = injectPutOnList();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly icons = { add, closeCircle };
  protected readonly scanHandling = ScannerProductHandling.add_to_shoppinglist;
  protected readonly typed = signal('');
  protected readonly isLoading = signal(false);
  protected readonly term = computed(() => (this.typed().trim().length >= SHORTEST_TERM ? this.typed().trim() : ''));

  private readonly products = signal<Product[]>([]);
  /** The text itself comes first, and without delay: a quick tap must not add only half of the word. */
  protected readonly offers = computed(() => {
    if (!this.term()) return [];
    const found = this.products().map((product) => buildEntry(product, undefined, { context: SEARCHED }));
    return [buildEntry(undefined, this.term(), { context: SEARCHED }), ...found];
  });

  constructor() {
    super();
    toObservable(this.term)
      .pipe(
        switchMap((term) => this.search(term)),
        takeUntilDestroyed(),
      )
      .subscribe((products) => this.products.set(products));

    inject(Actions)
      .pipe(ofActionDispatched(HandleScannedProduct), takeUntilDestroyed())
      .subscribe(({ payload: { productHandling, product } }) => {
        if (productHandling !== this.scanHandling || !product.code) return;
        this.putOnList(buildEntry(product, undefined, { context: SCANNED }));
      });
  }

  ionViewDidEnter(): void {
    this.field().nativeElement.focus();
  }

  protected choose(offer: ShoppingListEntry): void {
    this.putOnList({ ...offer, ...newIdentity(), lastModified: Date.now() });
    this.focusField();
  }

  protected clear(): void {
    this.typed.set('');
    this.focusField();
  }

  /** With its text selected, so that the next word replaces it. */
  private focusField(): void {
    this.field().nativeElement.focus();
    this.field().nativeElement.select();
  }

  private search(term: string): Observable<Product[]> {
    // Without a signal only texts can be added, and an error toast after every word would be in the way.
    if (!term || !this.store.selectSnapshot(NetworkSelectors.isOnline)) return of([]);
    return timer(TYPING_PAUSE_MS).pipe(
      tap(() => this.isLoading.set(true)),
      mergeMap(() => this.productsService.searchTypeAhead(term)),
      map((result) => result?.products?.slice(0, MOST_RESULTS) ?? []),
      tap((found) => this.trackFirstResults(term, found.length)),
      finalize(() => this.isLoading.set(false)),
    );
  }

  private trackFirstResults(term: string, listItemCount: number): void {
    if (this.products().length) return;
    const terms = { searchTermEnteredByUser: term, searchTermUsedForSearch: term };
    this.store.dispatch(new TrackProductSearchResultListView({ context: SEARCHED, listItemCount, ...terms }));
  }
}
