import { element, focusedElement } from './dom';
import { host, screen } from './screen';

const stack: Layer[] = [];

/**
 * A part of the system that lies over the app and takes all input. It is no modal `<dialog>`, because that would also
 * lock the system's bars, and the back button has to work everywhere.
 */
export class Layer {
  readonly element: HTMLElement;
  private focusBefore: Element | null = null;

  /** @param dismiss What Escape and the back button do. */
  constructor(
    properties: Partial<HTMLDivElement>,
    content: Node[],
    readonly dismiss?: () => void,
  ) {
    this.element = element('div', { role: 'dialog', tabIndex: -1, hidden: true, ...properties }, ...content);
    this.element.classList.add('layer');
  }

  get shown() {
    return stack.includes(this);
  }

  show() {
    if (this.shown) return;
    this.focusBefore = focusedElement();
    if (!this.element.parentNode) screen.append(this.element);
    this.element.hidden = false;
    stack.push(this);
    lockAllButTop();
    this.element.focus({ preventScroll: true });
  }

  /** Keeps the element in the page, where a frame inside it goes on running. */
  hide() {
    if (!this.shown) return;
    const index = stack.indexOf(this);
    const above = stack[index + 1];
    stack.splice(index, 1);
    this.element.hidden = true;
    lockAllButTop();
    if (above) above.focusBefore = this.focusBefore;
    else if (this.focusBefore instanceof HTMLElement) this.focusBefore.focus({ preventScroll: true });
  }

  remove() {
    this.hide();
    this.element.remove();
  }
}

function lockAllButTop() {
  const top = stack.at(-1);
  for (const part of document.body.children) if (part !== host) part.toggleAttribute('inert', !!top);
  stack.forEach(({ element }, depth) => {
    element.inert = element !== top?.element;
    element.style.setProperty('--depth', String(depth));
  });
}

/** @returns Whether there was a layer to take the key. */
export function dismissLayer(): boolean {
  const top = stack.at(-1);
  top?.dismiss?.();
  return !!top;
}

// Caught on the way down: the app would close one of its own dialogs with the same key.
addEventListener('keydown', (event) => event.key === 'Escape' && dismissLayer() && event.stopPropagation(), true);
