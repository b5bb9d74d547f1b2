import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SetActiveLanguage } from '@common/i18n/common-i18n.actions';
import { ignore } from '@common/utils/ignore';
import { TranslateService } from '@ngx-translate/core';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { of, Subject } from 'rxjs';
import { rootRoutes } from '../app.routes';
import { appReload } from '../app/app-reload';
import { AppSelectors } from '../app/app.selectors';
import { BuildconfigService } from '../app/buildconfig.service';
import { MarkSitewideBannerDismissed } from '../preferences/preferences.actions';
import { ChangeLanguage, UpdateI18nTranslations } from './i18n.actions';
import { I18N } from './i18n.selectors';
import { I18nService, withoutTexts } from './i18n.service';

let app: TestApp;

const text = (key: string) => TestBed.inject(TranslateService).instant(key) as string;

const ship = (texts: Record<string, string>) =>
  vi.spyOn(I18nService.prototype, 'getLocalMessagesForLanguage').mockImplementation((language = 'en') =>
    of({
      language,
      lastModified: 1,
      lastModifiedMaxServerTimestamp: 100,
      translations: { ...texts, language },
    }),
  );

async function refresh(since: number, messages?: (object | null)[]) {
  app.store.dispatch(new UpdateI18nTranslations());
  app.requests('/knock-knock').forEach((check) => check.flush({}));
  app.request(`/messages/since/${since}`).flush({ messages });
  await elapse();
}

beforeEach(async () => {
  ship({ hello: 'shipped', bye: 'shipped' });
  app = await startApp();
});

it.each([
  ['de-CH', 'de'],
  ['fr', 'fr'],
  ['pt-BR', 'en'],
  ['DE-CH', 'en'],
  [undefined, 'en'],
])('takes the web view language %s as %s', (tag, language) => {
  expect(I18nService.sanitizeLanguage(tag)).toBe(language);
});

it("lays the server's changes over the shipped texts, at most once an hour", async () => {
  await refresh(100, [
    { code: 'hello', value: 'changed', lastModified: 150 },
    { code: 'empty', value: '', lastModified: 120 },
    { value: 'nameless', lastModified: 200 },
    null,
    { code: 'bye', value: { no: 'text' } },
  ]);
  expect(['hello', 'bye', 'empty'].map(text)).toEqual(['changed', 'shipped', 'empty']);

  await elapse(3_599_999);
  app.store.dispatch(new UpdateI18nTranslations());
  expect(app.requests()).toEqual([]);
  await elapse(1);
  await refresh(200, undefined);
  expect(text('hello')).toBe('changed');
});

it('stores only the changes, which give way to the texts that an update of the app ships', async () => {
  await refresh(100, [
    { code: 'server', value: 'kept', lastModified: 150 },
    { code: 'hello', value: 'changed' },
  ]);
  await elapse(3000);
  expect(bridge.stored.get('STATE_i18n')).not.toContain('shipped');
  await startApp();
  expect(text('hello')).toBe('changed');

  ship({ hello: 'shipped', fresh: 'new page' });
  vi.spyOn(BuildconfigService.prototype, 'all').mockReturnValue({
    lastBuild: 2,
    lastPreload: 1,
    version: '2.0.0',
    build: '2',
  });
  await startApp();
  expect(['fresh', 'server', 'hello'].map(text)).toEqual(['new page', 'kept', 'shipped']);
});

it.each(['{"currentLang":5}', '{"currentLang":"xx"}', '{"en":null}', '{"en":{"translations":{}}}'])(
  'reads the shipped texts although %s is stored',
  async (damaged) => {
    bridge.stored.set('STATE_i18n', damaged);
    await startApp();
    expect(text('hello')).toBe('shipped');
  },
);

it('opens no page before its texts have been read', async () => {
  const texts = new Subject<ReturnType<typeof withoutTexts>>();
  vi.spyOn(I18nService.prototype, 'getLocalMessagesForLanguage').mockReturnValue(texts);
  await startApp();
  const router = TestBed.inject(Router);
  router.resetConfig(rootRoutes.map(({ canMatch }) => ({ path: 'page', canMatch, children: [] })));
  void router.navigateByUrl('/page');
  await elapse(1000);
  expect(router.url).toBe('/');

  texts.next(withoutTexts('en'));
  await elapse();
  expect(router.url).toBe('/page');
});

it('does not let a refresh that is under way undo a change of language', () => {
  app.store.dispatch(new UpdateI18nTranslations());
  app.store.dispatch(new SetActiveLanguage('fr'));
  app.requests('/knock-knock').forEach((check) => check.flush({}));
  const request = app.request('/messages/since/100');
  request.flush({ messages: [{ code: 'hello', value: 'bonjour', lastModified: 150 }] });

  const { currentLang, en } = app.store.selectSnapshot(I18N);
  expect([request.request.params.get('language'), currentLang, text('hello'), en.translations['hello']]).toEqual([
    'fr',
    'fr',
    'bonjour',
    undefined,
  ]);
});

describe('a change of language', () => {
  async function changeToItalian() {
    const storedAtReload: string[][] = [];
    vi.spyOn(appReload, 'reload').mockImplementation(() => void storedAtReload.push([...bridge.stored.keys()].sort()));
    app.store.dispatch(new ChangeLanguage('it'));
    app.passSessionCheck();
    app.request('/messages/since/100').flush({ messages: [] });
    await elapse();
    return storedAtReload;
  }

  it('reloads once the states with texts are stored, and what else was waiting', async () => {
    app.store.dispatch(new MarkSitewideBannerDismissed('sale'));
    const keys = ['STATE_i18n', 'STATE_offline', 'STATE_preferences', 'STATE_product_carousel'];
    expect(await changeToItalian()).toEqual([expect.arrayContaining(keys)]);
    await startApp();
    expect(text('language')).toBe('it');
  });

  it('goes on with the texts of the phone when the server is silent, also to the session check', async () => {
    const reload = vi.spyOn(appReload, 'reload').mockReturnValue();
    app.store.dispatch(new ChangeLanguage('it'));
    await elapse(20_000);
    expect(reload).toHaveBeenCalledOnce();
    expect(text('language')).toBe('it');
  });

  it('says so and frees the screen when a write fails', async () => {
    vi.spyOn(console, 'error').mockImplementation(ignore);
    bridge.fail('PersistentStorage.set');
    expect(await changeToItalian()).toEqual([]);
    expect(app.store.selectSnapshot(AppSelectors.loading)).toBe(false);
    expect(app.toasts()).toEqual([{ message: 'app.general.errorOccured' }]);
    expect(app.store.selectSnapshot(I18N).currentLang).toBe('en');
    expect(text('language')).toBe('en');
    await elapse(3000);
  });
});
