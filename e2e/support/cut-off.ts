import type { Locator } from '@playwright/test';

/** The texts and controls of a page or an overlay that nobody can see whole, however he scrolls. */
export const findCutOff = (part: Locator): Promise<string[]> => part.evaluate(findInPage);

/** Runs in the page. */
function findInPage(root: Element): string[] {
  const NOT_SEEN = '.visually-hidden, [inert], [aria-hidden=true], style, script';
  /** The search field's invitation may end in an ellipsis, and the button beside a row waits for a swipe. */
  const MAY_BE_CUT = 'app-search-bar .text, app-swipe-row .delete';

  const frameOf = (element: Element) => {
    const parent = element.assignedSlot ?? element.parentNode;
    return parent instanceof ShadowRoot ? parent.host : parent instanceof Element ? parent : null;
  };

  /** Whether something around the box hides a part of it, and cannot be scrolled. */
  function isCut(box: DOMRect, element: Element): boolean {
    let [mayScrollX, mayScrollY] = [false, false];
    for (let frame: Element | null = element; frame && frame !== document.documentElement; frame = frameOf(frame)) {
      const { overflowX, overflowY, webkitLineClamp } = getComputedStyle(frame);
      const edge = frame.getBoundingClientRect();
      mayScrollX ||= /auto|scroll/.test(overflowX);
      // A teaser that ends in an ellipsis after some lines stands whole on the page behind it.
      mayScrollY ||= /auto|scroll/.test(overflowY) || webkitLineClamp !== 'none';
      const hidesX = !mayScrollX && /hidden|clip/.test(overflowX);
      const hidesY = !mayScrollY && /hidden|clip/.test(overflowY);
      if (hidesX && (box.left < edge.left - 2 || box.right > edge.right + 2)) return true;
      // The line box of a text is higher than its letters.
      if (hidesY && (box.top < edge.top - 5 || box.bottom > edge.bottom + 5)) return true;
    }
    return !mayScrollX && (box.left < -1 || box.right > innerWidth + 1);
  }

  const isSeen = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true, opacityProperty: true }) &&
    !element.closest(`${NOT_SEEN}, ${MAY_BE_CUT}`);

  const cut = new Set<Element>();
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (texts.nextNode()) {
    const element = texts.currentNode.parentElement;
    if (!element || element.matches('textarea') || !texts.currentNode.nodeValue?.trim() || !isSeen(element)) continue;
    range.selectNodeContents(texts.currentNode);
    if (isCut(range.getBoundingClientRect(), element)) cut.add(element);
  }
  for (const control of root.querySelectorAll('button, input, textarea, ion-button')) {
    const frame = frameOf(control);
    if (frame && isSeen(control) && isCut(control.getBoundingClientRect(), frame)) cut.add(control);
  }
  return [...cut].map(({ outerHTML }) => outerHTML.slice(0, 300));
}
