import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { InvalidateCaches } from '@app/product/product-carousel/product-carousel.actions';
import { PRODUCT_CAROUSEL } from '@app/product/product-carousel/product-carousel.selectors';
import { SetActiveLanguage } from '@common/i18n/common-i18n.actions';
import {
  type DeferredLifecycleConsumer,
  DeferredLifecyclePriority,
  DeferredLifecycleService,
} from '@common/lifecycle/deferred-lifecycle.service';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import type { StorageHooks } from '@common/storage/storage.model';
import { isFresh } from '@common/utils/freshness';
import { TranslateService } from '@ngx-translate/core';
import { Action, type NgxsOnInit, State, type StateContext, Store } from '@ngxs/store';
import { EMPTY, lastValueFrom, mergeMap, tap } from 'rxjs';
import { appReload } from '../app/app-reload';
import { DismissLoadingSpinner, DisplayLoadingSpinner } from '../app/app.actions';
import { APP } from '../app/app.selectors';
import { BustOfflineStorageCache } from '../offline/offline.actions';
import { OFFLINE } from '../offline/offline.selectors';
import { ChangeLanguage, I18nStateDidPersist, ReadTexts, UpdateI18nTranslations } from './i18n.actions';
import type { Language } from './i18n.model';
import { I18N, type I18nStateModel } from './i18n.selectors';
import { I18nService, perLanguage, withoutTexts } from './i18n.service';

/** The states that hold something in the user's language. */
const STATES_WITH_TEXTS = [I18N, PRODUCT_CAROUSEL, OFFLINE];

type Context = StateContext<I18nStateModel>;

/** The language in use, and the server's changes to the texts that are shipped with the app. */
@State({
  name: I18N,
  defaults: {
    currentLang: I18nService.sanitizeLanguage(navigator.language),
    ...perLanguage(withoutTexts),
  },
})
@Injectable()
export class I18nState implements NgxsOnInit, DeferredLifecycleConsumer, StorageHooks<I18nStateModel> {
  private readonly store = inject(Store);
  private readonly storage = inject(StateStorageBus);
  private readonly deferred = inject(DeferredLifecycleService);
  private readonly translate = inject(TranslateService);
  private readonly i18nService = inject(I18nService);

  ngxsOnInit(ctx: Context): void {
    this.storage.register<I18nStateModel>(this, {
      key: I18N.getName(),
      ctx,
      dependsOn: [APP.getName()],
      autoWriteOnStoreChanges: true,
    });
    this.deferred.registerConsumer(this, { appReadyPriority: DeferredLifecyclePriority.HIGH });
  }

  /** No page opens before its texts have been read, so damaged ones must not keep the app from starting. */
  vemoStorageOnAfterStateReadTransform(stored: Partial<I18nStateModel>): I18nStateModel {
    const known = (language: Language) =>
      stored[language]?.translations ? { ...stored[language], language } : withoutTexts(language);
    return { currentLang: I18nService.sanitizeLanguage(String(stored.currentLang)), ...perLanguage(known) };
  }

  /** The frame of the app is built meanwhile, and its first page waits for the texts. */
  vemoStorageOnStateApplied({ currentLang }: I18nStateModel): void {
    this.store.dispatch(new ReadTexts(currentLang));
  }

  vemoStorageOnStatePersisted(): void {
    this.store.dispatch(new I18nStateDidPersist());
  }

  vemoLifecycleOnDeferredAppReady(): void {
    this.store.dispatch(new UpdateI18nTranslations());
  }

  @Action(ReadTexts)
  readTexts(ctx: Context, { language }: ReadTexts) {
    const known = ctx.getState()[language];
    return this.i18nService.readShipped(known).pipe(
      tap((current) => {
        if (current !== known) ctx.patchState({ [language]: current });
        this.translate.use(language);
      }),
    );
  }

  /** The latest wins: a request that waited through a change of language would bring the other language's texts. */
  @Action(UpdateI18nTranslations, { cancelUncompleted: true })
  updateTranslations(ctx: Context, action: UpdateI18nTranslations) {
    const language = action.language ?? ctx.getState().currentLang;
    const known = ctx.getState()[language];
    if (isFresh(known.lastModified, ENVIRONMENT.STORAGE_INVALIDATION.i18n)) return EMPTY;

    const since = known.lastModifiedMaxServerTimestamp || known.lastModified;
    return this.i18nService.fetchMessagesSince(since).pipe(
      tap((messages) => {
        const changed = this.i18nService.messagesArrayToTranslationsObject(messages);
        const translations = { ...known.translations, ...changed.translations };
        const lastModifiedMaxServerTimestamp = Math.max(since, changed.lastModifiedMax);
        const updated = { ...known, lastModified: Date.now(), lastModifiedMaxServerTimestamp, translations };
        ctx.patchState({ [language]: updated });
        // Setting the texts draws every screen anew, which a refresh without changes need not do.
        if (messages.length) this.translate.setTranslation(language, this.i18nService.textsOf(updated));
      }),
    );
  }

  @Action(SetActiveLanguage)
  setActiveLanguage(ctx: Context, { language, updateAsynchronously }: SetActiveLanguage) {
    const currentLang = I18nService.sanitizeLanguage(language);
    return ctx.dispatch(new ReadTexts(currentLang)).pipe(
      mergeMap(() => {
        ctx.patchState({ currentLang });
        const updated$ = this.store.dispatch(new UpdateI18nTranslations(currentLang));
        return updateAsynchronously ? EMPTY : updated$;
      }),
    );
  }

  @Action(ChangeLanguage)
  async changeLanguage(ctx: Context, { language }: ChangeLanguage) {
    const former = ctx.getState().currentLang;
    if (await this.switchAndStore(language).catch(() => false)) return appReload.reload();

    await this.finish(new SetActiveLanguage(former, true));
    await this.storage.write(I18N.getName());
    ctx.dispatch([new DismissLoadingSpinner(), new DisplayToast({ message: 'app.general.errorOccured' })]);
  }

  private async switchAndStore(language: Language): Promise<boolean> {
    await this.finish(
      new DisplayLoadingSpinner(),
      new InvalidateCaches(),
      new BustOfflineStorageCache(),
      new SetActiveLanguage(language),
    );
    const written = await Promise.all(STATES_WITH_TEXTS.map((state) => this.storage.write(state.getName())));
    await this.storage.writeWaiting();
    return written.every(Boolean);
  }

  private finish(...actions: object[]): Promise<void> {
    return lastValueFrom(this.store.dispatch(actions), { defaultValue: undefined });
  }
}
