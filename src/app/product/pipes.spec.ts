import { TestBed } from '@angular/core/testing';
import { URLS } from '@app/core/environment/urls';
import { startApp } from '@testing/app';
import { ProductImagesPipe } from './pictures/product-images.pipe';
import type { UsedForEnum } from './product.model';
import { TruncatePipe } from './truncate.pipe';

describe('productImages', () => {
  const pipe = new ProductImagesPipe();

  it.each<[string, UsedForEnum[], string]>([
    ['small', ['large', 'medium'], 'medium'],
    ['medium', ['small', 'large'], 'large'],
    ['medium', ['small'], 'small'],
    ['large', ['small', 'medium'], 'medium'],
    ['unknown', ['small', 'large'], 'large'],
  ])('asked for %s among %j takes %s', (size, sizes, taken) => {
    const images = sizes.map((usedFor) => ({ usedFor, url: `/${usedFor}` }));
    expect(pipe.transform(images, size, true)).toBe(`${URLS.HOST}/${taken}`);
  });

  it('leaves an absolute address alone, and has a default for a missing one', () => {
    const pictures = pipe.transform(
      [{ usedFor: 'small', url: 'https://cdn.example/a' }, { usedFor: 'small' }],
      'small',
    );
    expect(pictures.map(({ url }) => url)).toEqual(['https://cdn.example/a', URLS.ASSETS.DEFAULT_IMAGE]);
    expect(pipe.transform(undefined, 'small', true)).toBe(URLS.ASSETS.DEFAULT_IMAGE);
  });
});

it.each([
  ['aaaaa bbbb', 'aaaaa bbbb'],
  ['aaaaa bbbbb', 'aaaaa...'],
  ['aaaa bbbbb ccccc', 'aaaa...'],
  ['aa bb cccc-dd', 'aa bb...'],
  ['aaaaaaaaaaaaaa', '...'],
])('truncates "%s" at 11 to "%s"', async (text, shortened) => {
  await startApp();
  const pipe = TestBed.runInInjectionContext(() => new TruncatePipe());
  expect(pipe.transform(text, false, 11, 11)).toBe(shortened);
});
