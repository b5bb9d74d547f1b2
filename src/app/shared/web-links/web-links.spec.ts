import { ChangeDetectionStrategy, Component } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { OpenUrl } from '@app/shell/app/app.actions';
import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { WebLinksDirective } from './web-links.directive';

@Component({
  template: '<a href="/de/agb.html">AGB</a>',
  hostDirectives: [WebLinksDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {}

it('opens an address without a host on the web site, and not on the phone that runs the app', async () => {
  const opened = (await startApp()).watch(OpenUrl);
  const { all } = render(Host);
  const phone = Object.assign(document.createElement('base'), { href: 'https://phone.example/' });
  document.head.append(phone);
  all('a')[0]?.click();
  phone.remove();
  expect(opened).toEqual([new OpenUrl(`${URLS.HOST}/de/agb.html`)]);
});
