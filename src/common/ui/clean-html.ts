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

/** Takes out of the server's markup whatever could run, post, cover the app or lead out of it unseen. */
export const cleanHtml = (html: string) => purifier.sanitize(html, RULES);
