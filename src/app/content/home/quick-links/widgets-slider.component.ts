import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectOpenModal } from '@app/shared/open-modal';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import { TrackNavigationEvent } from '@app/shell/analytics/analytics.actions';
import { NavigationArea } from '@app/shell/analytics/analytics.model';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import type { WidgetItem } from './widgets.model';
import { WidgetsSelectors } from './widgets.selectors';

/** The row of quick links. Its last tile opens their settings. */
@Component({
  selector: 'app-widgets-slider',
  template: `
    <nav [attr.aria-label]="'app.homeWidgets.title' | translate">
      @for (widget of widgets(); track widget.labelKey) {
        <button type="button" (click)="openWidget(widget)">
          <span class="icon" [style.--icon]="iconUrl(widget.icon)"></span>
          <span class="label">{{ widget.labelKey | translate }}</span>
        </button>
      }
      <button type="button" aria-haspopup="dialog" (click)="openWidgetSettings()">
        <span class="icon" [style.--icon]="iconUrl('icon_edit.svg')"></span>
        <span class="label">{{ 'app.general.edit' | translate }}</span>
      </button>
    </nav>
  `,
  styleUrl: './widgets-slider.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetsSliderComponent {
  private readonly store = inject(Store);
  private readonly tutorials = inject(TutorialService);
  private readonly openModal = injectOpenModal();

  protected readonly widgets = this.store.selectSignal(WidgetsSelectors.onHomePage);
  protected readonly iconUrl = (icon: string) => `url("assets/icons/${icon}")`;

  /** A second tap would otherwise open the settings over the tutorial that the first is still fetching. */
  private isEditing = false;

  protected openWidget({ url, relativePath, trackingName }: WidgetItem): void {
    const tab = this.store.selectSnapshot(NavigationSelectors.activeTab);
    const route = { url: relativePath ? `tabs/${tab}/${url}` : url, routeType: RouteType.Page };
    this.store.dispatch([
      TrackNavigationEvent.to(trackingName, NavigationArea.Schnelleinstiege),
      new NavigateToPage({ route }),
    ]);
  }

  protected async openWidgetSettings(): Promise<void> {
    if (this.isEditing) return;
    this.isEditing = true;
    await this.tutorials.openOnFirstVisit('widgetsLinks', '/widgets/tutorial');
    const settings = import('./widgets-settings.component').then((m) => m.WidgetsSettingsComponent);
    await this.openModal(settings, { label: 'app.homeWidgets.title', inputs: { screenId: '/widgets/settings' } });
    this.isEditing = false;
  }
}
