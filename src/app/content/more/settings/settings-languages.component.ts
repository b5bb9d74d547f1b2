import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { ChangeLanguage } from '@app/shell/i18n/i18n.actions';
import type { Language } from '@app/shell/i18n/i18n.model';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

/** Buttons rather than the framework's radios: those choose at every arrow key, and each choice restarts the app. */
@Component({
  selector: 'settings-languages',
  template: `
    <h2>{{ 'app.more.settings.languageTitle' | translate }}</h2>
    <div class="group" role="radiogroup" [attr.aria-label]="'app.more.settings.languageTitle' | translate">
      @for (language of languages; track language.code) {
        <button
          type="button"
          role="radio"
          [attr.aria-checked]="language.code === currentLang()"
          (click)="changeLanguage(language.code)"
        >
          <span>{{ language.key | translate }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './settings.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsLanguagesComponent {
  private readonly store = inject(Store);

  protected readonly languages = ENVIRONMENT.LANGUAGES.AVAILABLE_LANGUAGES;
  protected readonly currentLang = this.store.selectSignal(I18nSelectors.currentLang);

  protected changeLanguage(code: Language): void {
    this.store.dispatch(new ChangeLanguage(code));
  }
}
