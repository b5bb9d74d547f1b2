/** HTML or SVG that is safe to insert as it stands. */
export class Markup {
  constructor(readonly text: string) {}
}

type Insert = Markup | string | number | undefined | Insert[];

function render(insert: Insert): string {
  if (insert instanceof Markup) return insert.text;
  if (Array.isArray(insert)) return insert.map(render).join('');
  return String(insert ?? '').replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}

/** Escapes all that is inserted, except other markup, so that no page can forget to. */
export const html = (parts: TemplateStringsArray, ...inserts: Insert[]) =>
  new Markup(parts.map((part, index) => part + render(inserts[index])).join(''));

/** The same under another name, which keeps the formatter from applying the white-space rules of HTML. */
export const svg = (parts: TemplateStringsArray, ...inserts: Insert[]) => html(parts, ...inserts);
