import { expect, test } from 'vitest';
import { effects } from '#lander/showcase/effects';
import { looks } from './index';
import { statusLooks } from './statuses';

test('what shows a status is seen as long as that lasts', () => {
  expect(Object.entries(statusLooks).filter(([, { loop }]) => !loop)).toEqual([]);
});

test('an effect ends no sooner than most of each part has been seen', () => {
  const all = [...Object.entries(looks), ...Object.entries(effects).map(([name, { look }]) => [name, look] as const)];
  const cut = all.flatMap(([name, { loop, duration, parts }]) =>
    loop ? [] : parts.filter(({ at = 0, lasts = 0 }) => duration - at < (2 / 3) * lasts).map(({ brush }) => `${name} ${brush}`),
  );
  expect(cut).toEqual([]);
});
