import { Pipe, type PipeTransform } from '@angular/core';

/** Replaces the first occurrence only. */
@Pipe({ name: 'textReplace' })
export class TextReplacePipe implements PipeTransform {
  transform(text: string | null | undefined, search?: string | null, replacement?: string | null) {
    if (!text || !search || typeof replacement !== 'string') return text;
    // Through a function, because "$&" and its like in what somebody typed would count as patterns.
    return text.replace(search, () => replacement);
  }
}
