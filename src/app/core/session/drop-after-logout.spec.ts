import { TestBed } from '@angular/core/testing';
import { SessionEnded } from '@app/auth/auth.actions';
import { GetFavoriteLocations } from '@app/locations/locations.actions';
import { startApp } from '@testing/app';
import { injectDropAfterLogout } from './drop-after-logout';

it('drops what was to follow a dispatch whose request the end of the session has cancelled', async () => {
  const app = await startApp();
  app.finishColdStart();
  const goOn = vi.fn();
  const dropAfterLogout = TestBed.runInInjectionContext(injectDropAfterLogout);
  app.store.dispatch(new GetFavoriteLocations()).pipe(dropAfterLogout).subscribe(goOn);
  const request = app.request('/favorites');

  app.store.dispatch(new SessionEnded());
  expect(request.cancelled).toBe(true);
  expect(goOn).not.toHaveBeenCalled();
});
