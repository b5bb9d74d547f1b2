import { IosAutoScrollService } from './ios-auto-scroll.service';

/** On a screen of 800 px with a keyboard of 300 px, the field ends at `bottom`. Any footer is 60 px high. */
function focusField(layout: string, bottom: number) {
  document.body.innerHTML = layout.replace('FIELD', '<label><input /></label>');
  const scrolled = vi.fn(() => Promise.resolve());
  Object.assign(document.querySelector('ion-content') ?? {}, { scrollByPoint: scrolled });
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(60);
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return new DOMRect(0, 0, 390, this === document.body ? 800 : bottom);
  });
  document.querySelector('input')?.focus();
  const autoScroll = new IosAutoScrollService();
  return { autoScroll, scrolled, moved: autoScroll.iosAutoScroll(300) };
}

afterEach(() => document.body.replaceChildren());

it.each([
  ['<main><div>FIELD</div></main>', 700, []],
  ['<main><ion-content>FIELD</ion-content></main>', 500, []],
  ['<main><ion-content>FIELD</ion-content></main>', 530, [[0, 30, 200]]],
  ['<main><ion-content>FIELD</ion-content><p></p><ion-footer></ion-footer></main>', 530, [[0, 90, 200]]],
])('in %s, a field that ends at %i scrolls by %j', (layout, bottom, scrolls) => {
  const { scrolled, moved } = focusField(layout, bottom);
  expect([scrolled.mock.calls, moved]).toEqual([scrolls, null]);
});

it('moves a popover up, and back again', () => {
  const { autoScroll, moved } = focusField('<ion-popover>FIELD</ion-popover>', 530);
  expect(moved?.style.transform).toBe('translateY(-38px)');
  autoScroll.unshifDomElementForKeyboard(moved);
  expect(moved?.style.transform).toBe('');
});
