import { HttpBackend, HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { SPINNER_LIMIT_MS } from '@app/core/http/request.interceptors';
import { rest } from '@app/core/http/rest';
import { Store } from '@ngxs/store';
import { catchError, map, type Observable, of, timeout } from 'rxjs';
import { AppSelectors } from '../app/app.selectors';
import { type Language, LANGUAGE_CODES, type LanguageTranslations, type Message, type MessageList } from './i18n.model';

const { DEFAULT_LANGUAGE } = ENVIRONMENT.LANGUAGES;

export const perLanguage = <T>(valueOf: (language: Language) => T) =>
  Object.fromEntries(LANGUAGE_CODES.map((language) => [language, valueOf(language)])) as Record<Language, T>;

export const withoutTexts = (language: Language): LanguageTranslations => ({
  language,
  lastModified: 0,
  lastModifiedMaxServerTimestamp: 0,
  translations: {},
});

@Injectable({ providedIn: 'root' })
export class I18nService {
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);
  /** Shipped files need no server, so they go past the pipeline. */
  private readonly files = new HttpClient(inject(HttpBackend));
  /** Kept out of the store: they never change, and storing them would slow every start down. */
  private readonly shippedTexts: Partial<Record<Language, Record<string, string>>> = {};

  static sanitizeLanguage(tag?: string | null): Language {
    return LANGUAGE_CODES.find((code) => tag?.startsWith(code)) ?? DEFAULT_LANGUAGE;
  }

  /** `time` is by the server's clock. Any failure counts as nothing new. */
  fetchMessagesSince(time = 0): Observable<Message[]> {
    return this.http.get<MessageList>(rest`/messages/since/${time}`).pipe(
      map(({ messages }) => [...messages]),
      // Not by `TIMEOUT_MS`, which leaves out the time that the session check holds the request back.
      timeout(SPINNER_LIMIT_MS),
      catchError(() => of([])),
    );
  }

  getLocalMessagesForLanguage(language: Language = DEFAULT_LANGUAGE): Observable<LanguageTranslations> {
    return this.files.get<MessageList>(`assets/preloaded/i18n/${language}.json`).pipe(
      map(({ messages }) => {
        const { translations, lastModifiedMax } = this.messagesArrayToTranslationsObject(messages);
        const lastModified = this.store.selectSnapshot(AppSelectors.lastPreload);
        return { language, lastModified, lastModifiedMaxServerTimestamp: lastModifiedMax, translations };
      }),
      catchError(() => of(withoutTexts(language))),
    );
  }

  /** Reads a language's shipped texts, and returns the stored changes that still apply on top of them. */
  readShipped(known: LanguageTranslations): Observable<LanguageTranslations> {
    const lastBuild = this.store.selectSnapshot(AppSelectors.lastBuild);
    return this.getLocalMessagesForLanguage(known.language).pipe(
      map((shipped) => {
        this.shippedTexts[known.language] = shipped.translations;
        // Without its bundle, a language has to ask the server for all of its texts.
        if (!shipped.lastModified) return { ...shipped, translations: known.translations };
        if (known.lastBuild === lastBuild) return known;

        // What a new build ships is newer than any change that was fetched before it.
        const unshipped = Object.entries(known.translations).filter(([code]) => !(code in shipped.translations));
        return { ...shipped, lastBuild, translations: Object.fromEntries(unshipped) };
      }),
    );
  }

  /** All that people see of a language whose shipped texts have been read. */
  textsOf({ language, translations }: LanguageTranslations): Record<string, string> {
    return { ...this.shippedTexts[language], ...translations };
  }

  /** A message that is none is skipped, and costs the others nothing. */
  messagesArrayToTranslationsObject(messages: (Message | null)[]) {
    const translations: Record<string, string> = {};
    let lastModifiedMax = 0;
    for (const message of messages) {
      lastModifiedMax = Math.max(lastModifiedMax, Number(message?.lastModified) || 0);
      const text: unknown = message?.value || message?.code;
      if (message?.code && typeof text === 'string') translations[message.code] = text;
    }
    return { translations, lastModifiedMax };
  }
}
