import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { optionsOutline } from 'ionicons/icons';

/** Stands above a list: how many filters narrow it, and the button that opens them. */
@Component({
  selector: 'app-filter-bar',
  template: `
    <span role="status">
      @if (selectedFiltersCount(); as count) {
        {{ 'app.dc.filter.numOfSelectedFilters' | translate: { selectedFiltersCount: count } }}
      }
    </span>
    <button type="button" [disabled]="disabled()" appThrottledClick (throttledClick)="opened.emit()">
      <ion-icon [icon]="icon" aria-hidden="true" />
      {{ label() | translate }}
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: var(--vemo-space-3);
      padding-inline: var(--vemo-gutter);
    }

    span {
      color: var(--vemo-slate);
      font: 600 0.875rem/1.25rem var(--vemo-font);
    }

    button {
      @include text-button;
      display: flex;
      align-items: center;
      gap: 6px;
      margin-inline-start: auto;
    }

    ion-icon {
      flex: none;
      font-size: 20px;
    }
  `,
  imports: [IonIcon, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterBarComponent {
  readonly selectedFiltersCount = input(0);
  readonly label = input('app.general.filterAndSort');
  readonly disabled = input(false);
  readonly opened = output();

  protected readonly icon = optionsOutline;
}
