import type { App } from './app';
import { goTo, signInWithZelvoId } from './coupons';

/** Mara collects on several passes, has rewards of every kind and has played one of the games. */
export async function openAsMara(app: App, url: string): Promise<void> {
  await app.open();
  await app.skipTutorials();
  await signInWithZelvoId(app);
  await goTo(app, url);
}
