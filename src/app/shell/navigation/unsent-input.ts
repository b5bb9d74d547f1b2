const ENTERING = ['input', 'ionChange', 'ionReorderEnd', 'click'];

/** Steppers and stars are made of buttons. */
const VALUE_BUTTONS = '[role=group][aria-busy] button, [aria-pressed]';

const filledIn = new WeakSet<Element>();

/** Remembers the modals in which a person has entered anything, whether that has been sent since or not. */
export function followInput(): void {
  for (const type of ENTERING) {
    document.addEventListener(type, ({ target }) => {
      if (!(target instanceof Element) || (type === 'click' && !target.closest(VALUE_BUTTONS))) return;
      const modal = target.closest('ion-modal');
      if (modal) filledIn.add(modal);
    });
  }
}

export const mayHoldInput = (modal: Element) => filledIn.has(modal);
