import { SETTINGS } from '@app/core/environment/settings';
import { frameAddress } from './players';

it.each([
  ['https://video.example/play', 'https://video.example/play/a%2F..%3Fb'],
  [`${SETTINGS.host}/videos`, `${SETTINGS.host}/videos/a%2F..%3Fb`],
])('keeps a video’s id inside one segment of %s', (player, address) => {
  expect(frameAddress('a/..?b', player)).toBe(address);
});

it.each(['http://video.example', 'javascript:alert(1)//', ''])('gives a frame no address under "%s"', (player) => {
  expect(() => frameAddress('1', player)).toThrow();
});
