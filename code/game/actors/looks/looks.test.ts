import { expect, test } from 'vitest';
import { effects } from '#lander/showcase/effects';
import { growthLooks } from './growth';
import { hitLooks } from './hits';
import { looks } from './index';
import { panelLooks } from './panels';
import { skillLooks } from './skills';
import { statusLooks } from './statuses';
import { warningLooks } from './warnings';

test('what shows a status is seen as long as that lasts', () => {
  expect(Object.entries(statusLooks).filter(([, { loop }]) => !loop)).toEqual([]);
});

test('gates, and what somebody wears, shine for good; what happens to him ends', () => {
  const lasting = Object.entries({ ...skillLooks, ...hitLooks, ...warningLooks, ...growthLooks, ...panelLooks }).flatMap(([name, { loop }]) =>
    loop ? name : [],
  );
  expect(lasting).toEqual(['gate', 'jump', 'emblem', 'moonHalo', 'lotusHalo', 'taijiHalo', 'spread', 'shine', 'orb']);
});

test('an effect ends no sooner than most of each part has been seen', () => {
  const all = [...Object.entries(looks), ...Object.entries(effects).map(([name, { look }]) => [name, look] as const)];
  const cut = all.flatMap(([name, { loop, duration, parts }]) =>
    loop ? [] : parts.filter(({ at = 0, lasts = 0 }) => duration - at < (2 / 3) * lasts).map(({ brush }) => `${name} ${brush}`),
  );
  expect(cut).toEqual([]);
});
