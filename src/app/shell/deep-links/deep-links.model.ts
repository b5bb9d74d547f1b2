/** The empty text says that the address was none of the app's links, and the scanner then reports an unknown code. */
export type LinkResult = '' | undefined;
