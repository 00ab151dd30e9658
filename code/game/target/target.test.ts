import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import { fillOf, LifeTubes, tubesOf } from './LifeTubes';

beforeEach(() => void vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] }));
afterEach(() => void vi.useRealTimers());

test.each([
  { life: 500_000, tubes: 10, fill: 1 },
  { life: 450_001, tubes: 10, fill: 1 / 50_000 },
  { life: 450_000, tubes: 9, fill: 1 },
  { life: 1, tubes: 1, fill: 1 / 50_000 },
  { life: 0, tubes: 0, fill: 0 },
])('the dragon\'s life of $life stands in $tubes bars', ({ life, tubes, fill }) => {
  expect([tubesOf(life, 50_000), fillOf(life, 50_000)]).toEqual([tubes, fill]);
});

test('a life that its bars do not divide fills no bar too many', () => {
  expect([tubesOf(20_040, 20_040 / 7), fillOf(20_040, 20_040 / 7)]).toEqual([7, expect.closeTo(1)]);
});

test('a hit that takes two bars is seen to slide, and ends at the life told last', () => {
  const seen: [life: number, tubes: number][] = [];
  const bars = { __tubes: new Sprite().size(400, 14), __under: new Image(), __trail: new Image(), __front: new Image() };
  const tubes = new LifeTubes(bars, (life, left) => seen.push([life, left]));
  tubes.reset(500_000, 10, 500_000);
  expect(seen.at(-1)).toEqual([500_000, 10]);
  tubes.set(375_000);
  pass(90);
  expect(seen.at(-1)![0]).toBeGreaterThan(375_000);
  tubes.set(370_000);
  pass(2000);
  expect(seen.at(-1)).toEqual([370_000, 8]);
  // However many bars a table says.
  tubes.reset(500_000, 2 ** 31 - 1, 500_000);
  tubes.set(0);
  pass(2000);
  expect(seen.at(-1)).toEqual([0, 0]);
});
