/*
 * Checks, with a stubbed `Image` whose handlers are fired by hand, that a failed decode reports
 * null for its own request while the others still finish.
 */
import { expect, test, vi } from 'vitest';
import { createImageBitmap } from './createImageBitmap';

test('a picture that cannot be decoded is told, and the others come all the same', () => {
  const images: Record<'onload' | 'onerror', () => void>[] = [];
  vi.stubGlobal('Image', class { constructor() { images.push(this as never); } });
  vi.spyOn(console, 'warn').mockReturnValue();
  const told: [number, boolean][] = [];
  for (const id of [1, 2, 3]) createImageBitmap.creatImage('AAAA', 'png', id, (picture, which) => void told.push([which, picture !== null]), id, 1, '');
  // The second fails first: answers come in the order of decoding, not of asking.
  images[1].onerror();
  images[0].onload();
  images[2].onload();
  expect(told).toEqual([[2, false], [1, true], [3, true]]);
});
