import { Directive, inject } from '@angular/core';
import { OpenUrl } from '@app/shell/app/app.actions';
import { Store } from '@ngxs/store';

/** Opens the web links within its element in the in-app browser. Left to the web view, they would replace the app. */
@Directive({ selector: '[appWebLinks]', host: { '(click)': 'follow($event)' } })
export class WebLinksDirective {
  private readonly store = inject(Store);

  protected follow(click: Event): void {
    const link = (click.target as Element).closest('a');
    if (!link?.protocol.startsWith('http')) return;
    click.preventDefault();
    this.store.dispatch(new OpenUrl(link.href));
  }
}
