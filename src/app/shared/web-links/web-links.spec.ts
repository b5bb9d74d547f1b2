import { ChangeDetectionStrategy, Component } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { OpenUrl } from '@app/shell/app/app.actions';
import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { WebLinksDirective } from './web-links.directive';

@Component({
  template: `
    <a href="/de/agb.html">AGB</a>
    <a href="https://elsewhere.example/a.pdf" download="a.pdf">PDF</a>
    <a href="">Empty</a>
    <a href="about:blank">Blank</a>
    <a href="tel:0800123456">Phone</a>
    <map name="picture"><area href="https://elsewhere.example/" alt="Area" /></map>
  `,
  hostDirectives: [WebLinksDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {}

it.each([
  ['a[download]', true, 1],
  ['area', true, 1],
  ['[href=""]', true, 1],
  ['[href^=about]', true, 0],
  ['[href^=tel]', false, 0],
])('leaves to the web view only what opens another app: %s', async (link, isHeldBack, pages) => {
  const opened = (await startApp()).watch(OpenUrl);
  const click = new MouseEvent('click', { bubbles: true, cancelable: true });
  render(Host).all(link)[0]?.dispatchEvent(click);
  expect(click.defaultPrevented).toBe(isHeldBack);
  expect(opened).toHaveLength(pages);
});

it('opens an address without a host on the web site, and not on the phone that runs the app', async () => {
  const opened = (await startApp()).watch(OpenUrl);
  const { all } = render(Host);
  const phone = Object.assign(document.createElement('base'), { href: 'https://phone.example/' });
  document.head.append(phone);
  all('a')[0]?.click();
  phone.remove();
  expect(opened).toEqual([new OpenUrl(`${URLS.HOST}/de/agb.html`)]);
});
