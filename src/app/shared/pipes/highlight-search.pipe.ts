import { Pipe, type PipeTransform } from '@angular/core';
import { escapeMarkup } from '@common/utils/escape-markup';

const escapePattern = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** For `[innerHTML]`: marks every occurrence of the term, in whatever case. Only the marks are markup. */
@Pipe({ name: 'highlightSearch' })
export class HighlightSearchPipe implements PipeTransform {
  transform(text: string | null | undefined, term?: string | null, asSpan = false): string {
    if (!text || !term) return escapeMarkup(text ?? '');

    const mark = (hit: string) => (asSpan ? `<span class="search-highlight">${hit}</span>` : `<strong>${hit}</strong>`);
    // Splitting by a group keeps the hits, at the odd positions.
    const pieces = text.split(new RegExp(`(${escapePattern(term)})`, 'i')).map(escapeMarkup);
    return pieces.map((piece, position) => (position % 2 ? mark(piece) : piece)).join('');
  }
}
