import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import DOMPurify, { type Config } from 'dompurify';

const RULES: Config = {
  USE_PROFILES: { html: true },
  // A form could post a password elsewhere, a style sheet restyle the app, and a dialog or a popover cover it.
  FORBID_TAGS: ['form', 'input', 'button', 'select', 'textarea', 'style', 'dialog'],
  FORBID_ATTR: ['popover', 'id', 'slot'],
  ADD_ATTR: ['target'],
  // For links into apps. Addresses that run a script or carry a document stay forbidden.
  ALLOW_UNKNOWN_PROTOCOLS: true,
};

/** What formats text or sizes a picture. Nothing here can move a box out of its place. */
const TEXT_STYLE =
  /^\s*(color|background-color|font(-\w+)?|text-(align|decoration|transform)|line-height|list-style-type|vertical-align|white-space|(max-)?width|height)\s*:/i;

/** The framework's own classes lay a box over the whole page. */
const FRAMEWORK_CLASS = /(^|\s)(ion|sc-ion|app)-\S*/g;

const purifier = DOMPurify();
purifier.addHook('uponSanitizeAttribute', (_element, attribute) => {
  const { attrName, attrValue } = attribute;
  if (attrName === 'class') attribute.attrValue = attrValue.replace(FRAMEWORK_CLASS, '');
  if (attrName !== 'style') return;
  const kept = attrValue.split(';').filter((declaration) => TEXT_STYLE.test(declaration));
  attribute.attrValue = kept.join(';');
  attribute.keepAttr = kept.length > 0;
});

/** For `[innerHTML]` of the server's texts: unlike the framework's own cleaning, this keeps their formatting. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(purifier.sanitize(html ?? '', RULES));
  }
}
