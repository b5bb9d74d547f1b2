import { type Localized, say } from '../core/language';
import { html, type Markup } from '../core/markup';
import { field } from '../core/request';
import { drawField } from './draw-field';
import type { Call } from './form-pages';
import type { Field } from './form.model';

const USUAL_MAX_LENGTH = 100;

const MISSING = say(
  'Bitte füll dieses Feld aus.',
  'Veuillez remplir ce champ.',
  'Compila questo campo.',
  'Please fill in this field.',
);
const NOT_CHOSEN = say(
  'Bitte triff eine Wahl.',
  'Veuillez faire un choix.',
  'Scegli un’opzione.',
  'Please choose one.',
);
const NOT_CONFIRMED = say(
  'Bitte bestätige das, um fortzufahren.',
  'Veuillez cocher cette case pour continuer.',
  'Conferma per continuare.',
  'Please tick this box to continue.',
);
const tooLong = (limit: number) =>
  say(
    `Höchstens ${limit} Zeichen, bitte.`,
    `${limit} caractères au maximum.`,
    `Al massimo ${limit} caratteri.`,
    `No more than ${limit} characters, please.`,
  );

/** Reads what was posted, checks it, and draws itself again with what was typed and what is wrong with it. */
export class Form {
  private readonly errors = new Map<Field, Localized>();
  readonly isSent: boolean;

  /** @param name Tells the forms of one page apart. */
  constructor(
    private readonly call: Call,
    private readonly name: string,
    private readonly fields: Field[],
    private readonly presets: Record<string, string | undefined> = {},
  ) {
    this.isSent = field(call.request.body, 'form') === name;
    if (!this.isSent) return;
    for (const each of fields) {
      const fault = faultOf(each, this.value(each));
      if (fault) this.refuse(each, fault);
    }
  }

  get isAccepted(): boolean {
    return this.isSent && !this.errors.size;
  }

  value({ name, type }: Field): string {
    const value = (this.isSent ? field(this.call.request.body, name) : this.presets[name]) ?? '';
    return type === 'password' ? value : value.trim();
  }

  refuse(refused: Field, reason: Localized): void {
    this.errors.set(refused, reason);
  }

  /** @param more Stands between the fields and the button. */
  draw(button: Localized, more?: Markup): Markup {
    return this.around(
      html`${this.drawFields(this.fields)} ${more} <button class="button">${button[this.call.language]}</button>`,
    );
  }

  drawFields(fields: Field[]): Markup[] {
    const [firstRefused] = this.errors.keys();
    return fields.map((each) =>
      drawField(each, this.call.language, {
        id: `${this.name}-${each.name}`,
        value: each.type === 'password' ? '' : this.value(each),
        error: this.errors.get(each),
        hasFocus: each === firstRefused,
      }),
    );
  }

  /** The browser's own checks are off: it would speak its language, not the page's, and in a bubble. */
  around(content: Markup): Markup {
    const { address, visit } = this.call;
    return html`<form method="post" action="${address}" novalidate>
      ${hidden('form', this.name)} ${visit && hidden('ticket', visit.ticket)} ${content}
    </form>`;
  }
}

export const hidden = (name: string, value: string) => html`<input type="hidden" name="${name}" value="${value}" />`;

function faultOf(checked: Field, value: string): Localized | undefined {
  const { type, options, optional, maxLength = USUAL_MAX_LENGTH, rule } = checked;
  if (options) return options.some((option) => option.value === value) ? undefined : NOT_CHOSEN;
  if (!value && optional) return undefined;
  if (!value) return type === 'checkbox' ? NOT_CONFIRMED : MISSING;
  if (value.length > maxLength) return tooLong(maxLength);
  return rule?.pattern.test(value) === false ? rule.message : undefined;
}
