import { registerPlugin } from '@capacitor/core';
import type { AuthPlugin } from './common-auth.model';

/** Apart from the other plugins, so that an app with a sign-in of its own does not carry it. */
export const Auth = registerPlugin<AuthPlugin>('Auth', {
  web: () => import('./auth.web').then(({ AuthWeb }) => new AuthWeb()),
});
