import type { Page } from '@playwright/test';

export interface Control {
  name: string;
  x: number;
  y: number;
  isField: boolean;
}

/** Numbers from 0 to 1 that are the same in every run with this seed. */
export function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** Everything that a finger could reach now, in the app, in the phone's dialogs and on the web pages in its browser. */
export const controlsInReach = (page: Page): Promise<Control[]> => page.evaluate(findControls);

/** Runs in the page. */
function findControls(): Control[] {
  const TAPPABLE =
    'button, a[href], input, textarea, select, summary, [role=checkbox], [role=radio], [role=switch], [role=tab]';
  const controls: Control[] = [];

  /** What a tap would hit: perhaps a page or a dialog that covers the control. */
  const hitAt = (x: number, y: number, root: DocumentOrShadowRoot): Element | null => {
    const hit = root.elementFromPoint(x, y);
    return (hit?.shadowRoot && hit.shadowRoot !== root && hitAt(x, y, hit.shadowRoot)) || hit;
  };
  const isWithin = (part: Node | null, control: Element): boolean => {
    for (let node = part; node; node = parentOf(node)) if (node === control) return true;
    return false;
  };
  const parentOf = (node: Node) =>
    (node instanceof Element && node.assignedSlot) || node.parentNode || (node as ShadowRoot).host || null;

  const visit = (root: Document | ShadowRoot, left: number, top: number) => {
    for (const element of root.querySelectorAll('*')) {
      if (element.shadowRoot) visit(element.shadowRoot, left, top);
      const box = element.getBoundingClientRect();
      if (element instanceof HTMLIFrameElement && element.contentDocument && element.checkVisibility()) {
        visit(element.contentDocument, left + box.x, top + box.y);
      }
      if (!element.matches(TAPPABLE) || element.matches(':disabled') || !box.width) continue;
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      const hit = hitAt(x, y, element.ownerDocument);
      // The text of an Ionic button belongs to the element around the real button.
      const host = root instanceof ShadowRoot ? root.host : undefined;
      if (hit !== host && !isWithin(hit, element) && !hit?.closest('label')?.contains(element)) continue;
      const isField = element.matches('textarea, input:not([type=checkbox], [type=radio], [type=range])');
      const name = element.getAttribute('aria-label') || element.textContent || host?.textContent || element.tagName;
      controls.push({
        name: name.trim().replace(/\s+/g, ' ').slice(0, 60),
        x: left + x,
        y: top + y,
        isField,
      });
    }
  };
  visit(document, 0, 0);
  return controls;
}
