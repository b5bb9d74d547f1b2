/*
 * Runs the wine list's store against faked server replies, from dispatched action to request to
 * stored item. Changes show at once, so most cases are about what happens when an answer fails,
 * comes late or says more than it was asked. Before each test Anna signs in and the first fetch is
 * answered with `KNOWN`, which is the state that the expectations build on.
 */
import { SessionEnded } from '@app/auth/auth.actions';
import { ANNA, fail, type SignInApp, startSignIn } from '@app/auth/auth.testing';
import { elapse } from '@testing/app';
import { render } from '@testing/render';
import { WinelistOverlayComponent } from '../widgets/winelist-overlay.component';
import { WinelistSetTastedProperties, WinelistToggleInMyCellar, WinelistUpdate } from './wine-list.actions';
import { createEmptyItem, type WinelistItem } from './wine-list.model';
import { WinelistSelectors } from './wine-list.selectors';

const KNOWN: WinelistItem = { productId: '7', inMyCellar: true, tasted: true, note: 'Dry', rating: 3 };

/**
 * Replaced before each test. The helpers below read it when they are called, so they can be
 * defined before it has a value.
 */
let app: SignInApp;

const item = (code = '7') => app.store.selectSnapshot(WinelistSelectors.getItem(code));
const toggle = (code = '7') => app.store.dispatch(new WinelistToggleInMyCellar(code));
const taste = (note: string | null, rating: number | null) =>
  app.store.dispatch(new WinelistSetTastedProperties({ productId: '7', note, rating }));

/**
 * Without arguments this answers with an empty list, not with a reply that lacks one.
 */
function reload(...products: WinelistItem[]) {
  app.store.dispatch(new WinelistUpdate());
  app.request('/winelist').flush({ products });
}

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  app = await startSignIn();
  app.finishColdStart();
  await app.signIn(ANNA);
  // Signing in fetches the list. Left open, this request would get in the way of later ones to the
  // same path.
  app.request('/winelist').flush({ products: [KNOWN] });
});

// Null keeps the stored rating, hence 3 in the first body. An empty note with 0 stars leaves
// nothing tasted, so the entry is deleted instead of changed.
it.each([
  ['Sweet', null, '/tasted/7/change', { note: 'Sweet', rating: 3 }],
  ['', 4, '/tasted/7/change', { note: '', rating: 4 }],
  ['', 0, '/tasted/7/delete', null],
])('sends the note %j with the rating %j to %s', (note, rating, path, body) => {
  taste(note, rating);
  expect(app.request(path).request.body).toEqual(body);
});

it.each([
  ['refused', 400, 'app.lists.winelist.notSaved'],
  ['not answered', 504, 'app.http.outcomeUnknown'],
])('a change that is %s is told, and the fetched list says what counts', (_, status, message) => {
  toggle('8');
  fail(app.request('/in_my_cellar/8/add'), status);
  expect(app.messages()).toContain(message);
  // The failure alone doesn't undo the change. Wine 8 stays in the cellar until the fetched list,
  // which lacks it, arrives.
  expect(item('8').inMyCellar).toBe(true);
  app.request('/winelist').flush({ products: [KNOWN] });
  expect(item('8')).toEqual(createEmptyItem('8'));
});

it.each([
  ['returns to its field when the server lacks it', KNOWN, 'Plums'],
  ['is forgotten when the server has it', { ...KNOWN, note: 'Plums', rating: 4 }, undefined],
])('a note without an answer %s', (_, stored, expected) => {
  taste('Plums', 4);
  fail(app.request('/tasted/7/change'), 504);
  app.request('/winelist').flush({ products: [stored] });
  // The list itself shows what the server has, even while the typed text waits elsewhere.
  expect(item()).toEqual(stored);
  expect(app.store.selectSnapshot(WinelistSelectors.getUnsavedTasting('7'))?.note).toBe(expected);
  const { all } = render(WinelistOverlayComponent, { product: { code: '7' } });
  // 'Plums' appears in both cases, but from different places: from the unsaved tasting in the
  // first, from the wine list in the second.
  expect((all('ion-textarea')[0] as HTMLIonTextareaElement | undefined)?.value).toBe('Plums');
});

it('lets an answer change only the fields of its own request', () => {
  toggle();
  taste('Sweet', 5);
  // This reply still says `inMyCellar: true`, from before the toggle. Only its note and rating may
  // count.
  app.request('/tasted/7/change').flush({ ...KNOWN, note: 'Sweet', rating: 5 });
  expect(item().inMyCellar).toBe(false);
  // The other way round: this one carries the old 'Dry' and 3, which must not replace 'Sweet' and
  // 5.
  app.request('/in_my_cellar/7/delete').flush({ ...KNOWN, inMyCellar: false });
  expect(item()).toEqual({ ...KNOWN, inMyCellar: false, note: 'Sweet', rating: 5 });
});

it('does not let a late answer or a slow reload take a newer change back', () => {
  app.store.dispatch(new WinelistUpdate());
  taste('Sweet', 4);
  taste('Sweeter', 5);
  // The fetch requested first is no longer open once changes are under way, as its list could
  // predate them. One is open again after the last answer.
  expect(app.requests('/winelist')).toEqual([]);
  // Answers the first change when the second has already replaced it on screen, so 'Sweeter' and 5
  // must stay.
  app.request('/tasted/7/change').flush({ note: 'Sweet', rating: 4 });
  expect(item()).toEqual({ ...KNOWN, note: 'Sweeter', rating: 5 });
  app.request('/tasted/7/change').flush({ note: 'Sweeter', rating: 5 });
  // The differing `inMyCellar` proves that this list is really taken over.
  app.request('/winelist').flush({ products: [{ ...KNOWN, inMyCellar: false, note: 'Sweeter', rating: 5 }] });
  expect(item()).toEqual({ ...KNOWN, inMyCellar: false, note: 'Sweeter', rating: 5 });
});

it('takes an empty list from the server, but not a reply without a list', () => {
  app.store.dispatch(new WinelistUpdate());
  app.request('/winelist').flush({});
  expect(item()).toEqual(KNOWN);
  reload();
  expect(item()).toEqual(createEmptyItem('7'));
});

it('forgets the wines and drops what is under way when the session ends', () => {
  toggle();
  const request = app.request('/in_my_cellar/7/delete');
  app.store.dispatch(new SessionEnded());
  // Cancelled, so its answer can't write into the state of whoever signs in next.
  expect(request.cancelled).toBe(true);
  expect(item()).toEqual(createEmptyItem('7'));
});

it.each([
  ['Plums\n\nand oak', 'Plums\n\nand oak'],
  ['\n\n\n', ''],
])('saves the typed note %j as %j, while the untouched stars follow a reload', async (value, note) => {
  const { all, set } = render(WinelistOverlayComponent, { product: { code: '7' } });
  all('ion-textarea')[0]?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
  // Changes both fields on the server after only the note was touched: the typed note wins, and
  // the rating follows to 1.
  reload({ ...KNOWN, note: 'From another phone', rating: 1 });
  set();
  // The header's start button is what saves here; no other control is pressed.
  all('app-header .start button')[0]?.click();
  await elapse();
  expect(app.request('/tasted/7/change').request.body).toEqual({ note, rating: 1 });
});
