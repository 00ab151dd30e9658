import { beforeEach, expect, test } from 'vitest';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { testGame } from '#game/data/testGame';
import { gradesWith, lookOf } from './grades';

const rows = { 10_000: { id: 10_000, unreal: 110 }, 10_001: { id: 10_001, unreal: 110, attrtype1: PropertyEnum.PROPERTY_LIFE, attrvalue1: 1000 }, 10_002: { id: 10_002, unreal: 199 }, 50_000: { id: 50_000 }, 60_000: { id: 60_000, item: 5, num: 10 } };

beforeEach(() => void testGame({ skinunreallevel: rows, skinunreal: { 110: { id: 110, rid3d: 110 } }, pellet: { 12: { id: 12, life: 50, charact: 100 } } }));

test('the look of a grade stays where the next one is missing', () => {
  expect([lookOf(1, 1), lookOf(1, 2), lookOf(2, 1)]).toEqual([110, 110, 0]);
});

test('a divine kind costs what its first row names, or nothing', () => {
  expect([5, 6].map((kind) => gradesWith(() => 0).isFree!(kind))).toEqual([true, false]);
});

test.each([
  { name: 'pellets count without a star, the grade does not', star: 0, life: 50 },
  { name: 'a god pellet and the skill of a suit raise what the star gives', star: 1, life: 50 + 1030 },
])('$name', ({ star, life }) => {
  let sum = 0;
  gradesWith(() => 0.02).adds!((_type, value) => { sum += value; }, 1, { type: 1, star, process: 0, pellet1: 3, pellet2: 1, skill: 0 }, () => undefined);
  expect(Math.round(sum)).toBe(life);
});
