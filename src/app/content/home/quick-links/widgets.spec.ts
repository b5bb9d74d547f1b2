import { LoginType } from '@app/auth/auth.model';
import { LoginComplete } from '@common/auth/common-auth.actions';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { defaultWidgetItems } from './default-widgets';
import { mergedWithDefaults, withActiveMoved } from './widget-rules';
import { InitLoginLogoutWidgets, UpdateWidgets } from './widgets.actions';
import type { WidgetItem } from './widgets.model';
import { WIDGET, WidgetsSelectors } from './widgets.selectors';

const link = (name: string, changes: Partial<WidgetItem> = {}) =>
  ({ ...defaultWidgetItems.find(({ trackingName }) => trackingName === name), ...changes }) as WidgetItem;
const names = (items: WidgetItem[]) => items.map(({ trackingName }) => trackingName);
const without = (name: string) => defaultWidgetItems.filter(({ trackingName }) => trackingName !== name);

describe('merging stored quick links', () => {
  it.each([
    ['Mein Vemo', 0],
    ['Filialen', 5],
    ['Sammelpässe', 9],
  ])('puts the new link "%s" in place %i', (name, place) => {
    expect(names(mergedWithDefaults(without(name).reverse())).indexOf(name)).toBe(place);
  });

  it('drops links that no longer exist, and doubles', () => {
    const stored = [link('Bons', { labelKey: 'app.gone' }), link('Bons'), ...defaultWidgetItems];
    expect(names(mergedWithDefaults(stored)).sort()).toEqual(names(defaultWidgetItems).sort());
  });

  it('keeps the choice and the looks, and renews where a link leads and who may see it', () => {
    const kept = { active: false, icon: 'old.svg', longLabelKey: 'old' };
    const outdated = { url: 'old', relativePath: false, displayConditionsLogout: false, trackingName: 'old' };
    expect(mergedWithDefaults([link('Bons', { ...kept, ...outdated })])).toContainEqual(link('Bons', kept));
  });
});

it('counts only the active links when one is moved', () => {
  const items = [link('Bons'), link('Sammelpässe'), link('Filialen'), link('Einkaufszettel')];
  expect(names(withActiveMoved(items, 0, 1))).toEqual(['Filialen', 'Sammelpässe', 'Bons', 'Einkaufszettel']);
});

describe('the quick links on the home page', () => {
  const shown = (app: TestApp) => names(app.store.selectSnapshot(WidgetsSelectors.onHomePage));
  const store = (items: WidgetItem[]) => bridge.stored.set('STATE_widget', JSON.stringify({ items }));
  const only = (...chosen: string[]) =>
    defaultWidgetItems.map((item) => ({ ...item, active: chosen.includes(item.trackingName) }));

  async function enterHome(app: TestApp): Promise<void> {
    app.store.dispatch(new InitLoginLogoutWidgets({ enableActionCaching: true }));
    await elapse();
  }

  it('lack the orders from the first frame on, until somebody signs in', async () => {
    const app = await startApp();
    expect(shown(app)).toEqual(['Mein Vemo', 'Filialen', 'Bons', 'Einkaufszettel', 'Zelvo / Karten']);
    app.store.dispatch(new LoginComplete(false, LoginType.Shop));
    await elapse();
    expect(shown(app)).toContain('Meine Einkäufe');
  });

  it('keep a choice that was saved just before a sign-in', async () => {
    store(only('Filialen'));
    const app = await startApp();
    await enterHome(app);
    app.store.dispatch(new UpdateWidgets(only('Bons')));
    app.store.dispatch(new LoginComplete(false, LoginType.Shop));
    await enterHome(app);
    expect(shown(app)).toEqual(['Bons']);
  });

  it('stay the same list when only the session is renewed, and with it the choice in the open settings', async () => {
    const app = await startApp();
    const linksAfterLogin = async (isRenewal: boolean) => {
      app.store.dispatch(new LoginComplete(isRenewal, LoginType.Shop));
      await elapse();
      return app.store.selectSnapshot(WidgetsSelectors.widgets);
    };
    const links = await linksAfterLogin(false);
    expect(await linksAfterLogin(true)).toBe(links);
  });

  it('come from storage when memory holds none', async () => {
    store(only('Filialen', 'Meine Listen'));
    const app = await startApp();
    app.patchState(WIDGET, { items: null });
    await enterHome(app);
    expect(shown(app)).toEqual(['Filialen']);
  });
});
