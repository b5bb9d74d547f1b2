import { HttpBackend, HttpResponse, type HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { of, throwError } from 'rxjs';
import { CommonI18nSelectors } from './common-i18n.selectors';
import { CommonI18nService } from './common-i18n.service';
import { provideCommonI18n } from './common-i18n.state';

const KEY = 'STATE_common_i18n_data';
const HOUR = 3_600_000;
const SHIPPED = { 'texts/de.json': { hello: 'Hallo' }, 'texts/it.json': { hello: 'Ciao' } };

const stored = () => JSON.parse(bridge.stored.get(KEY) ?? '') as unknown;

async function start(answers: Record<string, object>, { deviceLanguage = 'it', useLocalI18nOnly = true } = {}) {
  bridge.answer('DevicePro.getLanguageCode', () => ({ value: deviceLanguage }));
  const errorHandler = vi.fn();
  const asked: string[] = [];
  const handle = ({ urlWithParams: url }: HttpRequest<unknown>) => {
    asked.push(url);
    return answers[url] ? of(new HttpResponse({ body: answers[url] })) : throwError(() => new Error(`No ${url}`));
  };
  const { store } = await startApp([
    { provide: HttpBackend, useValue: { handle } },
    provideCommonI18n({
      supportedLanguages: ['de', 'it'],
      defaultLanguage: 'de',
      preloadedPath: 'texts',
      baseUrl: 'https://texts.example',
      getUrl: 'all',
      cacheDuration: HOUR,
      useLocalI18nOnly,
      errorHandler,
    }),
  ]);
  await elapse(1000);
  const updates = asked.filter((url) => url.startsWith('https://texts.example'));
  return { locale: store.selectSnapshot(CommonI18nSelectors.currentLocale), errorHandler, updates };
}

it.each([
  ['it', 'it-CH'],
  ['it-IT', 'de-CH'],
  ['es', 'de-CH'],
])('starts on a device in %s as %s', async (deviceLanguage, locale) => {
  expect(await start(SHIPPED, { deviceLanguage })).toMatchObject({ locale, updates: [] });
});

it('falls back to the default language without the shipped files, and seeds at the next start', async () => {
  const { locale, errorHandler } = await start({});
  expect(locale).toBe('de-CH');
  expect(errorHandler).toHaveBeenCalledOnce();
  expect(stored()).toEqual({ currentLang: 'it' });

  await start(SHIPPED);
  expect(stored()).toMatchObject({ currentLang: 'it', translations: { it: { hello: 'Ciao' } } });
});

it('merges what changed into stale texts, and leaves fresh ones alone', async () => {
  const translations = { de: { hello: 'Hallo', bye: 'Tschüss' }, it: { hello: 'Ciao' } };
  bridge.stored.set(KEY, JSON.stringify({ translations, lastUpdate: 5, currentLang: 'de' }));
  const changes = { 'https://texts.example/all/since/5?type=ALL': { de: { hello: 'Grüezi' }, es: { hello: 'Hola' } } };

  await start(changes, { useLocalI18nOnly: false });
  expect(stored()).toHaveProperty('translations', { de: { hello: 'Grüezi', bye: 'Tschüss' }, it: { hello: 'Ciao' } });
  expect(TestBed.inject(TranslateService).instant('hello')).toBe('Grüezi');

  expect((await start(changes, { useLocalI18nOnly: false })).updates).toEqual([]);
});

it('loses neither the language nor the texts when both change at once', async () => {
  await start({ ...SHIPPED, 'https://texts.example/all?type=ALL': { de: { hello: 'Hoi' } } });
  const i18n = TestBed.inject(CommonI18nService);
  void i18n.setLang('de');
  i18n.reload().subscribe();
  await elapse();

  expect(stored()).toMatchObject({ currentLang: 'de', translations: { de: { hello: 'Hoi' } } });
});
