import { appDate } from '@common/utils/app-date';

const DATE_PLACEHOLDERS: Record<string, string> = { fr: 'jj.mm.aaaa', it: 'gg.mm.aaaa' };

/** Puts today's date where the proposed name of a list spells out its language's "dd.mm.yyyy". */
export const withTodaysDate = (name: string, language: string) =>
  name.replace(DATE_PLACEHOLDERS[language] ?? 'dd.mm.yyyy', appDate().format('DD.MM.YYYY'));
