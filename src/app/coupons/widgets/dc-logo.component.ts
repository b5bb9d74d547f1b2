import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { Store } from '@ngxs/store';
import type { DcChannel } from '../coupons.model';
import { DcImagesPipe } from './dc-images.pipe';

/** The logo of a channel or a club, as high as `--height`. */
@Component({
  selector: 'app-dc-logo',
  template: `<img [src]="of() | dcImages: kind() : language()" [alt]="of()?.name ?? ''" />`,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    img {
      display: block;
      max-width: 100%;
      height: var(--height, 20px);
    }
  `,
  imports: [DcImagesPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcLogoComponent {
  /** Without a record, the default picture stands in. */
  readonly of = input.required<DcChannel | undefined>();
  readonly kind = input.required<'imageChannel' | 'imageObjective'>();

  protected readonly language = inject(Store).selectSignal(I18nSelectors.currentLang);
}
