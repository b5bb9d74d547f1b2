import { computed, inject, Injectable, signal } from '@angular/core';
import { CartSelectors } from '@app/cart/cart.selectors';
import type { CounterData } from '@app/product/counter.model';
import { type Product, ShopInShopType } from '@app/product/product.model';
import type { Question } from '@app/shared/confirm';
import { Store } from '@ngxs/store';
import { distinctUntilChanged, map, type Observable, type Subscription } from 'rxjs';
import { counterDataOf, hasIndividualMarinadeThicknessOrWeight, withCounterData } from './counter-data';
import { ProductConfiguration } from './product-configuration';
import { ProductConfiguratorService } from './product-configurator.service';

/** Taps that follow each other within this time become one request. */
const PAUSE_MS = 1000;

const PORTIONS_WARNING: Question = {
  title: 'app.products.configurator.warning.title',
  message: 'app.products.configurator.warning.looseIndividualPortions',
  yes: 'app.products.configurator.warning.accept',
};

const hasIndividualSettings = (product?: Product) =>
  hasIndividualMarinadeThicknessOrWeight(counterDataOf(product)?.config);

/** The number of portions or pieces at any counter. While the cart holds the product, it is the quantity there too. */
@Injectable()
export class PortionCount {
  private readonly store = inject(Store);
  private readonly configuration = inject(ProductConfiguration);
  private readonly productConfiguratorService = inject(ProductConfiguratorService);

  private readonly stored = computed(() => counterDataOf(this.configuration.product())?.config.quantity);
  /** Chosen on the stepper, and not yet confirmed by the server. */
  private readonly wish = signal<{ quantity: number } | undefined>(undefined);
  private pause?: ReturnType<typeof setTimeout>;
  private following?: Subscription;

  readonly shown = computed(() => this.wish()?.quantity ?? this.stored());
  /** What the cart control adds: the count on screen, unless that still has to be confirmed in a warning. */
  readonly defaultQuantity = computed(() =>
    hasIndividualSettings(this.configuration.product()) ? this.stored() : this.shown(),
  );

  choose(quantity: number): void {
    if (quantity === this.shown()) return;
    this.wish.set({ quantity });
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.sendWish(), PAUSE_MS);
  }

  /** Ends the pause, if there is one. */
  sendWish(): void {
    const wish = this.wish();
    if (!wish || this.pause === undefined) return;
    clearTimeout(this.pause);
    this.pause = undefined;
    void this.updateNumberOfPortions(wish.quantity).then(() => {
      if (this.wish() === wish) this.wish.set(undefined);
    });
  }

  /**
   * Sends the quantity in the cart once, and from then on when it changes and differs from the count. The cart is also
   * fetched after a refusal, which must not send the same quantity again.
   */
  followCart(): void {
    let isFirst = true;
    this.following?.unsubscribe();
    const quantity$ = this.store.select(CartSelectors.quantitiesByProduct).pipe(
      map((quantities) => quantities.get(this.configuration.code)),
      distinctUntilChanged(),
    );
    this.following = quantity$.subscribe(() => {
      this.takeCountFromCart(isFirst);
      isFirst = false;
    });
  }

  stopFollowingCart(): void {
    this.following?.unsubscribe();
  }

  private updateNumberOfPortions(quantity: number): Promise<boolean> {
    return this.configuration.change({
      warning: (product) => quantity !== this.stored() && hasIndividualSettings(product) && PORTIONS_WARNING,
      request: (product) => this.requestFor(product, quantity),
      keepsControlsFree: this.keepsControlsFree(),
    });
  }

  private takeCountFromCart(evenIfEqual: boolean): void {
    const request = (product: Product) => {
      const data = counterDataOf(product);
      const quantity = this.store.selectSnapshot(CartSelectors.quantitiesByProduct).get(product.code);
      // After a failed reload the record may be older than the configuration in the cart, which it would replace.
      if (!data || !quantity || this.configuration.status.hasFailed()) return false;
      if (quantity === data.config.quantity && !evenIfEqual) return false;
      return this.requestFor(withCounterData(product, { ...data, config: { ...data.config, quantity } }), quantity);
    };
    void this.configuration.change({ request, isQuiet: true, keepsControlsFree: this.keepsControlsFree() });
  }

  private keepsControlsFree(): boolean {
    return this.configuration.product()?.shopInShopType !== ShopInShopType.FISHCORNER;
  }

  private requestFor(product: Product, quantity: number): Observable<CounterData> {
    switch (product.shopInShopType) {
      case ShopInShopType.BEEFCORNER:
        return this.productConfiguratorService.updateBeefQuantity(product, quantity);
      case ShopInShopType.CHEESECORNER:
        return this.productConfiguratorService.updateCheeseQuantity(product, quantity);
      default:
        return this.productConfiguratorService.updateFishQuantity(product, quantity);
    }
  }
}
