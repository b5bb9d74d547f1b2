import { render } from '@testing/render';
import { MarkupComponent } from './markup.component';

it('keeps the formatting of a text, and nothing that could cover the page', async () => {
  const { all, set } = render(MarkupComponent, { text: '<b>Neu</b> <dialog open>im Regal</dialog>' });
  expect(all('span').map(({ textContent }) => textContent)).toEqual(['Neu im Regal']);
  await vi.dynamicImportSettled();
  set();
  expect(all('span').map(({ innerHTML }) => innerHTML)).toEqual(['<b>Neu</b> im Regal']);
});
