import { ANNA, fail, type SignInApp, startSignIn } from '@app/auth/auth.testing';
import { TestBed } from '@angular/core/testing';
import { SetGenericProductListConfig } from '@app/catalogue/generic-list/generic-product-list.actions';
import { InvalidateCaches } from '@app/product/product-carousel/product-carousel.actions';
import { ProductCarouselTypes } from '@app/product/product-carousel/product-carousel-types';
import type { ProductCarouselType } from '@app/product/product-carousel/product-carousel.model';
import { TrackRdeComponentView } from '@app/shell/analytics/analytics.actions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { SetNetworkState } from '@common/network/network.actions';
import { NavController } from '@ionic/angular/nav-controller';
import { elapse } from '@testing/app';
import { render } from '@testing/render';
import { ProductCarouselComponent } from './product-carousel.component';

const { Zadevidozereda: Highlights, NewProducts, MyProducts, Coupons } = ProductCarouselTypes;

let app: SignInApp;

beforeEach(async () => {
  app = await startSignIn();
  app.finishColdStart();
});

function show(type: ProductCarouselType, inputs = {}) {
  const carousel = render(ProductCarouselComponent, { type, ...inputs });
  const answer = async (codes: string) => {
    app.request(type.url).flush({ products: [...codes].map((code) => ({ code })) });
    await elapse();
    carousel.set();
  };
  return { ...carousel, answer };
}

it.each([
  ['ab', 0],
  ['abc', 3],
])('replaces its skeleton by "%s" only if that reaches its least number', async (codes, cards) => {
  const { all, answer } = show(Highlights);
  expect(all('.skeleton')).toHaveLength(6);
  await answer(codes);
  expect(all('.card')).toHaveLength(cards);
});

it('keeps no room for what was empty the last time', async () => {
  await show(Highlights).answer('');
  await elapse();
  app.store.dispatch(new InvalidateCaches());
  const { all } = show(Highlights);
  expect(app.requests(Highlights.url)).toHaveLength(1);
  expect(all('.skeleton')).toEqual([]);
});

it('takes no room after a failure, and tries again when its page is shown next', async () => {
  const { all, set, instance } = show(Highlights);
  fail(app.request(Highlights.url), 500);
  await elapse();
  set();
  expect(all('*')).toEqual([]);
  instance.vemoLifecycleOnVisible();
  instance.vemoLifecycleOnVisible();
  expect(app.requests(Highlights.url)).toHaveLength(1);
});

it('asks for nothing in a page that was left before it was drawn, and loads once there is a connection again', async () => {
  const setConnected = (connected: boolean) =>
    app.store.dispatch(new SetNetworkState({ connected, connectionType: 'wifi' }));
  const { componentRef } = TestBed.createComponent(ProductCarouselComponent);
  setConnected(false);
  setConnected(true);
  componentRef.setInput('type', Highlights);
  TestBed.tick();
  await elapse();
  fail(app.request(Highlights.url), 0);
  setConnected(false);
  setConnected(true);
  expect(app.requests(Highlights.url)).toHaveLength(1);
});

it('waits for its first appearance, and within its time asks again only for a sign-in or a logout', async () => {
  const { instance, answer } = show(Highlights, { observesFirstAppearance: true, loadProductsOnFirstAppearance: true });
  const { bus } = TestBed.inject(LifecycleService);
  instance.vemoLifecycleOnVisible();
  expect(app.requests(Highlights.url)).toEqual([]);

  instance.onFirstAppearance();
  await answer('abc');
  instance.vemoLifecycleOnVisible();
  bus.invokeOnLoginCompleted(true, null);
  expect(app.requests(Highlights.url)).toEqual([]);

  await app.signIn(ANNA);
  await answer('abcd');
  bus.invokeOnPostLogout(null);
  expect(app.requests(Highlights.url)).toHaveLength(1);
});

it('asks for new products without the placeholders among them', () => {
  show(NewProducts);
  expect(app.requests('/m_1061?sort=novelty&query=dummyProduct:false')).toHaveLength(1);
});

it('reports once that recommended products are shown', async () => {
  await app.signIn(ANNA);
  const views = app.watch(TrackRdeComponentView);
  const { answer, instance } = show(MyProducts);
  expect(views).toEqual([]);
  await answer('abc');
  instance.vemoLifecycleOnPostLogout();
  await answer('abcd');
  expect(views.map(({ payload }) => payload.products.length)).toEqual([3]);
});

describe('its header button', () => {
  async function tapButtonOf(type: ProductCarouselType) {
    vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
    await app.signIn(ANNA);
    const [configs, navigations] = [app.watch(SetGenericProductListConfig), app.watch(NavigateToPage)];
    const { all, answer } = show(type);
    await answer('abc');
    all('header button')[0]?.click();
    return { config: configs[0]?.payload, url: navigations[0]?.payload.route.url };
  }

  it('opens a category with its sort and filter', async () => {
    const { url } = await tapButtonOf(Highlights);
    expect(url).toBe('/tabs/home/category/m_1011?sort=highlightsKW&query=specialOfferWeekFacet:true');
  });

  it('opens the top products as a list that can be sorted', async () => {
    const { config, url } = await tapButtonOf(MyProducts);
    expect(url).toBe(`/tabs/home/generic_product_list/${config?.uuid}`);
    expect(config?.url).toBe('/products/listing/myproducts?rdeService=MY_ACCOUNT');
    expect(config?.sortConfig?.sortOptions).toHaveLength(3);
  });

  it('opens any other list without a sort', async () => {
    const { config } = await tapButtonOf(Coupons);
    expect(config).not.toHaveProperty('sortConfig');
  });
});
