/** For what people typed, before it goes into a text that is shown as markup: a toast, a dialog, a highlight. */
export const escapeMarkup = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
