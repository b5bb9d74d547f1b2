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
import { defaultIfEmpty, EMPTY, firstValueFrom, mergeMap, tap } from 'rxjs';
import { appReload } from '../app/app-reload';
import { DismissLoadingSpinner, DisplayLoadingSpinner } from '../app/app.actions';
import { APP, AppSelectors } from '../app/app.selectors';
import { BustOfflineStorageCache } from '../offline/offline.actions';
import { OFFLINE } from '../offline/offline.selectors';
import { ChangeLanguage, I18nStateDidPersist, UpdateI18nTranslations } from './i18n.actions';
import { I18N, type I18nStateModel } from './i18n.selectors';
import { I18nService, perLanguage, withoutTexts } from './i18n.service';

/** The states that hold something in the user's language. */
const STATES_WITH_TEXTS = [I18N, PRODUCT_CAROUSEL, OFFLINE];

type Context = StateContext<I18nStateModel>;

/** The texts of all four languages: shipped with the app, then kept up to date with the server's changes. */
@State({
  name: I18N,
  defaults: {
    currentLang: I18nService.sanitizeLanguage(navigator.language),
    lastBuild: 0,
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
    this.storage.register(this, {
      key: I18N.getName(),
      ctx,
      dependsOn: [APP.getName()],
      autoWriteOnStoreChanges: true,
    });
    this.deferred.registerConsumer(this, { appReadyPriority: DeferredLifecyclePriority.HIGH });
  }

  /** The shipped texts are read at the first start, and once more after an update, whose new pages need them. */
  async vemoStorageOnAfterStateReadTransform(stored: I18nStateModel): Promise<I18nStateModel> {
    const lastBuild = this.store.selectSnapshot(AppSelectors.lastBuild);
    if (stored.lastBuild === lastBuild) return stored;

    const shipped = await firstValueFrom(this.i18nService.getLocalMessages());
    const languages = perLanguage((language) => ({
      ...shipped[language],
      translations: { ...stored[language].translations, ...shipped[language].translations },
    }));
    return { ...stored, ...languages, lastBuild };
  }

  vemoStorageOnStateApplied({ currentLang }: I18nStateModel): void {
    this.translate.use(currentLang);
  }

  vemoStorageOnStatePersisted(): void {
    this.store.dispatch(new I18nStateDidPersist());
  }

  vemoLifecycleOnDeferredAppReady(): void {
    this.store.dispatch(new UpdateI18nTranslations());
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
        ctx.patchState({
          [language]: { language, lastModified: Date.now(), lastModifiedMaxServerTimestamp, translations },
        });
        this.translate.setTranslation(language, translations);
      }),
    );
  }

  @Action(SetActiveLanguage)
  setActiveLanguage(ctx: Context, { language, updateAsynchronously }: SetActiveLanguage) {
    const currentLang = I18nService.sanitizeLanguage(language);
    this.translate.use(currentLang);
    ctx.patchState({ currentLang });
    const updated$ = ctx.dispatch(new UpdateI18nTranslations(currentLang));
    return updateAsynchronously ? EMPTY : updated$;
  }

  @Action(ChangeLanguage)
  changeLanguage(ctx: Context, { language }: ChangeLanguage) {
    return ctx
      .dispatch([
        new DisplayLoadingSpinner(),
        new InvalidateCaches(),
        new BustOfflineStorageCache(),
        new SetActiveLanguage(language),
      ])
      .pipe(
        defaultIfEmpty(undefined),
        mergeMap(() => Promise.all(STATES_WITH_TEXTS.map((state) => this.storage.write(state.getName())))),
        tap((written) => {
          if (written.every(Boolean)) appReload.reload();
          else ctx.dispatch([new DismissLoadingSpinner(), new DisplayToast({ message: 'app.general.errorOccured' })]);
        }),
      );
  }
}
