import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';
import type { AuthResultStatus } from './common-auth.model';

export interface CommonAuthStateModel {
  idToken: string | null;
  lastLogin: number;
  authorizeIsRunning: boolean;
  endSessionIsRunning: boolean;
  lastTokenRequestResultStatus?: AuthResultStatus;
}

export const COMMON_AUTH = new StateToken<CommonAuthStateModel>('common_auth');

const auth = createPropertySelectors<CommonAuthStateModel>(COMMON_AUTH);

export class CommonAuthSelectors {
  static readonly idToken = auth.idToken;
  static readonly lastTokenRequestResultStatus = auth.lastTokenRequestResultStatus;
  static readonly authorizeIsRunning = auth.authorizeIsRunning;
  static readonly endSessionIsRunning = auth.endSessionIsRunning;

  @Selector([COMMON_AUTH])
  static isLoggedIn({ idToken }: CommonAuthStateModel) {
    return !!idToken;
  }
}
