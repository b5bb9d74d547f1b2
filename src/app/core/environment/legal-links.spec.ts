import { TestBed } from '@angular/core/testing';
import { startApp } from '@testing/app';
import { SetSentryBreadcrumb } from '../notifications/notifications.actions';
import { LegalLinksService } from './legal-links.service';

it('gives a whole address for each language, and a note for the developers where there is none', async () => {
  const notes = (await startApp()).watch(SetSentryBreadcrumb);
  const links = TestBed.inject(LegalLinksService);
  expect(links.getUrlForLanguage('VEMO_AGB', 'fr')).toBe(`${location.origin}/fr/cgv.mobile.html`);
  expect(links.getUrlForLanguage('DATA_PRIVACY', 'rm')).toBeNull();
  expect(notes.map(({ payload }) => payload.message)).toEqual([expect.stringContaining('DATA_PRIVACY_RM')]);
});
