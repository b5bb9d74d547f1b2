import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { appDate } from '@common/utils/app-date';
import type { RekaInfo } from './cards.model';

@Pipe({ name: 'thousandSeparator' })
export class ThousandSeparatorPipe implements PipeTransform {
  transform(value: number | string | null | undefined, separator = "'"): string {
    const [whole = '', ...decimals] = String(value ?? '').split('.');
    return [whole.replace(/\B(?=(\d{3})+$)/g, separator), ...decimals].join('.');
  }
}

/** Minor units with two decimals and a comma between thousands: 1,234.50. A balance that nobody knows is not 0.00. */
@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  transform(minorUnits: number | undefined, minimumIntegerDigits = 1): string {
    if (minorUnits === undefined) return '–';
    return (minorUnits / 100).toLocaleString('en-US', { minimumIntegerDigits, minimumFractionDigits: 2 });
  }
}

/** Minor units as they stand in a sentence: 1234.50. */
export const plainAmount = (minorUnits = 0) => (minorUnits / 100).toFixed(2);

@Pipe({ name: 'cardDate' })
export class CardDatePipe implements PipeTransform {
  transform(date: string | undefined, format: 'DD.MM.YY' | 'DD.MM.YYYY'): string {
    return date ? appDate(date).format(format) : '';
  }
}

/** Groups the thirteen digits of a loyalty card. */
@Pipe({ name: 'cardNumberFormatting' })
export class CardNumberFormattingPipe implements PipeTransform {
  transform(cardNumber: string | undefined): string | undefined {
    return cardNumber?.replace(/^(.{4})(.{4})(.{4})(.)$/, '$1 $2 $3 $4');
  }
}

@Pipe({ name: 'sanitizeBase64Img' })
export class SanitizeBase64ImgPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  /** Whatever the server sends, behind this beginning it can only be a picture. */
  transform(base64: string) {
    return this.sanitizer.bypassSecurityTrustUrl(`data:image/png;base64, ${base64}`);
  }
}

@Pipe({ name: 'rekaProgress' })
export class RekaProgressPipe implements PipeTransform {
  transform(reka: RekaInfo | undefined): number {
    return reka && reka.amountMax > 0 ? reka.amountExchanged / reka.amountMax : 0;
  }
}

@Pipe({ name: 'isBlockActivated' })
export class IsBlockActivatedPipe implements PipeTransform {
  transform(activated: number[] | undefined, block: number): boolean {
    return activated?.includes(block) ?? false;
  }
}

/** A chosen block can always be given back. */
@Pipe({ name: 'isBlockDisabled' })
export class IsBlockDisabledPipe implements PipeTransform {
  transform(disabled: number[], activated: number[], block: number): boolean {
    return disabled.includes(block) && !activated.includes(block);
  }
}
