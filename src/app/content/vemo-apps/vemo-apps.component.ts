/*
 * Lists the apps of the group on a sub page, one item component for each, with a line between
 * neighbours. The list is read once from the service when the page is created, and each item gets
 * its app through the `app` input.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { SubPageComponent } from '../more/sub-page.component';
import { VemoAppItemComponent } from './vemo-app-item.component';

@Component({
  selector: 'vemo-apps',
  template: `
    <app-sub-page heading="app.more_apps">
      <div role="list">
        @for (app of apps; track app.id) {
          <vemo-app-item role="listitem" [app]="app" />
        }
      </div>
    </app-sub-page>
  `,
  styles: `
    @use '../more/page' as *;

    div {
      @include group;
    }

    vemo-app-item + vemo-app-item {
      border-top: 1px solid var(--vemo-line);
    }
  `,
  imports: [SubPageComponent, VemoAppItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VemoAppsComponent {
  /**
   * A plain value, not a signal: the template tracks the entries by `id`, so ids have to be unique
   * within the list.
   */
  protected readonly apps = inject(VemoAppsService).getStaticVemoApps();
}
