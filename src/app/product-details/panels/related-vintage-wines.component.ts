/*
 * Puts a text button on the page that opens a dialog with one button per related vintage. A click
 * reads the input, turns its entries into dialog buttons and dispatches them in one action;
 * nothing is kept between clicks. Choosing a year runs that button's handler, which dispatches the
 * navigation to the product page of that vintage.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import type { RelatedVintageWine } from '@app/product/product-facts.model';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

/** The link to the other years of a wine. */
@Component({
  selector: 'app-related-vintage-wines',
  template: `
    <button type="button" aria-haspopup="dialog" (click)="showPopupVintage()">
      {{ 'app.product.details.page.related.vintage.html.text' | translate }}
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    button {
      @include text-button;

      & {
        display: block;
        min-height: 36px;
      }
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedVintageWinesComponent {
  private readonly store = inject(Store);
  private readonly text = injectText();

  readonly relatedWinesVintage = input.required<RelatedVintageWine[]>();

  protected showPopupVintage(): void {
    const outOfStock = this.text('product.temporaryNotAvailable.out_of_stock');
    // A vintage 2019 in stock reads "2019"; one out of stock gets a colon and the translated
    // notice after the year. Both keep a working handler, since availability changes only the
    // label.
    const vintages = this.relatedWinesVintage().map(({ code, vintage, available }) => ({
      text: available ? `${vintage}` : `${vintage}: ${outOfStock}`,
      handler: () => this.openVintage(code),
    }));
    this.store.dispatch(
      new DisplayDialog({
        cssClass: 'vintage-dialog',
        title: 'app.product.details.page.related.vintage.title.popup',
        message: 'app.product.details.page.related.vintage.subtitle.popup',
        buttons: [...vintages, { text: 'popup.close', role: 'cancel' }],
      }),
    );
  }

  private openVintage(code: string): void {
    // The code is encoded because it fills one segment of the path: "12/3" becomes "12%2F3"
    // instead of splitting into two.
    const route = { url: `/product/details/${encodeURIComponent(code)}`, routeType: RouteType.DetailPage };
    this.store.dispatch(new NavigateToPage({ route }));
  }
}
