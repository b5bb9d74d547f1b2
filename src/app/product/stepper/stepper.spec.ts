import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { elapse, startApp } from '@testing/app';
import { render } from '@testing/render';
import { StepperComponent } from './stepper.component';

@Component({
  template: `
    @if (shown()) {
      <app-stepper
        [initialValue]="initial()"
        [maxQuantity]="max()"
        [isUpdating]="updating()"
        [forceNewValue]="forced()"
        (changedValue)="reports.push($event)"
      />
    }
  `,
  imports: [StepperComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  readonly shown = input(true);
  readonly initial = input(2);
  readonly max = input(10);
  readonly updating = input(false);
  readonly forced = input({ id: 0, value: 9 });
  readonly reports: number[] = [];
}

async function setUp(inputs = {}) {
  await startApp();
  const { all, set, instance } = render(Host, inputs);
  const field = all('input')[0] as HTMLInputElement;
  const tap = (button: string, times = 1) => {
    for (let done = 0; done < times; done++) all(button)[0]?.click();
    set();
  };
  return { field, set, tap, reports: instance.reports };
}

it('reports a series of taps once, a second after the last', async () => {
  const { tap, reports } = await setUp();
  tap('.plus', 2);
  await elapse(999);
  tap('.plus');
  await elapse(999);
  expect(reports).toEqual([]);
  await elapse(1);
  expect(reports).toEqual([5]);
});

it('reports a waiting quantity when it goes away, and only then', async () => {
  const { tap, set, reports } = await setUp();
  tap('.minus');
  set({ shown: false });
  expect(reports).toEqual([1]);
  await elapse(1000);
  expect(reports).toEqual([1]);
});

it.each([
  [{ max: 3 }, '.plus', '3'],
  [{ max: 0 }, '.plus', '7'],
  [{ max: -1 }, '.plus', '7'],
  [{}, '.minus', '0'],
  [{ updating: true }, '.plus', '2'],
])('with %j, five taps on %s end at %s', async (inputs, button, shown) => {
  const { tap, field } = await setUp(inputs);
  tap(button, 5);
  expect(field.value).toBe(shown);
});

it.each([
  ['7', '7', [7]],
  ['12', '2', []],
  ['', '2', []],
  ['-1', '2', []],
])('typing "%s" shows %s and reports %j', async (typed, shown, reported) => {
  const { field, reports } = await setUp();
  field.value = typed;
  field.dispatchEvent(new Event('blur'));
  await elapse(1000);
  expect(field.value).toBe(shown);
  expect(reports).toEqual(reported);
});

it.each([
  ['10', '10', [10]],
  ['2', '3', []],
])('leaves %j in the field when another quantity arrives, then shows %s', async (typed, shown, reported) => {
  const { field, set, reports } = await setUp();
  field.focus();
  field.value = typed;
  set({ initial: 3 });
  expect(field.value).toBe(typed);
  field.blur();
  await elapse(1000);
  expect(field.value).toBe(shown);
  expect(reports).toEqual(reported);
});

it('takes a forced value without reporting it, except the one it started with', async () => {
  const { field, set, reports } = await setUp();
  expect(field.value).toBe('2');
  set({ forced: { id: 1, value: 3 } });
  await elapse(1000);
  expect(field.value).toBe('3');
  expect(reports).toEqual([]);
});
