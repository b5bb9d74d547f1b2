import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { RatingStarsComponent } from './rating-stars.component';

beforeEach(() => startApp());

it('follows a reloaded rating, and draws any fraction as half a star', () => {
  const { all, set, fixture } = render(RatingStarsComponent, { rating: 5, numOfRatings: 0 });
  set({ rating: '3.9', numOfRatings: 12 });
  expect(all('.stars')[0]?.style.getPropertyValue('--filled')).toBe('3.5');
  expect((fixture.nativeElement as Element).textContent).toContain('(12)');
});

it.each([
  [3, 3, 2],
  [3, 4, 4],
  [3.5, 3, 2],
])('at %s, a tap on star %s rates %s', (rating, star, rated) => {
  const { all, instance } = render(RatingStarsComponent, { rating, isEditable: true });
  const productRated = vi.fn();
  instance.productRated.subscribe(productRated);
  all('button')[star - 1]?.click();
  expect(productRated).toHaveBeenCalledExactlyOnceWith(rated);
});

it('takes a tap back when a rating is forced', () => {
  const { all, set } = render(RatingStarsComponent, {
    rating: 2,
    isEditable: true,
    forceRatingChange: { inc: 0, value: 0 },
  });
  all('button')[4]?.click();
  set({ forceRatingChange: { inc: 1, value: 2 } });
  expect(all('[aria-pressed=true]')).toHaveLength(2);
});
