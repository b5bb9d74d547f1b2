import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { SafeHtmlPipe } from '../pipes/safe-html.pipe';
import type { TutorialSlide } from './tutorial.model';

/** One slide of a tutorial. */
@Component({
  selector: 'app-tutorial',
  template: `
    @if (imageUrl()) {
      <img [src]="picture()" alt="" />
    }
    @if (title(); as title) {
      <h2>{{ title | translate }}</h2>
    }
    @if (description(); as description) {
      <div [innerHTML]="description | translate | safeHtml"></div>
    }
    @if (footerLabel(); as note) {
      <small>{{ note | translate }}</small>
    }
    @if (link() && linkLabel(); as label) {
      <a [href]="link()">{{ label | translate }}</a>
    }
  `,
  styleUrl: './tutorial.component.scss',
  imports: [SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TutorialComponent {
  private readonly language = inject(Store).selectSignal(I18nSelectors.currentLang);

  readonly imageUrl = input<string>(ENVIRONMENT.URLS.ASSETS.DEFAULT_IMAGE);
  readonly title = input<string>();
  readonly description = input<string>();
  readonly footerLabel = input<string>();
  readonly linkLabel = input<string>();
  readonly linkPath = input<TutorialSlide['linkPath']>();

  protected readonly link = computed(() => this.linkPath()?.[this.language()]);
  protected readonly picture = computed(() => {
    const url = this.imageUrl();
    return url.includes('.svg') ? url : `${url}${this.language()}.png`;
  });
}
