import { ignore } from '@common/utils/ignore';
import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { IabLoad } from '../in-app-browser/in-app-browser.actions';
import { NavigateToPage } from '../navigation/navigation.actions';
import { UpdateOfflineItem } from '../offline/offline.actions';
import { MarkTutorialDismissed } from '../preferences/preferences.actions';
import { appReload } from './app-reload';
import { AppResetToDefaults, OpenUrl } from './app.actions';

it.each([
  ['https://shop.example/a', IabLoad],
  ['Https://shop.example/a', IabLoad],
  ['tabs/lists?segment=orders', NavigateToPage],
])('opens %s where it belongs', async (url, way) => {
  const app = await startApp();
  const actions = app.watch(IabLoad, NavigateToPage);
  app.store.dispatch(new OpenUrl(url));
  expect(actions).toEqual([expect.any(way)]);
});

describe('a reset to defaults', () => {
  async function resetAmidChanges() {
    const app = await startApp();
    const reload = vi.spyOn(appReload, 'reload').mockImplementation(ignore);
    app.store.dispatch([new MarkTutorialDismissed('dc'), new MarkTutorialDismissed('dc')]);
    await elapse(2500);
    app.store.dispatch([new UpdateOfflineItem({ name: 'before', payload: 1 }), new AppResetToDefaults()]);
    await elapse(100);
    app.store.dispatch(new UpdateOfflineItem({ name: 'after', payload: 2 }));
    await elapse(900);
    return { app, reload };
  }

  it('lets no old state come back', async () => {
    const { app, reload } = await resetAmidChanges();
    expect([bridge.stored.size, app.toasts().length, reload.mock.calls.length]).toEqual([0, 1, 1]);
  });

  it('goes on storing when the storage cannot be cleared', async () => {
    bridge.fail('PersistentStorage.clear');
    const { app, reload } = await resetAmidChanges();
    expect([app.toasts(), reload.mock.calls]).toEqual([[], []]);
    expect(bridge.stored.get('STATE_preferences')).toContain('"dismissedTutorials":["dc"]');
    expect(bridge.stored.get('STATE_offline')).toContain('after');
  });
});
