import { type BeefCornerData, NO_MARINADE } from '@app/product/counter.model';
import { injectText } from '@common/i18n/text';
import type { CounterChoice } from '../controls/counter-choices.component';

/** "None" first, then what the butcher offers. */
export function injectMarinadeChoices() {
  const text = injectText();
  return (data?: BeefCornerData): CounterChoice<string>[] => [
    { value: NO_MARINADE, name: text('beefcorner.filter.marinade.none') },
    ...(data?.marinades ?? []).map(({ code, name }) => ({ value: code, name })),
  ];
}
