const plain = (text: string) =>
  text.toLowerCase().normalize('NFD').replace(/\p{M}/gu, '').replaceAll('ß', 'ss').replaceAll('œ', 'oe');

/** "Käse", "Kaese" and "kase" become one word, and so do "yaourt", "yogurt" and "Joghurt", also while half typed. */
export const fold = (text: string) =>
  plain(text)
    .replace(/([aou])e/g, '$1')
    .replace(/yao|[jy]ogh?o?/g, 'jog');

/** Without the short article of "lait d’avoine". */
export const wordsIn = (text: string): string[] => text.match(/(?!\p{L}['’])[\p{L}\p{M}\d]+/gu) ?? [];

/** Free of the colons, blanks and slashes that would break a query or a path. */
export const slugOf = (name: string) => wordsIn(plain(name)).join('-');
