/*
 * Checks how places turn into a medal or words: for 1 to 2 the place becomes 4, beyond the medals,
 * so words show.
 */
import { expect, test } from 'vitest';
import { bandPrize, MEDALS } from './bandPrize';

test('a place by itself has its medal or its number, several have none', () => {
  const shown = ([first, last]: number[]): string => {
    const { place, words } = bandPrize(first, last, []);
    return place <= MEDALS ? `medal ${place}` : words;
  };
  expect([[1, 1], [1, 2], [2, 3], [4, 4], [4, 10]].map(shown)).toEqual(['medal 1', 'Hạng 1–2', 'Hạng 2–3', 'Hạng 4', 'Hạng 4–10']);
});
