/** An address without its query and fragment. */
export const pathOf = (url: string) => url.replace(/[?#].*/, '');
