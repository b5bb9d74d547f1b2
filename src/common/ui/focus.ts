const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex], ion-button';

/** Onto the page itself, from where the Tab key reaches its first control. Leaves a focus alone that is inside. */
export function moveFocusInto(page: HTMLElement): void {
  if (page.contains(document.activeElement)) return;
  page.tabIndex = -1;
  page.style.outline = 'none';
  page.focus({ preventScroll: true });
}

/** What the Tab key reaches within an element, in order. */
export function tabStopsIn(element: HTMLElement): HTMLElement[] {
  return [...element.querySelectorAll<HTMLElement>(FOCUSABLE)]
    .map((control) => control.shadowRoot?.querySelector<HTMLElement>('.button-native') ?? control)
    .filter((control) => control.tabIndex >= 0 && !control.matches(':disabled') && control.getClientRects().length);
}
