import { TestBed } from '@angular/core/testing';
import { AccessibilityService } from './accessibility.service';

it('starts a new page at its back button, unless someone has already moved on there', () => {
  document.body.innerHTML = `
    <div class="ion-page"><input id="former-page" /></div>
    <div class="ion-page"><button id="back-button"></button><button id="new-page"></button></div>`;
  const focusedAfter = (id: string) => {
    document.getElementById(id)?.focus();
    TestBed.inject(AccessibilityService).jumpToTop();
    return document.activeElement?.id;
  };
  expect(focusedAfter('former-page')).toBe('back-button');
  expect(focusedAfter('new-page')).toBe('new-page');
});
