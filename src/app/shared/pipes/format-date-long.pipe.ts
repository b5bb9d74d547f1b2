import { Pipe, type PipeTransform } from '@angular/core';
import { appDate } from '@common/utils/app-date';
import type { ConfigType } from 'dayjs/esm';

const PATTERNS: Partial<Record<string, string>> = { en: 'dddd, MMMM Do', fr: 'dddd Do MMMM' };

/** "Mittwoch, 14. Mai" */
@Pipe({ name: 'formatDateLong' })
export class FormatDateLongPipe implements PipeTransform {
  transform(date: ConfigType, language: string | null | undefined): string {
    if (!date || !language) return '';
    const day = appDate(date).locale(language);
    return day.isValid() ? day.format(PATTERNS[language] ?? 'dddd, Do MMMM') : '';
  }
}
