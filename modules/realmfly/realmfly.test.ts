/*
 * Checks how ascension points are planned, spent and taken back. The first test goes through the
 * play and has to wait for its answers; the later ones hand a state of their own to onState and
 * read the result at once. They share one module instance, so each of the later ones sets its
 * state before it plans.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { realmFlyModule as fly } from './RealmFlyModule';
import { RealmflyRender, RelamflyView } from './ui/index';

const [STRENGTH, CONSTITUTION] = [1, 2];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.open({ module: fly, proxy: fly.proxy });
});
afterAll(() => play.stop());

test('a realm brings points; ten go into strength, count in the fight, and come back', async () => {
  expect([fly.getBaseAttr(), fly.getTotalPointbytype(STRENGTH)]).toEqual([0, 0]);
  play.cheat('realmlevel 1');
  // The first realm brings a base of 10 for each attribute and 20 points to spend.
  await play.until(() => fly.getCanDis() === 20 && fly.dots.has('points'));
  fly.plan(STRENGTH, fly.planned(STRENGTH) + 10);
  // Read while the plan stands: planned is 10 + 10 = 20, but attack is still 10 * 10 = 100,
  // because a plan does not count in the fight.
  const [atk, planned] = [fly.attribute.atk, fly.planned(STRENGTH)];
  const before = play.there.strength.atk;
  // Pressed twice, the plan is spent once.
  fly.toDistribute();
  fly.toDistribute();
  await play.until(() => fly.Distribution[0]);
  await play.answered();
  expect([atk, planned, fly.attribute.atk, play.there.strength.atk - before, fly.getCanDis(), fly.WillDistribution[0]]).toEqual([100, 20, 200, 100, 10, 0]);
  // More are not there, and none come from elsewhere.
  for (const points of [[0, 11, 0, 0, 0], [-10, 15, 0, 0, 0]]) fly.proxy.toDistribution(points);
  // The query is sent after the two refused requests, so its answer shows what they left behind.
  fly.proxy.toQueryInfo();
  await play.answered();
  expect(fly.Distribution).toEqual([10, 0, 0, 0, 0]);
  fly.toReset();
  await play.until(() => fly.getCanDis() === 20);
  expect(Logics.distributeLogic.isFunctionOpen(F.REALMFLY)).toBe(true);
});

test('a plan that was not sent is gone when the page opens again', () => {
  fly.onState({ base: 10, free: 10, spent: [0, 0, 0, 0, 0] });
  // Base 10 and a value of 15 make a plan of 5, which opening the page has to drop.
  fly.plan(STRENGTH, 15);
  const page = stage.addChild(new RelamflyView());
  expect([fly.planned(STRENGTH), fly.getCanDis()]).toEqual([10, 10]);
  page.destroy();
});

test('points that are only planned still call', () => {
  fly.onState({ base: 10, free: 5, spent: [0, 0, 0, 0, 0] });
  fly.plan(STRENGTH, 15);
  fly.dots.count();
  // Nothing is left to plan, yet the dot stays: it counts the 5 points until they are really
  // spent.
  expect([fly.getCanDis(), fly.dots.has('points')]).toEqual([0, true]);
});

// Base 10 puts the end at 6 * 10 = 60. With 30 spent the attribute stands at 40, and 10 free
// points reach 50; with 70 spent it stands at 80, beyond the end, and cannot move.
test.each([
  { name: 'no more than is free', spent: 30, free: 10, to: 55, shown: 50 },
  { name: 'never below what was spent', spent: 30, free: 10, to: 5, shown: 40 },
  { name: 'no further than its end', spent: 45, free: 100, to: 90, shown: 60 },
  { name: 'spent beyond the end: it stands there', spent: 70, free: 10, to: 90, shown: 80 },
])('a slider plans $name', ({ spent, free, to, shown }) => {
  fly.onState({ base: 10, free, spent: [0, spent, 0, 0, 0] });
  const cell = stage.addChild(Object.assign(new RealmflyRender(), { dataSource: CONSTITUTION }));
  cell.draw();
  cell.__slider.value = to;
  // Planned points are the shown value less base and spent: 50 - 10 - 30 = 10, which leaves 0 of
  // 10 free.
  expect([fly.planned(CONSTITUTION), cell.__slider.value, fly.getCanDis()]).toEqual([shown, shown, free - (shown - 10 - spent)]);
  cell.destroy();
});
