import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { OpenUrl } from '@app/shell/app/app.actions';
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
  host: { '(click)': 'followLink($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TutorialComponent {
  private readonly store = inject(Store);
  private readonly language = this.store.selectSignal(I18nSelectors.currentLang);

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

  /** Left to the web view, a web link, also one within the description, would replace the app. */
  protected followLink(click: Event): void {
    const link = (click.target as Element).closest('a');
    if (!link?.protocol.startsWith('http')) return;
    click.preventDefault();
    this.store.dispatch(new OpenUrl(link.href));
  }
}
