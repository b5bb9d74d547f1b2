import { ArrayContainsIdenticalValuesPipe, SuffixForEachPipe } from './list.pipes';

it.each([
  [['150', '200g', 180], 'g', ['150g', '200g', '180g']],
  [[12, '14mm', '5m'], 'mm', ['12mm', '14mm', '5mmm']],
  [[12], '', [12]],
  [undefined, 'g', undefined],
])('gives %j the unit "%s"', (value, unit, shown) => {
  expect(new SuffixForEachPipe().transform(value, unit)).toEqual(shown);
});

it.each([
  [undefined, false],
  [[], false],
  [[150], true],
  [[150, 150, 150], true],
  [[150, '150'], false],
])('finds the values of %j identical: %s', (list, areIdentical) => {
  expect(new ArrayContainsIdenticalValuesPipe().transform(list)).toBe(areIdentical);
});
