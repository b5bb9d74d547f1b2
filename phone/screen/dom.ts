/** Builds an element. Texts become text nodes, so nothing the app or a page says can turn into markup. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]> = {},
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const built = Object.assign(document.createElement(tag), properties);
  built.append(...children);
  return built;
}

export const box = (className: string, ...children: (Node | string)[]) => element('div', { className }, ...children);

export const button = (title: string, onclick: () => void, className = 'pill') =>
  element('button', { type: 'button', className, onclick }, title);

/** @param svg One of the phone's own files. */
export const picture = (className: string, svg: string) =>
  element('span', { className, ariaHidden: 'true', innerHTML: svg });

/** Lettering that is part of a drawing: the style sheet paints it, so nobody reads it out or finds it as text. */
export function lettering(className: string, text: string) {
  const drawn = element('span', { className: `lettering ${className}`, ariaHidden: 'true' });
  drawn.dataset['text'] = text;
  return drawn;
}

/** For `onmousedown`: like the glass of a real phone, the element leaves the focus where it is. */
export const keepFocus = (event: Event) => event.preventDefault();

/** The element that really has the focus, however deep in shadow roots. */
export function focusedElement(root: DocumentOrShadowRoot = document): Element | null {
  const focused = root.activeElement;
  return focused?.shadowRoot?.activeElement ? focusedElement(focused.shadowRoot) : focused;
}
