import { HttpBackend, HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { rest } from '@app/core/http/rest';
import { Store } from '@ngxs/store';
import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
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

  static sanitizeLanguage(tag?: string | null): Language {
    return LANGUAGE_CODES.find((code) => tag?.startsWith(code)) ?? DEFAULT_LANGUAGE;
  }

  /** `time` is by the server's clock. Any failure counts as nothing new. */
  fetchMessagesSince(time = 0): Observable<Message[]> {
    return this.http.get<MessageList>(rest`/messages/since/${time}`).pipe(
      map(({ messages }) => [...messages]),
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

  getLocalMessages(): Observable<Record<Language, LanguageTranslations>> {
    return forkJoin(perLanguage((language) => this.getLocalMessagesForLanguage(language)));
  }

  messagesArrayToTranslationsObject(messages: Message[]) {
    return {
      translations: Object.fromEntries(
        messages.filter(({ code }) => code).map(({ code, value }) => [code, value || code]),
      ),
      lastModifiedMax: messages.reduce((newest, { lastModified }) => Math.max(newest, lastModified || 0), 0),
    };
  }
}
