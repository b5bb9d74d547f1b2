import { Pipe, type PipeTransform } from '@angular/core';
import { appDate } from '@common/utils/app-date';

/** "Dienstag, 05.03.2024" */
@Pipe({ name: 'formatDateWeekday' })
export class FormatDateWeekdayPipe implements PipeTransform {
  transform(date: string | null | undefined, language: string | null | undefined): string {
    return date && language ? appDate(date).locale(language).format('dddd, DD.MM.YYYY') : '';
  }
}
