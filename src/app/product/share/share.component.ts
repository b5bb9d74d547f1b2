import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { TrackShare } from '@app/shell/analytics/analytics.actions';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { Share, type ShareOptions } from '@capacitor/share';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { shareOutline } from 'ionicons/icons';
import type { Product } from '../product.model';
import type { Recipe } from '../recipe.model';

/** Hands the web address of a product or a recipe to the phone's share sheet. */
@Component({
  selector: 'app-share',
  template: `
    <button
      type="button"
      [attr.aria-label]="'product.share' | translate"
      [disabled]="!product() && !recipe()"
      (click)="share()"
    >
      <ion-icon [icon]="shareIcon" aria-hidden="true" />
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: inline-flex;
      color: var(--vemo-slate);
    }

    button {
      @include icon-button(22px);
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareComponent {
  private readonly store = inject(Store);
  private readonly text = injectText();

  readonly product = input<Product | null>();
  readonly recipe = input<Pick<Recipe, 'id' | 'title'> | null>();

  protected readonly shareIcon = shareOutline;

  protected share(): void {
    this.store.dispatch(new TrackShare());
    const options = this.shareOptions();
    if (!options?.text) {
      this.tell('app.components.product.share.url.error', UiHintCssClass.Error);
      return;
    }
    // The sheet fails in the same way when the person just closes it, which needs no message.
    Share.share(options).then(() => this.tell('app.components.product.share.success', UiHintCssClass.Success), ignore);
  }

  private shareOptions(): ShareOptions | undefined {
    const product = this.product();
    if (product?.code && product.title) {
      return this.optionsFor(URLS.SHARE.PRODUCT, product.code, product.title, 'app.product.shareTitle');
    }
    const recipe = this.recipe();
    return recipe ? this.optionsFor(URLS.SHARE.RECIPE, recipe.id, recipe.title, 'app.recipe.shareTitle') : undefined;
  }

  private optionsFor(path: string, id: string, text: string, dialogTitle: string): ShareOptions {
    const language = this.store.selectSnapshot(I18nSelectors.currentLang);
    return {
      url: `${URLS.HOST}/${language}${path}${encodeURIComponent(id)}`,
      text,
      title: this.text('socialmedia.sharing.product.email.subject'),
      dialogTitle: this.text(dialogTitle),
    };
  }

  private tell(message: string, type: UiHintCssClass): void {
    this.store.dispatch(new DisplayToast({ message, type }));
  }
}
