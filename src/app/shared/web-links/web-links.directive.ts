import { Directive, inject } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { OpenUrl } from '@app/shell/app/app.actions';
import { Store } from '@ngxs/store';

const isLink = (target: EventTarget) => target instanceof HTMLAnchorElement || target instanceof HTMLAreaElement;

/** Phone numbers and the like open other apps. The web view shows these itself, in place of the app. */
const REPLACES_THE_APP = /^(about|blob|data|file):/;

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
    // An empty address would load the app anew.
    if (click.defaultPrevented || typeof href !== 'string' || !URL.canParse(href, URLS.HOST)) return;

    // In the server's texts, an address without a host belongs to the web site, not to the app.
    const address = new URL(href, URLS.HOST);
    const isWebPage = address.protocol.startsWith('http');
    if (isWebPage || REPLACES_THE_APP.test(address.protocol)) click.preventDefault();
    if (isWebPage) this.store.dispatch(new OpenUrl(address.href));
  }
}
