import type { Language } from '@app/shell/i18n/i18n.model';
import type { Localized } from '../core/language';
import { html, type Markup } from '../core/markup';
import type { Field } from './form.model';

interface FieldState {
  id: string;
  value: string;
  error?: Localized;
  hasFocus: boolean;
}

/** Leaves out what is missing or false. */
const attributes = (all: Record<string, string | boolean | undefined>) =>
  Object.entries(all).map(([name, value]) => (value ? html` ${name}="${value === true ? '' : value}"` : undefined));

export function drawField(field: Field, language: Language, { id, value, error, hasFocus }: FieldState): Markup {
  const { name, type = 'text', options, autocomplete, inputmode } = field;
  const label = field.label[language];
  const remark = error ?? field.hint;
  const below = remark && html`<p id="${id}-remark" class="${error ? 'error' : 'hint'}">${remark[language]}</p>`;
  const common = attributes({
    name,
    required: !field.optional,
    autofocus: hasFocus,
    'aria-invalid': error && 'true',
    'aria-describedby': remark && `${id}-remark`,
  });

  if (options) {
    const choices = options.map((option) => {
      const own = attributes({ value: option.value, checked: option.value === value });
      return html`<label class="tick"><input type="radio" ${common} ${own} />${option.label[language]}</label>`;
    });
    return html`<fieldset>
      <legend>${label}</legend>
      <div class="choices">${choices}</div>
      ${below}
    </fieldset>`;
  }
  if (type === 'checkbox') {
    const box = html`<input type="checkbox" ${common} ${attributes({ checked: Boolean(value) })} />`;
    return html`<div><label class="tick">${box}${label}</label>${below}</div>`;
  }
  const control =
    type === 'textarea'
      ? html`<textarea id="${id}" rows="5" ${common}>${value}</textarea>`
      : html`<input id="${id}" ${common} ${attributes({ type, value, autocomplete, inputmode })} />`;
  return html`<div class="field"><label for="${id}">${label}</label>${control}${below}</div>`;
}
