import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { SessionEnded, SetLoginTriggerOpen } from '@app/auth/auth.actions';
import { ANNA, BEN, fail } from '@app/auth/auth.testing';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { elapse } from '@testing/app';
import { render } from '@testing/render';
import { SEEDS } from '@testing/seeds';
import { DeleteAllFastProducts, GetCart, StartCheckout, ToggleEditMode, ToggleShoppingCartPage } from '../cart.actions';
import { CART_CONTEXT, type CartUpdateRequestBody } from '../cart.model';
import { answerOf, type CartApp, change, chf, grant, type Quantities, refuse, startCart } from '../cart.testing';
import { AddToCartComponent } from './add-to-cart.component';

let app: CartApp;

function control(product: Product, analyticsContext?: ProductListContext) {
  const { fixture, instance, set, all } = render(AddToCartComponent, { product, analyticsContext });
  const find = (selector: string) => {
    TestBed.tick();
    return all(selector)[0];
  };
  return {
    fixture,
    instance,
    set,
    shown: () => (find('ion-spinner') ? 'spinner' : Number(find('.quantity')?.textContent ?? 0)),
    /** "+" and "-". */
    tap(keys: string) {
      for (const key of keys) find(key === '+' ? 'button:last-of-type' : '.step:first-child')?.click();
    },
    /** The number becomes a field, which is open until it loses the focus. */
    openField(): HTMLInputElement {
      find('.quantity')?.click();
      return find('input') as HTMLInputElement;
    },
    field: () => find('input'),
    type(value: string) {
      const field = this.openField();
      field.value = value;
      field.dispatchEvent(new Event('blur'));
    },
  };
}

const quickChanges = () =>
  ['/fast-add', '/fast-update', '/fast-delete', '/fast-delete-all'].flatMap((path) => app.requests(path));
const sent = () => quickChanges().map(({ request }) => [request.url.split('-').at(-1), request.body as object]);
const body = (quantity: number, more = {}) => ({ products: [{ productId: 'a1', quantity, ...more }] });

it.each<[number, Partial<Product>, string, unknown[]]>([
  [0, {}, '+++', [['add', body(3)]]],
  [0, { amountToAdd: 1 }, '+++', [['add', body(3)]]],
  [0, { amountToAdd: 6, rdeTrackingToken: 't' }, '++', [['add', body(6, { rdeTrackingToken: 't' })]]],
  [2, {}, '+', [['update', body(3)]]],
  [2, {}, '--', [['delete', { products: ['a1'] }]]],
  [2, {}, '-+', []],
])('with %i in the cart and %j, sends the taps %s as one change', async (held, fields, taps, requests) => {
  app = await startCart(held ? { a1: held } : {});
  control({ code: 'a1', ...fields }).tap(taps);
  await elapse(499);
  expect(sent()).toEqual([]);
  await elapse(1);
  expect(sent()).toEqual(requests);
});

describe('with 3 in the cart', () => {
  beforeEach(async () => {
    app = await startCart({ a1: 3, b1: 1 });
  });

  it.each([
    ['12', [['update', body(12)]]],
    ['', [['delete', { products: ['a1'] }]]],
    ['3', []],
    ['-1', []],
    ['1.5', []],
  ])('takes %j from the field', async (typed, requests) => {
    control({ code: 'a1' }).type(typed);
    await elapse(500);
    expect(sent()).toEqual(requests);
  });

  it('shows the spinner, and after a refusal the quantity of before', async () => {
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    await elapse(500);
    expect(stepper.shown()).toBe('spinner');
    refuse(app.request('/fast-update'));
    expect(stepper.shown()).toBe(3);
  });

  it('keeps the quantity being edited when another product is answered', () => {
    const stepper = control({ code: 'a1' });
    app.dispatch(change('b1', 2));
    stepper.tap('++');
    grant(app.request('/fast-update'));
    expect(stepper.shown()).toBe(5);
  });

  it('sends a waiting change when it goes away, once', async () => {
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    stepper.fixture.destroy();
    const request = app.request('/fast-update');
    grant(request);
    await elapse(500);
    expect(request.request.body).toEqual(body(4));
    expect(sent()).toEqual([]);
  });

  it('sends a waiting change for its own product when the control is handed another one', async () => {
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    stepper.set({ product: { code: 'b1' } });
    expect(stepper.shown()).toBe(1);
    await elapse(500);
    expect(sent()).toEqual([['update', body(4)]]);
  });

  it('leaves the deletion to its row on the cart page, also when it goes away', () => {
    const stepper = control({ code: 'b1' }, CART_CONTEXT);
    const deleted = vi.fn();
    stepper.instance.productDeleted.subscribe(deleted);
    stepper.tap('-');
    stepper.fixture.destroy();
    expect(deleted).toHaveBeenCalledOnce();
    expect(sent()).toEqual([]);
  });

  it('sends a waiting change before the checkout opens', () => {
    const opened = app.watch(IabLoad);
    control({ code: 'a1' }).tap('+');
    app.dispatch(new ToggleShoppingCartPage(true), new StartCheckout());
    for (const outdated of app.requests('/cart')) outdated.flush(answerOf({ a1: 3 }));
    expect(opened).toHaveLength(0);

    grant(app.request('/fast-update'));
    app.requests('/cart').forEach((fetch) => fetch.flush(answerOf({ a1: 4 })));
    expect(opened).toHaveLength(1);
  });

  it('drops a waiting change when the session ends', async () => {
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    app.dispatch(new SessionEnded());
    await elapse(500);
    stepper.fixture.destroy();
    expect(sent()).toEqual([]);
  });

  it('takes nothing from a field that was open when the session ended', async () => {
    const field = control({ code: 'a1' }).openField();
    field.value = '12';
    app.dispatch(new SessionEnded());
    field.dispatchEvent(new Event('blur'));
    await elapse(500);
    expect(sent()).toEqual([]);
  });

  it.each([
    [CART_CONTEXT, 3],
    [undefined, 4],
  ])('is locked by the edit mode only on the cart page: %j', (context, quantity) => {
    app.dispatch(new ToggleEditMode(true));
    const stepper = control({ code: 'a1' }, context);
    stepper.tap('+');
    expect(stepper.shown()).toBe(quantity);
  });
});

