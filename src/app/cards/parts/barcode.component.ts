import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import JsBarcode from 'jsbarcode';

type BarcodeType = 'ITF' | 'CODE128';

/** One character for each of the narrowest stripes: "1" is black, "0" white. Empty for what cannot be encoded. */
function stripesOf(code: string, format: BarcodeType): string {
  const drawing: { encodings?: { data: string }[] } = {};
  try {
    JsBarcode(drawing, code, { format, flat: true });
  } catch {
    return '';
  }
  return drawing.encodings?.map(({ data }) => data).join('') ?? '';
}

/** As wide as its host. The white that a reader needs on both sides has to come from around it. */
@Component({
  selector: 'app-barcode',
  template: `
    @if (stripes(); as stripes) {
      <svg
        class="barcode"
        role="img"
        preserveAspectRatio="none"
        [attr.aria-label]="'app.cards.barcode.label' | translate"
        [attr.viewBox]="'0 0 ' + stripes.length + ' 1'"
      >
        <path [attr.d]="bars()" />
      </svg>
    }
  `,
  styles: `
    :host,
    svg {
      display: block;
      width: 100%;
      height: 80px;
      forced-color-adjust: none;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BarcodeComponent {
  readonly code = input.required<string>();
  readonly barcodeType = input.required<BarcodeType>();

  protected readonly stripes = computed(() => stripesOf(this.code(), this.barcodeType()));
  protected readonly bars = computed(() =>
    [...this.stripes().matchAll(/1+/g)].map(({ 0: { length }, index }) => `M${index} 0h${length}v1H${index}z`).join(''),
  );
}
