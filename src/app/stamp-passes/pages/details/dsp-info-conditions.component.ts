import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { OpenUrl } from '@app/shell/app/app.actions';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

/** The conditions of a pass, and the way to the web page that explains stamp passes. */
@Component({
  selector: 'app-dsp-info-conditions-exp',
  template: `
    <div [innerHTML]="conditions() | safeHtml"></div>
    <button type="button" (click)="openHelp()">
      {{ 'app.dsp.details.page.panel.info.conditions.link' | translate }}
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
      padding-inline: var(--vemo-gutter);
    }

    div {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    button {
      @include text-button;
    }
  `,
  imports: [SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspInfoConditionsComponent {
  private readonly store = inject(Store);

  /** HTML. */
  readonly conditions = input.required<string>();

  protected openHelp(): void {
    const zelvoLink = URLS.STAMP_PASS_HELP[this.store.selectSnapshot(I18nSelectors.currentLang)];
    this.store.dispatch(new OpenUrl(zelvoLink));
  }
}
