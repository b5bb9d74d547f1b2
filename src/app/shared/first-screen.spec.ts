import { TestBed } from '@angular/core/testing';
import { FirstScreen } from './first-screen';

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

function begin() {
  vi.useFakeTimers();
  const firstScreen = TestBed.inject(FirstScreen);
  const done: string[] = [];
  void firstScreen.turnAtRest().then(() => done.push('at rest'));
  void firstScreen.turn().then(() => done.push('first'));
  void firstScreen.turn().then(() => done.push('second'));
  return { firstScreen, done };
}

it('lets the others go one by one once the page can be seen and its parts are there', async () => {
  const { firstScreen, done } = begin();
  const page = document.body.appendChild(document.createElement('div'));
  page.className = 'ion-page-invisible';
  const partIsThere = firstScreen.awaitPart();
  await pass(10_000);
  expect(done).toEqual([]);

  firstScreen.pageIsDrawn();
  partIsThere();
  await pass(1000);
  expect(firstScreen.stands()).toBe(false);

  page.remove();
  await pass(60);
  expect(firstScreen.stands()).toBe(true);
  await pass(50);
  expect(done).toEqual(['first', 'second']);
  await pass(3100);
  expect(done).toEqual(['first', 'second', 'at rest']);
});

it('does not wait for long for a part that does not come', async () => {
  const { firstScreen } = begin();
  firstScreen.awaitPart();
  firstScreen.pageIsDrawn();
  await pass(2900);
  expect(firstScreen.stands()).toBe(false);
  await pass(200);
  expect(firstScreen.stands()).toBe(true);
});
