import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { appDate } from '@common/utils/app-date';
import { TranslatePipe } from '@ngx-translate/core';
import type { StoreLocation } from '../locations.model';

@Component({
  selector: 'app-opening-hours',
  template: `
    <table class="week">
      @for (day of location().openingHoursOfTheWeek; track $index) {
        <tr>
          <th scope="row">{{ day.day }}</th>
          <td class="date">{{ day.shortDate }}</td>
          <td>
            <div>{{ day.hours }}</div>
            <div>{{ day.hoursAfterLunchBreak }}</div>
          </td>
        </tr>
      }
    </table>

    @if (location().specialOpeningHours; as specialDays) {
      <h3>{{ 'point.of.service.extra.info' | translate }}</h3>
      <table>
        @for (day of specialDays; track $index) {
          <tr>
            <th scope="row">
              {{ day.comment }}
              @if (day.date) {
                <div class="date">{{ dateOf(day.date) }}</div>
              }
            </th>
            <td>
              @if (day.comment) {
                {{ day.closed ? ('app.filiales.closed' | translate) : day.hours }}
              }
            </td>
          </tr>
        }
      </table>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-inline: calc(-1 * var(--vemo-space-2));
    }

    table {
      width: 100%;
    }

    // With large text the hours move below their day, instead of every word breaking.
    tr {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--vemo-space-2);
      padding: var(--vemo-space-2);
      border-radius: var(--vemo-radius-sm);
    }

    th {
      flex: 1 0 5.5em;
      font-weight: inherit;
      overflow-wrap: anywhere;
      text-align: start;
    }

    td:last-child {
      flex: 1 0 6.5em;
      text-align: end;
    }

    .date {
      color: var(--vemo-muted);
    }

    .week tr:first-child {
      font-weight: 750;
    }

    .week tr:nth-child(even) {
      background: var(--vemo-canvas);
    }

    h3 {
      margin: var(--vemo-space-4) var(--vemo-space-2) 0;
      font: var(--vemo-text-row);
      font-weight: 750;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpeningHoursComponent {
  readonly location = input.required<StoreLocation>();

  protected readonly dateOf = (date: string) => appDate(date).format('DD.MM.YYYY');
}
