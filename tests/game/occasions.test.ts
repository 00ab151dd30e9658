/*
 * Plays through the occasion events on one running host, acting mostly through the client's
 * activity records and checking the outcome in the server's bag or in the records again. All tests
 * share the player, his bag and the world's clock, which is only ever moved forward, so they
 * depend on their order: crackers bought in the first are lit in the second. Client and server
 * learn of each other's changes with a delay, hence a wait stands between an action and what
 * relies on it.
 */
import { afterAll, beforeAll, expect } from 'vitest';
import { claim } from '#game/activity/claim';
import { HOURS, WAIT_MS } from '#game/activity/hours';
import { monthAt } from '#game/activity/mountainSeaSeason';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { serverZoneMinutes } from '#sandbox/server/roleOf';
import { crackers, merit } from '#sandbox/tables/itemtype.occasions';
import { occasion } from '#sandbox/tables/sevendaylateron.occasions';
import { beforeEach, test } from '../play/inOrder';
import { activity, type EventPlay, startEvents } from '../play/startEvents';

const KNB = 5;
const HOUR_MS = 3_600_000;
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(...Object.values(occasion));
  play.cheat('level 100');
  await play.until(() => Game.player.level === 100);
});
// Emptied in place, because the tests count the messages told since their own beginning.
beforeEach(() => { play.told.length = 0; });
afterAll(() => play.stop());

/**
 * Reads the client's view of the event, while held() reads the server's bag. The two can differ
 * for a moment, so a test waits for both where it needs both.
 */
const open = (id: number): number[] => activity(id).rewards().filter((row) => row.checkCanGain()).map(({ index }) => index);
const held = (item: number): number => play.there.bag.count(item);

test('bosses of each kind count for their task, and their merit buys crackers', async () => {
  const { there, host: { world } } = play;
  expect(open(occasion.tasks)).toEqual([1]);
  const monsters = world.rows<{ sort: number }>('monstertype');
  const bosses = Object.values(world.rows<{ monsterid: number; refreshmap: number }>('configboss'));
  // One of the fields, then one of the realm land and one of its masters.
  for (const sort of [3, 107, 108]) {
    const { monsterid, refreshmap } = bosses.find((row) => monsters[row.monsterid].sort === sort)!;
    const boss = world.room(refreshmap).addMonster({ type: monsterid, column: 5, row: 5 });
    boss.hurt(boss.life, there);
  }
  await play.until(() => open(occasion.tasks).length === 3);
  // The list of open rows is taken once, before the first claim, so rows that close while claiming
  // do not disturb the loop.
  for (const index of open(occasion.tasks)) activity(occasion.tasks).rowAt(index)!.claim();
  await play.until(() => held(merit) === 11 && !open(occasion.tasks).length);
  activity(occasion.tasks).rowAt(4)!.ask(3);
  await play.until(() => play.told.length);
  claim(activity(occasion.shop).rowAt(2)!.offer(2), 2, () => {});
  await play.until(() => held(crackers[1]) === 2);
  // Of the 11 merit from the tasks 5 are left, so 6 have been spent. The wait for the two crackers
  // comes first, else the bag might be read before the purchase.
  expect(held(merit)).toBe(5);
});

test('own crackers are lit at any time, common ones at their hours, three a day', async () => {
  const { world } = play.host;
  const feast = activity(occasion.crackers);
  const fires = (): number | undefined => feast.rowAt(1)!.offer().left;
  // Goes to the coming midnight and then to a fixed hour of that day. The loop below adds whole
  // days, which changes the date but keeps this hour.
  world.skip(world.midnightMs - world.nowMs + (HOURS[1] + 2) * HOUR_MS);
  // A month has common ones from its 7th on.
  while (monthAt(world.nowMs, serverZoneMinutes).day < 7) world.skip(24 * HOUR_MS);
  await play.until(() => feast.rowAt(3)!.checkCanGain());
  feast.rowAt(3)!.claim();
  // One is left of the two bought in the test before.
  await play.until(() => held(crackers[1]) === 1);
  const before = fires()!;
  feast.rowAt(1)!.ask();
  feast.rowAt(1)!.claim();
  // Asking and claiming at the earlier hour leave one more than before; the claim two hours later
  // brings the number back to where it was.
  world.skip(2 * HOUR_MS);
  await play.until(() => feast.rowAt(1)!.checkCanGain());
  expect(fires()).toBe(before + 1);
  const knb = held(KNB);
  feast.rowAt(1)!.claim();
  await play.until(() => fires() === before);
  expect(held(KNB) - knb).toBeGreaterThanOrEqual(20);
});

test('purchases and recharges open the rows for a server of this age alone', async () => {
  const [wares, recharges] = [activity(occasion.purchases), activity(occasion.aged)];
  play.there.bag.give(KNB, 10_000);
  await play.until(() => Game.player.baseemoney >= 10_000);
  claim(wares.rowAt(1)!.offer(3), 3, () => {});
  await play.until(() => wares.rowAt(6)!.checkCanGain());
  for (const index of [9, 6]) wares.rowAt(index)!.ask();
  await play.until(() => wares.rowAt(6)!.checkHasGain() && play.told.length === 1);
  play.cheat('recharge 1000');
  await play.until(() => recharges.rowAt(1)!.checkCanGain());
  const shown = (record: typeof wares): number[] => record.rewards().filter((row) => row.checkCanView()).map(({ index }) => index);
  expect([shown(wares), shown(recharges)]).toEqual([[1, 2, 3, 4, 5, 6, 7, 8], [1, 2, 3, 4, 5, 6]]);
});

test('chests open half an hour after one has come that day, also over a lost line', async () => {
  const { world } = play.host;
  world.skip(world.midnightMs - world.nowMs);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => !open(occasion.chests).length);
  // The wait is split around the reconnect: if a new connection started it afresh, only half of it
  // would have passed at the end and the chests would stay shut.
  world.skip(WAIT_MS / 2);
  await play.reconnect();
  world.skip(WAIT_MS / 2);
  await play.until(() => open(occasion.chests).length === 3);
  activity(occasion.chests).rowAt(2)!.claim();
  await play.until(() => open(occasion.chests).length === 2);
});
