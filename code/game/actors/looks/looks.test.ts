/*
 * Holds the tables of effect looks to rules of timing: which looks loop, how soon their parts
 * begin, when splinters fly and how long an effect must last. Each test gathers the names that
 * break its rule, so a failure shows which look to mend.
 */
import { expect, test } from 'vitest';
import { listOf } from '#engine/counts';
import type { EffectPart } from '#engine/world/effects/EffectLook';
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
  // The names come in the order of the spread tables, so a new looping look has to be added to the
  // list below at its place.
  const lasting = Object.entries({ ...skillLooks, ...hitLooks, ...warningLooks, ...growthLooks, ...panelLooks }).flatMap(([name, { loop }]) =>
    loop ? name : [],
  );
  expect(lasting).toEqual(['gate', 'jump', 'emblem', 'moonHalo', 'lotusHalo', 'taijiHalo', 'spread', 'tipSparks', 'shine', 'orb']);
});

test('what lasts is whole from its first moments on', () => {
  const late = Object.entries(looks).flatMap(([name, { loop, parts }]) =>
    loop ? parts.filter(({ at = 0 }) => at > 120).map(({ brush }) => `${name} ${brush}`) : [],
  );
  expect(late).toEqual([]);
});

test('splinters fly when something strikes or breaks, not before', () => {
  const blows = ['blade', 'bolt', 'strike', 'flame', 'crystal', 'shock', 'cracks'];
  // Crystals grow before they break.
  const begins = ({ brush, at = 0, lasts = 0 }: EffectPart): number => at + (brush === 'crystal' ? lasts / 2 : 0);
  const early = Object.entries(looks).filter(([, { loop, parts }]) => {
    // A part repeated with a pause strikes once per repetition, and splinters may follow any of
    // these blows.
    const struck = parts.filter(({ brush }) => blows.includes(brush)).flatMap((part) => listOf(part.count ?? 1, (i) => begins(part) + i * (part.pause ?? 0)));
    const bursts = parts.filter(({ brush, lie, pause }) => brush === 'shard' && lie === 'point' && !pause);
    return !loop && bursts.some(({ at = 0 }) => !struck.some((blow) => at >= blow && at <= blow + 300));
  });
  expect(early.map(([name]) => name)).toEqual([]);
});

test('an effect ends no sooner than most of each part has been seen', () => {
  const all = [...Object.entries(looks), ...Object.entries(effects).map(([name, { look }]) => [name, look] as const)];
  // A part that starts at 100 and lasts 300 needs a duration of at least 300.
  const cut = all.flatMap(([name, { loop, duration, parts }]) =>
    loop ? [] : parts.filter(({ at = 0, lasts = 0 }) => duration - at < (2 / 3) * lasts).map(({ brush }) => `${name} ${brush}`),
  );
  expect(cut).toEqual([]);
});
