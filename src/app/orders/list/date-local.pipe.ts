import { Pipe, type PipeTransform } from '@angular/core';
import type { Language } from '@app/shell/i18n/i18n.model';
import { appDate } from '@common/utils/app-date';

/** A moment in local time; a text without a zone counts as UTC. The language is an argument, so the pipe can be pure. */
@Pipe({ name: 'dateLocal' })
export class DateLocalPipe implements PipeTransform {
  transform(value: Date | string | undefined, format: string, language: Language): string {
    return value ? appDate.utc(value).local().locale(language).format(format) : '';
  }
}
