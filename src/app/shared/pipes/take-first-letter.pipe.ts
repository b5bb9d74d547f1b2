import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'takeFirstLetter' })
export class TakeFirstLetterPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    // By code points, with accents joined to their letters: an index would cut an emoji or an umlaut in two.
    const [first = ''] = text?.normalize() ?? '';
    return first.toUpperCase();
  }
}
