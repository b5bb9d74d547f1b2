export interface Segment {
  id: string;
  /** A translation key or a plain text. */
  name: string;
  /** Markup after the label. The bar knows the classes "act-number", a count, and "icon-trophy". */
  extraHtml?: { content: string | number; nameClass: string };
}
