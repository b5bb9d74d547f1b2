/*
 * Lists the facts of a wine as label and value pairs, leaving out those without a value. The rows
 * are computed from the product input and follow it when it changes. Each row carries a kind that
 * tells the template how to draw it: as plain text, as markup or as a button that opens a PDF.
 * That button shows the loading spinner for as long as the document is being opened.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import type { Product } from '@app/product/product.model';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { DismissLoadingSpinner, DisplayLoadingSpinner } from '@app/shell/app/app.actions';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { injectOpenPdf } from './open-pdf';

/**
 * The label is a translation key and also the tracking key of the template's loop, so it must be
 * unique among the rows. Without a kind the value is shown as plain text; for 'pdf' it is the
 * address to open.
 */
interface Row {
  label: string;
  value?: string | number;
  kind?: 'pdf' | 'markup';
}

/**
 * A missing value, or 0, gives undefined instead of a lone unit, and the row is then filtered out.
 * 13.5 with '%' gives "13.5%".
 */
const withUnit = (value: number | string | undefined, unit: string) => (value ? `${value}${unit}` : undefined);

/**
 * A document takes precedence over the list of allergens. Its path is appended to the API host.
 * Otherwise each containment becomes a line such as "contains: sulphites", joined by line breaks,
 * which is why the row is markup. Without a list the value stays undefined and the row disappears.
 */
function allergyRow({ allergensInformationURL, allergens }: Product): Row {
  const label = 'app.products.details.winePortrait.allergy';
  if (allergensInformationURL) return { label, kind: 'pdf', value: ENVIRONMENT.API.HOST + allergensInformationURL };
  const lines = allergens?.allergenContainments?.map(({ containment, allergen }) => `${containment}: ${allergen}`);
  return { label, kind: 'markup', value: lines?.join('<br/>') };
}

/** The facts of a wine as a table. */
@Component({
  selector: 'app-pd-exp-wineprofile',
  template: `
    <dl>
      @for (row of rows(); track row.label) {
        <div>
          <dt>{{ row.label | translate }}</dt>
          @switch (row.kind) {
            @case ('pdf') {
              <dd><button type="button" (click)="showAllergyPdf('' + row.value)">PDF</button></dd>
            }
            @case ('markup') {
              <dd [innerHTML]="'' + row.value | safeHtml"></dd>
            }
            @default {
              <dd>{{ row.value }}</dd>
            }
          }
        </div>
      }
    </dl>
  `,
  styles: `
    @use 'mixins' as *;
    @use './panel' as *;

    :host {
      @include panel;
    }

    dl {
      margin: 0;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--vemo-space-4);
      padding-block: var(--vemo-space-2);

      + div {
        border-top: 1px solid var(--vemo-line);
      }
    }

    dt {
      font-weight: 750;
    }

    dd {
      flex: 1 1 6rem;
      margin: 0;
      text-align: end;
      user-select: text;
    }

    button {
      @include plain-button;
      @include touch-margin;
      color: var(--vemo-orange-ink);
      font-weight: 700;
    }
  `,
  imports: [SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpWineprofileComponent {
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly openPdf = injectOpenPdf();

  readonly product = input.required<Product>();

  protected readonly rows = computed(() => {
    const wine = this.product();
    // From 2024 until 2030 gives "2024-2030". If only one of the years is known, filter drops the
    // other and no stray hyphen remains.
    const dateOfConsumption = [wine.enjoyFrom, wine.enjoyUntil].filter(Boolean).join('-');
    // An undefined flag would read as "no" here, so the row below uses this text only when the
    // flag is defined. A flag of false thus still shows its row.
    const unmixedWine = this.text(wine.unmixed ? 'app.general.yes' : 'app.general.no');
    const rows: Row[] = [
      { label: 'app.products.details.winePortrait.year', value: wine.yearOfVintage },
      { label: 'app.products.details.winePortrait.consumption', value: dateOfConsumption },
      { label: 'app.products.details.winePortrait.country', value: wine.wineOriginCountry },
      { label: 'app.products.details.winePortrait.region', value: wine.wineOrigin },
      { label: 'app.products.details.winePortrait.producer', value: wine.wineMaker },
      { label: 'app.products.details.winePortrait.grapesType', value: wine.grapesText },
      { label: 'app.products.details.winePortrait.matching', value: wine.goesWithText },
      { label: 'app.products.details.winePortrait.alcohol', value: withUnit(wine.alcohol, '%') },
      { label: 'app.products.details.winePortrait.temperature', value: withUnit(wine.servingTemperature, '°C') },
      { label: 'app.products.details.winePortrait.unmixed', value: wine.unmixed === undefined ? '' : unmixedWine },
      allergyRow(wine),
      { label: 'app.products.details.winePortrait.aging', value: wine.wineAgeing },
      { label: 'product.wine.originalContainer', value: wine.originalContainer },
      { label: 'app.products.details.winePortrait.locktype', value: wine.typeOfSeal },
      { label: 'app.products.articleCode', value: wine.code },
    ];
    // Runs on finished values, so every builder above can signal "nothing to show" with a falsy
    // value. The order of the array is the order on the screen.
    return rows.filter(({ value }) => value);
  });

  /**
   * The spinner is dispatched before the document is requested, and the await holds its dismissal
   * back until opening has finished.
   */
  protected async showAllergyPdf(url: string): Promise<void> {
    this.store.dispatch(new DisplayLoadingSpinner());
    await this.openPdf(url);
    this.store.dispatch(new DismissLoadingSpinner());
  }
}
