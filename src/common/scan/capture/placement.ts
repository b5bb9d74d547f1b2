import type { ScannerConfiguration } from '../scan.model';

const OUT_OF_SIGHT = '.ion-page-hidden, .overlay-hidden';

/** Pages further down a stack are still in the document, and modals come after all of them. */
const topmost = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => !element.closest(OUT_OF_SIGHT)).at(-1);

/**
 * The view becomes part of the page on top rather than of the body. That keeps it below dialogs and toasts, and
 * within reach of keyboard and screen reader when that page is a modal.
 */
export function place(view: HTMLElement, { rect: { origin, size }, experimental }: ScannerConfiguration): void {
  const slot = experimental ? topmost('#data-capture-view') : undefined;
  const parent = slot ?? topmost('.ion-page');
  if (!parent) throw new Error('HTMLElement not found');

  const { left, top } = restingPlaceOf(parent);
  view.style.cssText = slot
    ? 'position: relative; width: 100%; height: 100%'
    : `position: absolute; left: ${origin.x - left}px; top: ${origin.y - top}px; width: ${size.width}px; height: ${size.height}px`;
  if (view.parentElement !== parent) parent.append(view);
}

/** Unlike its bounding box, this holds while a page is still sliding in. */
function restingPlaceOf(element: Element | null): { left: number; top: number } {
  if (!(element instanceof HTMLElement)) return { left: 0, top: 0 };
  const { left, top } = restingPlaceOf(element.offsetParent);
  return { left: left + element.offsetLeft, top: top + element.offsetTop };
}
