import type { Language } from '@app/shell/i18n/i18n.model';

export const MAGAZINE_PATH = '/magazines/';

/** Where a store's offers magazine is, for the `cmsDownload` of the offers list. */
export const magazineUrl = (origin: string, vstId: string, language: Language) =>
  `${origin}${MAGAZINE_PATH}${language}/${vstId}.pdf`;
