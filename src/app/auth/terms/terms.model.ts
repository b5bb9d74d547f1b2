import { AgbType } from '../user/user.model';

const KEY_PREFIXES: Partial<Record<string, string>> = {
  [AgbType.SHOP]: 'app.account.agb.shop.',
  [AgbType.ZVID_UNLINKED]: 'app.account.agb.unlinked.',
};

/** Where the texts of a variant of the terms begin. */
export const getI18nKeyPrefix = (agbType?: AgbType) => KEY_PREFIXES[agbType ?? ''] ?? 'app.account.agb.';

export const areShopTerms = (agbType?: AgbType) => agbType === AgbType.SHOP || agbType === AgbType.ZVID_UNLINKED;
