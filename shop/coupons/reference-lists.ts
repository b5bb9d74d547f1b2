import type { DcChannel, DcFilterOptions } from '@app/coupons/coupons.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { type Brand, CHANNELS, OBJECTIVES, PRODUCT_TYPES } from './reference.data';

/** Below the app's own folder. */
export const logoPath = (code: string, language: Language) => `assets/logos/${code}_${language}.svg`;

/** What the shop sends and what the app ships. The shipped lists know no origin, so their logos are paths. */
export function referenceLists(language: Language, origin = ''): DcFilterOptions {
  const toRow = ({ code, name }: Brand): DcChannel => ({
    code,
    name: name[language],
    nameTracking: name.de,
    image: [{ format: 'default', url: `${origin}/${logoPath(code, language)}`, usedFor: 'medium' }],
  });
  const productTypes = PRODUCT_TYPES.map(([code, name]) => ({ code, name: name[language], nameTracking: name.de }));
  return {
    channels: CHANNELS.map(toRow),
    objectives: OBJECTIVES.map(toRow),
    productTypes: productTypes.sort((a, b) => (a.name < b.name ? -1 : 1)),
  };
}