describe('a number typed while the tap before it is on its way', () => {
  it.each<[number, string, string, unknown[]]>([
    [0, '10', 'granted', ['update', body(10)]],
    [0, '', 'granted', ['delete', { products: ['a1'] }]],
    [2, '10', 'granted', ['update', body(10)]],
    [2, '10', 'refused', ['update', body(10)]],
    [2, '2', 'granted', ['update', body(2)]],
  ])('with %i in the cart, %j becomes the total once the tap is %s', async (held, typed, answer, request) => {
    app = await startCart(held ? { a1: held } : {});
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    const field = stepper.openField();
    field.value = typed;
    await elapse(500);
    const tap = quickChanges()[0] as TestRequest;
    expect(stepper.field()).toBe(field);
    expect(field.value).toBe(typed);

    field.dispatchEvent(new Event('blur'));
    await elapse(500);
    expect(sent()).toEqual([]);
    if (answer === 'granted') grant(tap);
    else refuse(tap);
    await elapse();
    expect(sent()).toEqual([request]);
  });

  it('stays in its field when the answer arrives', async () => {
    app = await startCart({});
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    const field = stepper.openField();
    await elapse(500);
    field.value = '10';
    grant(app.request('/fast-add'));
    expect(stepper.field()).toBe(field);
    expect(field.value).toBe('10');
  });

  it('belongs to the order when the checkout is tapped next', async () => {
    app = await startCart({ a1: 2 });
    const opened = app.watch(IabLoad);
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    const field = stepper.openField();
    await elapse(500);
    field.value = '10';
    field.dispatchEvent(new Event('blur'));
    app.dispatch(new ToggleShoppingCartPage(true), new StartCheckout());
    grant(app.request('/fast-update'));
    await elapse();
    app.requests('/cart').forEach((fetch) => fetch.flush(answerOf({ a1: 3 })));
    expect(opened).toHaveLength(0);

    grant(app.request('/fast-update'));
    await elapse();
    app.requests('/cart').forEach((fetch) => fetch.flush(answerOf({ a1: 10 })));
    expect(app.quantities()).toEqual({ a1: 10 });
    expect(opened).toHaveLength(1);
  });

  it('is sent also when the control goes away before the answer', async () => {
    app = await startCart({ a1: 2 });
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    const field = stepper.openField();
    await elapse(500);
    field.value = '2';
    field.dispatchEvent(new Event('blur'));
    stepper.fixture.destroy();
    grant(app.request('/fast-update'));
    expect(sent()).toEqual([['update', body(2)]]);
  });
});

describe('while nobody knows what the cart holds', () => {
  let slowFetch: TestRequest;

  beforeEach(async () => {
    app = await startCart();
    await app.signIn(ANNA);
    slowFetch = app.request('/cart');
  });

  it.each(['before the request leaves', 'after it has been asked for', 'never'])(
    'taps come on top of what it turns out to hold: the slow fetch is answered %s',
    async (moment) => {
      const stepper = control({ code: 'a1' });
      stepper.tap('+');
      if (moment.startsWith('before')) slowFetch.flush(answerOf({ a1: 5 }));
      await elapse(500);
      if (moment.startsWith('after')) slowFetch.flush(answerOf({ a1: 5 }));
      app.requests('/cart').forEach((fetch) => fetch.flush(answerOf({ a1: 5 })));
      expect(sent().map(([, changes]) => changes)).toEqual([body(6)]);
    },
  );

  it('a typed number is the total all the same', async () => {
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    stepper.type('10');
    await elapse(500);
    app.requests('/cart').forEach((fetch) => fetch.flush(answerOf({ a1: 5 })));
    expect(sent()).toEqual([['add', body(10)]]);
  });

  it.each([
    ['Refused', 'app.cart.notChanged'],
    ['MaintenanceMode', 'app.http.maintenance.text'],
  ])('sends nothing when the cart cannot be fetched, and tells a failure of type %s', async (errorType, message) => {
    const stepper = control({ code: 'a1' });
    stepper.tap('+');
    await elapse(500);
    expect(stepper.shown()).toBe('spinner');
    refuse(app.request('/cart'), errorType);
    expect(sent()).toEqual([]);
    expect(app.messages().slice(1)).toEqual([message]);
    expect(stepper.shown()).toBe(0);
  });
});

