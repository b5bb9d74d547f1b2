import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { GetValidityDeadlineColorPipe } from './get-validity-deadline-color.pipe';
import { NumberToTimestringPipe } from './number-to-timestring.pipe';

it.each([
  [0, ''],
  [60, '60 min'],
  [61, '1 singular 1 min'],
  [120, '2 h'],
])('%i minutes read "%s"', (minutes, text) => {
  const instant = (key: string) => key.split('.').at(-1);
  TestBed.configureTestingModule({ providers: [{ provide: TranslateService, useValue: { instant } }] });
  expect(TestBed.runInInjectionContext(() => new NumberToTimestringPipe()).transform(minutes)).toBe(text);
});

it.each([
  ['2030-05-01T12:00Z', 'danger'],
  ['2030-05-20T12:00Z', 'danger'],
  ['2030-05-20T12:01Z', 'primary'],
  [undefined, 'primary'],
])('a coupon that ends at %s is "%s"', (endDate, colour) => {
  vi.useFakeTimers({ now: new Date('2030-05-15T12:00Z') });
  expect(new GetValidityDeadlineColorPipe().transform({ endDate }, 5)).toBe(colour);
});
