/*
 * Feeds `placed` with scores already in ranking order and compares who ends up in which place,
 * then checks that `RankList` counts pages and filled places alike with and without tiers. The
 * tiers come from rows through `raceTiers`, so these expectations cover both together.
 */
import { expect, test } from 'vitest';
import { raceTiers } from '#game/activity/targets';
import { testGame } from '#game/data/testGame';
import type { RankRecord } from '#game/net/FeatureRecords';
import { placed } from './tiers';
import { RankList } from './RankList';

/**
 * A unit of `condition1` asks for 100: with '1' for places 4-6, 100 gets a place and 99 gets none.
 */
const rows = [
  { condition: '1', condition1: '10' },
  { condition: '2', condition1: '5' },
  { condition: '3', condition1: '3' },
  { condition: '4-6', condition1: '1' },
];
/**
 * The last row asks for nothing, so even 0 reaches place 4.
 */
const shared = [{ condition: '1', condition1: '10' }, { condition: '2-3', condition1: '5' }, { condition: '4-10' }];

// Somebody without a place resets `before` to 0: after 50, the 400 still takes free place 3 though
// 200 stands in 4. After 150 in place 5 it goes to 6.
test.each([
  {
    name: 'who has recharged too little drops, and nobody behind him passes',
    tiers: rows,
    recharged: [2000, 200, 150, 400],
    places: { 1: 2000, 4: 200, 5: 150, 6: 400 },
  },
  { name: 'behind the last prize one still has a place', tiers: rows, recharged: [100, 101, 102, 103], places: { 4: 100, 5: 101, 6: 102, 7: 103 } },
  {
    name: 'who reaches nothing has no place; the next one stays in his own, and who comes behind such a one has the best that is free',
    tiers: rows,
    recharged: [0, 9000, 99, 9001],
    places: { 1: 9001, 2: 9000 },
  },
  { name: 'behind somebody without a place one passes those who dropped', tiers: rows, recharged: [2000, 200, 50, 400], places: { 1: 2000, 3: 400, 4: 200 } },
  {
    name: 'behind somebody without a place, where his own is taken, one stands behind the last',
    tiers: rows,
    recharged: [2000, 150, 50, 150],
    places: { 1: 2000, 4: 150, 5: 150 },
  },
  {
    name: 'where the second shares his prize, he comes to the place that the first does not reach',
    tiers: shared.slice(0, 2),
    recharged: [0, 9000, 600],
    places: { 1: 9000, 2: 600 },
  },
  { name: 'a prize for several places begins with the first of them', tiers: shared, recharged: [0, 9, 9000], places: { 4: 0, 5: 9, 6: 9000 } },
  { name: 'all reach their own', tiers: shared, recharged: [1000, 500, 501, 0], places: { 1: 1000, 2: 500, 3: 501, 4: 0 } },
])('$name', ({ tiers, recharged, places }) => {
  // Each number is both the player and his score. Spreading drops the holes, so empty places need
  // no entry.
  expect({ ...placed(recharged, raceTiers(tiers, (value: number) => value)) }).toEqual(places);
});

test('ten taken places are one page, also where they ask for more than the score; who has fallen out stands nowhere', () => {
  testGame();
  const lists = [{ tiers: raceTiers(rows, (record: RankRecord) => record.u64Info1) }, {}].map((ranking) => new RankList({ type: 5, ...ranking }));
  // The same lists take 10 records, then 4: the second answer must cut off places 5 to 10.
  const held = [10, 4].map((total) => lists.map((list) => {
    list.take(5, Array.from({ length: total }, (_, i) => ({ type: 5, rankNo: i + 1, idKey: i + 1, name: 'Mai', u64Info1: 9000 - i, dwData1: 0 })), total);
    return [list.pages, list.places.filter(({ record }) => record).length];
  }));
  expect(held).toEqual([Array(2).fill([1, 10]), Array(2).fill([1, 4])]);
});
