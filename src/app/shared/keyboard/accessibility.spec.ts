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

it('draws the focus ring only for whoever has used Tab, and not yet a finger since', () => {
  document.body.innerHTML = '<div class="ion-page"><button id="back-button"></button></div>';
  const service = TestBed.inject(AccessibilityService);
  const focus = vi.spyOn(HTMLElement.prototype, 'focus');
  const hasRingAfter = (event: Event) => {
    document.dispatchEvent(event);
    (document.activeElement as HTMLElement).blur();
    service.jumpToTop();
    return (focus.mock.lastCall?.[0] as { focusVisible: boolean }).focusVisible;
  };
  expect(hasRingAfter(new KeyboardEvent('keydown', { key: 'Enter' }))).toBe(false);
  expect(hasRingAfter(new KeyboardEvent('keydown', { key: 'Tab' }))).toBe(true);
  expect(hasRingAfter(new KeyboardEvent('keydown', { key: 'Enter' }))).toBe(true);
  expect(hasRingAfter(new Event('pointerdown'))).toBe(false);
});
