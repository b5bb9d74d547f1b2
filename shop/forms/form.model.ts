import type { Localized } from '../core/language';

export interface Field {
  name: string;
  label: Localized;
  type?: 'email' | 'password' | 'checkbox' | 'textarea';
  /** Makes it a choice of one. */
  options?: { value: string; label: Localized }[];
  autocomplete?: string;
  inputmode?: 'numeric';
  hint?: Localized;
  optional?: boolean;
  maxLength?: number;
  rule?: { pattern: RegExp; message: Localized };
}
