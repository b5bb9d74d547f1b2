import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import shippedConfig from '@assets/preloaded/config/config.json';
import { Store } from '@ngxs/store';
import { catchError, map, type Observable, of } from 'rxjs';
import { AppSelectors } from '../app/app.selectors';
import type { ConfigPropertyList } from './config.model';
import type { ConfigStateModel } from './config.selectors';

const toMap = ({ properties }: ConfigPropertyList) =>
  Object.fromEntries(properties.filter(({ key }) => key).map(({ key, value }) => [key, value || key]));

@Injectable({ providedIn: 'root' })
export class ConfigService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);

  /** Any failure counts as an answer without properties. */
  loadConfig(): Observable<ConfigStateModel> {
    return this.http.get<ConfigPropertyList>(rest`/config`).pipe(
      map(toMap),
      catchError(() => of({})),
      map((properties) => ({ lastModified: Date.now(), properties })),
    );
  }

  loadLocalConfig(): ConfigStateModel {
    return { lastModified: this.store.selectSnapshot(AppSelectors.lastPreload), properties: toMap(shippedConfig) };
  }
}
