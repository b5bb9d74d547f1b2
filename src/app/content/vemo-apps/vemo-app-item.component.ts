/*
 * Shows one app as a button with its icon, title, description and a line saying where the tap
 * leads. The `app` input goes as a signal to the sibling helper, which tells whether that app is
 * installed and also does the opening. The check mark, the label and the tap therefore rest on one
 * source. Nothing is drawn while `app` is null or undefined.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SETTINGS } from '@app/core/environment/settings';
import type { VemoApp } from '@app/shared/vemo-apps/vemo-apps.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmark } from 'ionicons/icons';
import { injectSiblingApp } from './sibling-app';

/** The recipe app knows its recipes by the German path, in every language. */
const mealboDirectRecipeUrl = `${SETTINGS.recipeHost}/de/rezepte/`;

/** Another app of the group. A tap opens it, or its page in the store. */
@Component({
  selector: 'vemo-app-item',
  template: `
    @if (app(); as app) {
      <button type="button" (click)="open()">
        <span class="icon">
          <img [src]="app.icon" alt="" loading="lazy" width="56" height="56" />
          @if (sibling.isInstalled()) {
            <ion-icon [icon]="checkmark" aria-hidden="true" />
          }
        </span>
        <span class="words">
          <strong>{{ app.title | translate }}</strong>
          <span>{{ app.description | translate }}</span>
          <span class="way">{{ wayLabel() | translate }}</span>
        </span>
      </button>
    }
  `,
  styleUrl: './vemo-app-item.component.scss',
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VemoAppItemComponent {
  readonly app = input<VemoApp | null | undefined>(null);
  /** With it, the installed app opens at this recipe. */
  readonly mealboRecipeId = input<string | null>(null);

  protected readonly checkmark = checkmark;
  /**
   * Takes the signal and not its value, because an input is not yet set when the fields are
   * initialised.
   */
  protected readonly sibling = injectSiblingApp(this.app);
  protected readonly wayLabel = computed(() => {
    if (this.sibling.isInstalled()) return 'app.more.switchToApp';
    return this.sibling.platformIsIos() ? 'app.vemoapps.displayInAppstore' : 'app.vemoapps.displayInGooglePlay';
  });

  /**
   * An empty or missing id passes undefined, so no recipe address is asked for. The id is encoded
   * so that a slash or question mark in it cannot change the path: "a/b" ends the address as
   * "a%2Fb".
   */
  protected open(): void {
    const recipeId = this.mealboRecipeId();
    this.sibling.open(recipeId ? mealboDirectRecipeUrl + encodeURIComponent(recipeId) : undefined);
  }
}
