export const isWebAddress = (url: string) => /^https?:\/\//.test(url);
