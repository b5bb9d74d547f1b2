import { InjectionToken } from '@angular/core';
import type { TranslateService } from '@ngx-translate/core';
import type { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import type { AuthPluginConfiguration } from './common-auth.model';

type Hook<T> = (store: Store, translate: TranslateService) => T;

export interface CommonAuthOptions {
  pluginConfiguration$: Hook<Observable<AuthPluginConfiguration>>;
  /** States that have to be restored before the plugin can be configured. */
  stateDependencies: string[];
  pwaConfiguration?: {
    /** Whether a failed silent refresh may take the person to the sign-in page. */
    shouldReauthorizeInvalidRefreshToken?: Hook<Promise<boolean> | Observable<boolean>>;
    authCompleteRedirectUrl?: string;
  };
  onPostTokenRetrievedPreLoginComplete?: Hook<Observable<unknown>>;
  onNoCompatibleBrowserFound?: Hook<void>;
  onDisplaySnackbar?: (store: Store, message: string, kind: 'error') => void;
  production: boolean;
}

export const COMMON_AUTH_MODULE_OPTIONS = new InjectionToken<CommonAuthOptions>('COMMON_AUTH_MODULE_OPTIONS');