describe('a tap while signed out', () => {
  beforeEach(async () => {
    app = await startCart();
    const stepper = control({ code: 'a1' });
    stepper.tap('++');
    stepper.fixture.destroy();
  });

  it('is carried out once, on top of what the cart holds', async () => {
    expect(app.loginModals()).toEqual(['DEFAULT']);
    await app.signIn(ANNA);
    expect(sent()).toEqual([]);
    app.request('/cart').flush(answerOf({ a1: 5 }));
    expect(sent()).toEqual([['add', body(6)]]);

    await app.signIn(BEN);
    app.request('/cart').flush(answerOf({}));
    expect(sent()).toEqual([]);
  });

  it('is forgotten when the sign-in is cancelled', async () => {
    app.dispatch(new SetLoginTriggerOpen(false));
    await app.signIn(ANNA);
    app.request('/cart').flush(answerOf({}));
    expect(sent()).toEqual([]);
  });

  it('is not sent blindly when the cart cannot be fetched', async () => {
    await app.signIn(ANNA);
    refuse(app.request('/cart'));
    expect(sent()).toEqual([]);
  });
});

describe('against a server that delays, refuses and loses answers at random', () => {
  const CODES = ['a1', 'a2', 'b1', 'b2', 'c1'];
  const FATES = ['refused', 'lost', 'answered', 'answered', 'answered'] as const;

  /** Decides a request now, and answers it later. It never stocks more than 6. */
  function decide(request: TestRequest, held: Quantities, fate: 'refused' | 'lost' | 'answered'): () => void {
    if (fate === 'refused') return () => refuse(request);
    const answer = carryOut(request, held);
    return fate === 'lost' ? () => fail(request, 504) : answer;
  }

  function carryOut(request: TestRequest, held: Quantities): () => void {
    const { url, body } = request.request as { url: string; body: CartUpdateRequestBody | { products: string[] } };
    if (url.endsWith('/fast-delete-all')) {
      for (const code of CODES) held[code] = 0;
      return () => request.flush(null);
    }
    if (!url.includes('/fast-')) {
      const answer = answerOf(Object.fromEntries(Object.entries(held).filter(([, quantity]) => quantity)));
      return () => request.flush(url.endsWith('/cart') ? answer : { subTotal: answer.cart.subTotal ?? chf(0) });
    }
    const quantityModifications = body.products.map((item) => {
      const { productId, quantity } = typeof item === 'string' ? { productId: item, quantity: 0 } : item;
      return { productCode: productId, quantityInCart: (held[productId] = Math.min(quantity, 6)) };
    });
    return () => request.flush({ quantityModifications });
  }

  it.each(SEEDS)('the steppers end up with its quantities, seed %i', async (seed) => {
    const random = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below;
    const held: Quantities = { a1: 2 };
    let isQuiet = false;
    app = await startCart(held);
    const steppers = CODES.map((code) => control({ code }));

    async function serveFor(ms: number) {
      for (const request of [...quickChanges(), ...app.requests('/cart'), ...app.requests('/subtotal')]) {
        setTimeout(() => {
          const answer = decide(request, held, isQuiet ? 'answered' : (FATES[random(FATES.length)] ?? 'answered'));
          setTimeout(() => request.cancelled || answer(), random(900));
        }, random(300));
      }
      await elapse(ms);
    }

    for (let round = 1; round <= 10; round++) {
      isQuiet = false;
      for (let step = 0; step < 40; step++) {
        steppers[random(CODES.length)]?.tap(['+', '++', '-', '+-+', '---'][random(5)] ?? '');
        const typing = random(5) === 0 ? steppers[random(CODES.length)] : undefined;
        const field = typing?.openField();
        await serveFor(random(700));
        if (field) field.value = String(random(7));
        field?.dispatchEvent(new Event('blur'));
        if (random(8) === 0) app.dispatch(new GetCart());
        if (random(25) === 0) app.dispatch(new DeleteAllFastProducts());
        if (random(12) === 0) app.dispatch(new ToggleShoppingCartPage(random(2) === 0));
        await serveFor(random(700));
      }
      isQuiet = true;
      // As the next visit of the cart does.
      if (app.state().hasFetchFailed) app.dispatch(new GetCart());
      for (let rest = 0; rest < 12; rest++) await serveFor(1200);
      expect(steppers.map((stepper) => stepper.shown())).toEqual(CODES.map((code) => held[code] ?? 0));
      expect(app.isSpinning()).toBe(false);
    }
  });
});
