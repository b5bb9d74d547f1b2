import { TextReplacePipe } from '@app/shared/pipes/text-replace.pipe';
import { injectText } from '@common/i18n/text';

/** The title of a term's results, which also labels the way back to them. */
export function injectResultsTitle() {
  const text = injectText();
  const replace = new TextReplacePipe();
  return (term: string) => replace.transform(text('app.product.searchResultsTitle'), '{keyword}', term.trim()) ?? '';
}
