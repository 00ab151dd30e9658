/*
 * Simulates one second of screen ticks per rate and checks number and spacing of those drawn.
 */
import { expect, test } from 'vitest';
import { paced } from './paced';

// 165 gives 83: picture 0 counts, then every second one up to 164.
test.each([[30, 30], [60, 60], [90, 90], [120, 60], [144, 72], [165, 83], [240, 60]])(
  'of %i pictures a second a phone draws %i, evenly',
  (rate, drawn) => {
    // One clock runs up to 0.2 ms late, the other drops fractions.
    for (const told of [(ms: number, i: number) => ms + (i % 3) / 10, Math.floor]) {
      const isDrawn = paced();
      const at = Array.from({ length: rate }, (_, i) => i).filter((i) => isDrawn(told((1000 * i) / rate, i)));
      expect([at.length, new Set(at.slice(1).map((i, before) => i - at[before])).size]).toEqual([drawn, 1]);
    }
  },
);
