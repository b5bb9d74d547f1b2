/*
 * Runs `findTextFaults` on small sets of texts and one made-up page, comparing the exact messages.
 */
import { findTextFaults } from './texts';

const whole = { de: 'a', fr: 'b', it: 'c', en: 'd' };

// The only known root is `app`, so `button.label` is passed over, as is `app.open()`, which no
// quote encloses. A blank text counts as lacking.
it.each([
  [{ a: { 'app.close': whole } }, `{{ 'app.close' | translate }} <x title="app.close"> app.open()`, []],
  [{ a: { 'app.close': { ...whole, fr: ' ', it: undefined } } }, '', ['a: "app.close" lacks fr, it']],
  [{ a: { 'app.close': whole }, b: { 'app.close': whole } }, '', ['b: "app.close" is already in a']],
  [{ a: { 'app.close': whole } }, `toast('app.general.gone')`, ['page: "app.general.gone" has no text']],
  [
    { a: { 'app.close': whole } },
    `<x title="app.general.gone" [shown]="button.label">`,
    ['page: "app.general.gone" has no text'],
  ],
])('finds what would show as a raw key: case %#', (textFiles, page, faults) => {
  expect(findTextFaults(textFiles, { page })).toEqual(faults);
});
