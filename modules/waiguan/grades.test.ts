/*
 * Checks the grade helpers on small made-up tables. The row ids join kind and star, so 10_002 is
 * kind 1 at star 2, and each test reads the looks, the costs or the gains that follow from those
 * rows.
 */
import { beforeEach, expect, test } from 'vitest';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { testGame } from '#game/data/testGame';
import { Collected } from '#game/looks/Collected';
import { gradesWith, lookOf } from '#game/looks/grades';

const rows = {
  10_000: { id: 10_000, unreal: 110 },
  10_001: { id: 10_001, unreal: 110, attrtype1: PropertyEnum.PROPERTY_LIFE, attrvalue1: 1000 },
  10_002: { id: 10_002, unreal: 199 },
  50_000: { id: 50_000 },
  60_000: { id: 60_000, item: 5, num: 10 },
  60_001: { id: 60_001, item: 5, num: 10 },
};

// The void drops what testGame returns, since vitest would call a function returned here as
// clean-up.
beforeEach(() => void testGame({ skinunreallevel: rows, skinunreal: { 110: { id: 110, rid3d: 110 } }, pellet: { 12: { id: 12, life: 50, charact: 100 } } }));

test('the look of a grade stays where the next one is missing', () => {
  // Star 2 names look 199, which skinunreal lacks, so 110 from the star before it stays, even for
  // a star far past the last row. Kind 2 has no rows and gives 0.
  expect([lookOf(1, 1), lookOf(1, 2), lookOf(1, 2 ** 31 - 1), lookOf(2, 1)]).toEqual([110, 110, 110, 0]);
});

test('a divine kind is there for the asking, whatever its first row names; its next level is not', () => {
  const grades = new Collected(gradesWith(() => 0), { raise() {} });
  const before = [5, 6].map((kind) => grades.canRaise(kind));
  grades.put(6, { type: 6, star: 0, process: 0, pellet1: 0, pellet2: 0, skill: 0 });
  // Kind 6 could be had although 60_000 names a cost. Once it is held at star 0, row 60_001 asks
  // for 10 of item 5, and nothing has been given to pay with.
  expect([...before, grades.canRaise(6)]).toEqual([true, true, false]);
});

test.each([
  { name: 'pellets count without a star, the grade does not', star: 0, life: 50 },
  { name: 'a god pellet and the skill of a suit raise what the star gives', star: 1, life: 50 + 1030 },
])('$name', ({ star, life }) => {
  let sum = 0;
  gradesWith(() => 0.02).adds!((_type, value) => { sum += value; }, 1, { type: 1, star, process: 0, pellet1: 3, pellet2: 1, skill: 0 }, () => undefined);
  // At star 1 the row's 1000 life grows by 2 percent from the callback and 1 percent from the
  // pellet's charact of 100, which makes 1030. The pellet's own 50 is added without being raised.
  expect(Math.round(sum)).toBe(life);
});
