import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Navigation, Router } from '@angular/router';
import { type Quantities, startCart } from '@app/cart/cart.testing';
import type { BeefCornerData } from '@app/product/counter.model';
import { type Product, ShopInShopType } from '@app/product/product.model';
import { RemoveOverlay } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { elapse } from '@testing/app';
import { render } from '@testing/render';
import type { PortionsModal } from './portions/portions-modal';
import { ProductConfiguration } from './product-configuration';
import { ProductConfiguratorPage } from './product-configurator.page';

/** One portion for each weight. */
export const beef = (weights: number[], thickness = 20): BeefCornerData => ({
  config: {
    quantity: weights.length,
    whole: false,
    weightPerQuantity: weights,
    thicknessPerQuantity: weights.map(() => thickness),
    averageThickness: thickness,
  },
  maxQuantity: 9,
  weightValues: [150, 200, 250, 300],
  thicknessValues: [20, 30, 40],
  showWeightSelector: true,
  showThicknessSelector: true,
});

export const steak = (beefCornerData: BeefCornerData): Product => ({
  code: 's',
  available: true,
  shopInShopType: ShopInShopType.BEEFCORNER,
  beefCornerData,
});

export async function pass(ms = 0): Promise<void> {
  await elapse(ms);
  TestBed.tick();
}

/** Steppers are counted from the top, starting at 0. */
function controlsOf(all: (selector: string) => HTMLElement[]) {
  return {
    all,
    shown: () => all('app-stepper input, output').map((field) => (field as HTMLInputElement).value),
    async plus(stepper: number, times = 1) {
      for (let done = 0; done < times; done++) all('.plus')[stepper]?.click();
      await pass();
    },
  };
}

/** Signed in with a cart of these quantities, else signed out. */
export async function startCounter(quantities?: Quantities) {
  const app = await startCart(quantities);
  app.skipOpenRequests();

  return {
    ...app,

    /** Resolves with the body that was sent. */
    async answer(path: string, reply: object): Promise<unknown> {
      const request = app.request(path);
      request.flush(reply);
      await pass();
      return request.request.body;
    },

    async answerDialog(isAccepted: boolean) {
      void app.dialogs().at(-1)?.buttons?.[isAccepted ? 1 : 0]?.handler?.(undefined);
      app.dispatch(new RemoveOverlay(RouteType.Alert));
      await pass();
    },

    /** As from the product's own page. */
    async open(product: Product) {
      const state = { data: { productDetailPayload: { product, reloadFromApi: false } } };
      vi.spyOn(TestBed.inject(Router), 'currentNavigation').mockReturnValue({
        extras: { state },
      } as unknown as Navigation);
      const { all, instance, fixture } = render(ProductConfiguratorPage);
      instance.ionViewWillEnter();
      await pass();

      function openModal(component: Type<PortionsModal>) {
        const configuration = fixture.debugElement.injector.get(ProductConfiguration);
        const modal = render(component, { configuration });
        const closeModal = vi.spyOn(modal.instance as unknown as { closeModal(): void }, 'closeModal');
        const tapHeader = async (side: 'start' | 'end') => {
          modal.all(`app-header .${side} button`)[0]?.click();
          await pass();
        };
        return { ...controlsOf(modal.all), tapHeader, closeModal, destroy: () => modal.fixture.destroy() };
      }

      return { ...controlsOf(all), instance, openModal };
    },
  };
}
