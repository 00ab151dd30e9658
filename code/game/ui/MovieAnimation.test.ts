/*
 * Makes sizes known for invented pictures, then checks which frames an animation takes and that
 * shared ones do not end with their maker.
 */
import { afterEach, expect, test } from 'vitest';
import { FrameAnimation } from '#engine/FrameAnimation';
import { pictures } from '#engine/pictures';
import { MovieAnimation } from './MovieAnimation';

const know = (atlas: string, numbers: readonly number[]) => pictures.know(Object.fromEntries(numbers.map((i) => [`${atlas}/sao_${i}.png`, { w: 40, h: 30 }])));

// The key is the atlas name followed by the effect name; shared frames are static and would last
// into later tests.
afterEach(() => FrameAnimation.unshare('sharedsao_'));

test('takes the numbers up to the last one, without those that are missing, in the size of the first', () => {
  know('stars', [0, 1, 2, 3, 4, 5, 6, 8, 9]);
  const stars = new MovieAnimation('sao_', 'stars', 9);
  // Numbers 0 to 9 without 7 leave nine frames, so index 7 holds number 8.
  expect([stars.frames.length, stars.frames[7], stars.width, stars.height]).toEqual([9, 'stars/sao_8.png', 40, 30]);
});

test('shared frames outlive the animation that made them', () => {
  know('shared', [0, 1]);
  const first = new MovieAnimation('sao_', 'shared', 1, true);
  const second = new MovieAnimation('sao_', 'shared', 1, true);
  first.play();
  second.play(1);
  first.destroy();
  expect([second.isPlaying, second.frames.length, second.skin]).toEqual([true, 2, 'shared/sao_1.png']);
});
