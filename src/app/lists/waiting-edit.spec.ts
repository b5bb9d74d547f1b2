import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SessionEnded } from '@app/auth/auth.actions';
import { elapse, startApp } from '@testing/app';
import { WaitingEdit } from './waiting-edit';

async function startEdit() {
  const app = await startApp();
  const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const store = { saved: [] as [string, boolean][], isBlocked: false };
  const edit = runInInjectionContext(
    page,
    () =>
      new WaitingEdit<string>({
        delayMs: 800,
        isComplete: (text) => text !== '',
        isBlocked: () => store.isBlocked,
        save: (text, isCutShort) => store.saved.push([text, isCutShort]),
      }),
  );
  return { app, page, store, edit };
}

it('saves the last value once after a pause, and then gives way to the stored one', async () => {
  const { store, edit } = await startEdit();
  edit.change('m');
  await elapse(799);
  edit.change('milk');
  await elapse(5000);
  expect(store.saved).toEqual([['milk', false]]);
  expect(edit.value()).toBeUndefined();
});

it('saves at once when the app pauses', async () => {
  const { app, store, edit } = await startEdit();
  edit.change('milk');
  await app.pauseFor(0);
  expect(store.saved).toEqual([['milk', true]]);
});

it('keeps an emptied field empty, and saves nothing for it', async () => {
  const { page, store, edit } = await startEdit();
  edit.change('milk');
  edit.change('');
  await elapse(5000);
  expect(edit.value()).toBe('');
  page.destroy();
  expect(store.saved).toEqual([]);
});

it.each([
  ['is saved once it can be, also after the page has gone', [], [['milk', true]]],
  ['never reaches the next customer', [new SessionEnded()], []],
])('a blocked edit %s', async (_, meanwhile, saved) => {
  const { app, page, store, edit } = await startEdit();
  store.isBlocked = true;
  edit.change('milk');
  page.destroy();
  await elapse(5000);
  expect(store.saved).toEqual([]);

  meanwhile.forEach((action) => app.store.dispatch(action));
  store.isBlocked = false;
  await elapse(5000);
  expect(store.saved).toEqual(saved);
});
