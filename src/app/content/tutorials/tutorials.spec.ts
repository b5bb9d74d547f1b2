import { TestBed } from '@angular/core/testing';
import { TutorialDataToken } from '@app/shared/tutorial/tutorial-data.token';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import { PreferencesSelectors } from '@app/shell/preferences/preferences.selectors';
import { ModalController } from '@common/ui/ionic';
import { startApp } from '@testing/app';

it('neither opens nor counts as seen without its slides, and says so only to somebody who asked for it', async () => {
  const app = await startApp([{ provide: TutorialDataToken, useValue: () => Promise.reject(new Error('offline')) }]);
  const modals = vi.spyOn(ModalController.prototype, 'create');
  const tutorials = TestBed.inject(TutorialService);

  await tutorials.openOnFirstVisit('myList', '/lists/tutorials/');
  expect(app.store.selectSnapshot(PreferencesSelectors.dismissedTutorials)).toEqual([]);
  expect(app.toasts()).toEqual([]);

  await tutorials.open('myList', '/tutorial-myList');
  expect(app.toasts()).toHaveLength(1);
  expect(modals).not.toHaveBeenCalled();
});
