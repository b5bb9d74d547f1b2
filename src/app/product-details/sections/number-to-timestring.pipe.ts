import { Pipe, type PipeTransform } from '@angular/core';
import { injectText } from '@common/i18n/text';

/** Minutes as a short duration: "45 min", "60 min", "1 h 30 min". */
@Pipe({ name: 'numberToTimestring' })
export class NumberToTimestringPipe implements PipeTransform {
  private readonly text = injectText();

  transform(duration?: number | null): string {
    if (!duration) return '';
    const hours = duration > 60 ? Math.floor(duration / 60) : 0;
    const minutes = duration - hours * 60;
    const hourUnit = hours > 1 ? 'app.general.unit.h' : 'app.general.unit.abbreviation.hour.singular';

    const parts = [];
    if (hours) parts.push(hours, this.text(hourUnit));
    if (minutes) parts.push(minutes, this.text('app.general.unit.min'));
    return parts.join(' ');
  }
}
