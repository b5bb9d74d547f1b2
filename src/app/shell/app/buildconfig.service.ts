import { Injectable } from '@angular/core';
import buildconfig from '@assets/preloaded/buildconfig.json';
import type { Buildconfig } from './app.model';

@Injectable({ providedIn: 'root' })
export class BuildconfigService {
  get<Key extends keyof Buildconfig>(key: Key): Buildconfig[Key] {
    return this.all()[key];
  }

  all(): Buildconfig {
    return buildconfig;
  }
}
