import type {} from '@app/shell/debug-console';
import { TutorialId } from '@app/shell/preferences/preferences.model';
import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page, type Request } from '@playwright/test';
import type { LogEntry } from '../../phone/phone.model';

export const REST = '/rest/v2/vemoathome';

export type Action = { type: string } & Record<string, unknown>;

declare global {
  interface Window {
    dispatchedActions: Action[];
    Capacitor: { nativePromise<T>(plugin: string, method: string, options: object): Promise<T> };
  }
}

/** The running app, as a person and as the debug console can reach it. */
export class App {
  /** Everything sent under the REST base, in order. */
  readonly restCalls: Request[] = [];

  constructor(
    private readonly page: Page,
    readonly origin: string,
  ) {
    page.on('request', (request) => request.url().includes(REST) && this.restCalls.push(request));
  }

  /** The page on top; those below it in a stack are still in the document. */
  get screen() {
    return this.page.locator('ion-router-outlet > .ion-page:not(app-tabs):visible').last();
  }

  get toast() {
    return this.page.locator('ion-toast').last();
  }

  get inAppBrowser() {
    return this.page.getByRole('dialog', { name: 'Browser' });
  }

  /** The page that the phone's in-app browser shows. */
  get webPage() {
    return this.page.frameLocator('iframe[title="Web page"]');
  }

  /** Paths below the REST base. */
  get restPaths(): string[] {
    return this.restCalls.map((request) => new URL(request.url()).pathname.replace(REST, ''));
  }

  async open(path = '/'): Promise<void> {
    await this.page.addInitScript(recordActions);
    await this.page.addInitScript(keepPhoneStill);
    await this.page.goto(path);
    await this.started();
  }

  async reload(): Promise<void> {
    await this.page.reload();
    await this.started();
  }

  async started(): Promise<void> {
    await expect.poll(() => this.actions('[Main] App starting up').catch(() => [])).not.toHaveLength(0);
    await expect(this.page.locator('vemo-phone .splash')).toBeHidden();
  }

  /** Waits until the page at this path has come to rest. */
  async expectPage(path: string | RegExp): Promise<void> {
    await expect(this.page).toHaveURL(typeof path === 'string' ? this.origin + path : path);
    await expect(this.page.locator('ion-router-outlet > .ion-page:not(app-tabs):visible')).toHaveCount(1);
    await expect(this.page.locator('.ion-page-invisible')).toHaveCount(0);
  }

  /** The short way in, for tests that are about something else. */
  async signIn(username = 'anna@vemo.example', password = 'erdbeere'): Promise<void> {
    const userCredentials = { username, password };
    await this.dispatch({ type: '[Auth] get oAuth token with shop-login credentials', userCredentials });
    await this.sessionStored();
  }

  /** From then on, the session outlives the process. */
  async sessionStored(): Promise<void> {
    await expect.poll(() => this.stored('STATE_user')).toContain('"isLoggedIn":true');
    await expect.poll(() => this.stored('STATE_auth')).toContain('access_token');
  }

  /** For tests that pass pages with a tutorial, and are not about it. */
  async skipTutorials(): Promise<void> {
    const type = '[Preferences] mark tutorial dismissed';
    await this.dispatch(...Object.values(TutorialId).map((dismissedTutorial) => ({ type, dismissedTutorial })));
  }

  async isSignedIn(): Promise<boolean> {
    return (await this.state<{ isLoggedIn: boolean }>('user')).isLoggedIn;
  }

  tab(name: string) {
    return this.page.getByRole('tab', { name });
  }

  async dispatch(...actions: Action[]): Promise<void> {
    await this.page.evaluate((plain) => void window.vemo.store.dispatch(plain), actions);
  }

  /** The actions of this type that were dispatched since the app last started. */
  actions(type: string): Promise<Action[]> {
    return this.page.evaluate((wanted) => window.dispatchedActions.filter((action) => action.type === wanted), type);
  }

  state<T>(name: string): Promise<T> {
    return this.page.evaluate(
      (key) => window.vemo.store.selectSnapshot((states: Record<string, T>) => states[key] as T),
      name,
    );
  }

  /** The text under a key of the phone's persistent storage. */
  async stored(key: string): Promise<string> {
    const { value } = await this.page.evaluate(
      (options) => window.Capacitor.nativePromise<{ value: string | null }>('PersistentStorage', 'get', options),
      { key },
    );
    return value ?? '';
  }

  /** Every text that is kept on the phone, by its key, but for the secure storage. */
  everythingStored(): Promise<Record<string, string>> {
    return this.page.evaluate(async () => {
      const ask = <T>(method: string, options = {}) =>
        window.Capacitor.nativePromise<T>('PersistentStorage', method, options);
      const texts = Object.fromEntries(
        [localStorage, sessionStorage].flatMap((store) => Object.entries<string>(store)),
      );
      const { keys } = await ask<{ keys: string[] }>('keys');
      for (const key of keys) texts[key] = (await ask<{ value: string }>('get', { key })).value;
      return texts;
    });
  }

  /** As a damaged or an older installation would have left it. */
  async replaceStored(key: string, value: string): Promise<void> {
    await this.page.evaluate((options) => window.Capacitor.nativePromise('PersistentStorage', 'set', options), {
      key,
      value,
    });
  }

  /** What the phone's side was told through one method of one plugin. */
  async phoneCalls<T = unknown>(plugin: string, name: string): Promise<T[]> {
    const log: readonly LogEntry[] = await this.page.evaluate(() => window.phone.log);
    return log.filter((entry) => entry.plugin === plugin && entry.name === name).map(({ data }) => data as T);
  }

  /** @param within A selector, for a test that checks many screens over the same page. */
  async expectAccessible(within?: string): Promise<void> {
    await this.page.evaluate(comeToRest);
    const tags = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];
    // Describing every element that has passed takes longer than the checks themselves.
    const axe = new AxeBuilder({ page: this.page }).options({ resultTypes: ['violations'] }).withTags(tags);
    if (within) axe.include(within);
    const { violations } = await axe.analyze();
    expect(violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' | ')}`)).toEqual([]);
  }
}

export async function goTo(app: App, url: string): Promise<void> {
  await app.dispatch({ type: '[App] open url', url });
  await app.expectPage(url);
}

/** Runs in the page. One movement can start the next, so it waits for a few frames without any. */
async function comeToRest(): Promise<void> {
  for (let stillFrames = 0; stillFrames < 5; stillFrames++) {
    const moving = document
      .getAnimations()
      .filter(({ effect, playState }) => playState === 'running' && effect?.getTiming().iterations !== Infinity);
    if (moving.length) stillFrames = 0;
    await Promise.allSettled(moving.map(({ finished }) => finished));
    await new Promise(requestAnimationFrame);
  }
}

/**
 * Runs in the page. Whoever taps into a web page whose sheet still slides in taps beside it, which people see and
 * Playwright does not notice.
 */
function keepPhoneStill(): void {
  const styles = new CSSStyleSheet();
  styles.replaceSync('vemo-phone { --entering: 0s !important }');
  document.adoptedStyleSheets.push(styles);
}

/** Runs in the page before the app does, and listens from the moment the debug console appears. */
function recordActions(): void {
  window.dispatchedActions = [];
  Object.defineProperty(window, 'vemo', {
    configurable: true,
    set(value: Window['vemo']) {
      Object.defineProperty(window, 'vemo', { value });
      value.actions$.subscribe(({ action, status }: { action: Action; status: string }) => {
        const type = (action.constructor as { type?: string }).type ?? action.type;
        if (status === 'DISPATCHED') window.dispatchedActions.push({ ...action, type });
      });
    },
  });
}
