import { Directive, inject } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { OpenUrl } from '@app/shell/app/app.actions';
import { Store } from '@ngxs/store';

const isLink = (target: EventTarget) => target instanceof HTMLAnchorElement || target instanceof HTMLAreaElement;

/**
 * Opens web links in the in-app browser; left to the web view, they would replace the app. It sits on the root
 * component, so it serves every page, dialog and toast.
 */
@Directive({ selector: '[appWebLinks]', host: { '(click)': 'follow($event)' } })
export class WebLinksDirective {
  private readonly store = inject(Store);

  protected follow(click: Event): void {
    // By the event's path, which also leads into the shadow tree of a toast.
    const link = click.composedPath().find(isLink);
    const href = link?.getAttribute('href');
    if (click.defaultPrevented || !href || !URL.canParse(href, URLS.HOST)) return;

    // In the server's texts, an address without a host belongs to the web site, not to the app.
    const address = new URL(href, URLS.HOST);
    if (!address.protocol.startsWith('http')) return;
    click.preventDefault();
    this.store.dispatch(new OpenUrl(address.href));
  }
}
