const TINT_COUNT = 6;

/** Follows from the code alone, so that a product keeps its tint on every screen. */
export function tintOf(code: string): string {
  const sum = [...code].reduce((total, character) => total + character.charCodeAt(0), 0);
  return `var(--vemo-tint-${(sum % TINT_COUNT) + 1})`;
}

/** A JPEG cannot be transparent: it brings its own white ground, which must not stand on a tint. */
export const isPhoto = (url: string) => /\.jpe?g(\?|$)/i.test(url);
