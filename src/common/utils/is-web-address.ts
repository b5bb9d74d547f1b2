/** Schemes know no case, and editors type "Https://". */
export const isWebAddress = (url: string) => /^https?:\/\//i.test(url) && URL.canParse(url);
