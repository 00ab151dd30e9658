/*
 * Plays several activities against a test server: a board to dig, red packets bound to hours, key
 * hunts and an investment. One session serves all the tests in their order, started with the board
 * and the packets. Each test gives the player what he needs, acts through the activity's record as
 * the client does, and then waits for the server's state before it compares.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { summed } from '#game/items/rewards';
import { serverZoneMinutes } from '#sandbox/server/roleOf';
import { test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';

const BOARD = 655;
const PACKETS = 656;
const MAP = 990_000_300;
const HOUR_MS = 3_600_000;

let play: EventPlay;

beforeAll(async () => { play = await startEvents(BOARD, PACKETS); });
afterAll(() => play.stop());

test('nine cells cost from 1 to 30 maps; the next board asks for a recharge', async () => {
  const board = activity(BOARD) as CommonActivityMainData & { toGain(cell: number): void };
  const { bag } = play.there;
  // Exactly what the nine cells cost together: 1 + 2 + 5 + 8 + 12 + 16 + 20 + 25 + 30 = 119.
  bag.give(MAP, 119);
  const costs: number[] = [];
  const opened = vi.fn<(feature: string, name: string, data: { item: string[] }) => void>();
  // Replaces the opening of dialogs by a recorder, so that the award dialog can be checked without
  // a screen.
  Object.assign(Common.dlgMgr, { openByName: opened });
  for (let cell = 1; cell <= 9; cell++) {
    const before = bag.count(MAP);
    board.toGain(cell);
    // Nothing lies there any more; the last one has turned the board over.
    if (cell < 9) board.toGain(cell);
    await play.until(() => bag.count(MAP) < before);
    costs.push(before - bag.count(MAP));
  }
  expect(costs).toEqual([1, 2, 5, 8, 12, 16, 20, 25, 30]);
  await play.until(() => board.myvalue === 2);
  // The whole board brings a single award dialog, with nine different items.
  expect(opened.mock.calls.map(([, name, { item }]) => [name, new Set(item).size])).toEqual([['CommonAwardDialog1', 9]]);
  board.toGain(1);
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Cần nạp đủ 10K Xu để đào bảng này']);
});

test('a red packet of noon is opened until four, and not after', async () => {
  const { world } = play.host;
  const packets = activity(PACKETS);
  const noon = packets.rowAt(3)!;
  const isOpen = (): boolean => noon.checkCanGain();
  const waitUntil = (hour: number): void => {
    const now = world.nowMs;
    // The target hour is worked out from the client's clock, so that is set to the world's time
    // first, and once more after the skip.
    Common.timMgr.serverTime = now;
    const next = Common.timMgr.getTargetTime(0) + hour * HOUR_MS;
    // An hour already past today means tomorrow's: from 16:00 to 12:00 the world moves 20 hours.
    // The 2000 ms on top put the time surely behind the full hour.
    world.skip(next + (next < now ? 24 * HOUR_MS : 0) - now + 2000);
    Common.timMgr.serverTime = world.nowMs;
  };
  play.told.length = 0;
  // The clock of the server tells its zone later than a test begins.
  Common.timMgr.serverTimeZone = serverZoneMinutes;
  waitUntil(16);
  expect(isOpen()).toBe(false);
  // Sent although the client already knows the packet is closed, to hear the server's own refusal.
  noon.offer().send(1);
  await play.until(() => play.told.length);
  waitUntil(12);
  await play.until(isOpen);
  noon.claim();
  await play.until(() => noon.checkHasGain());
  // One message in all: the refusal at four. The claim at noon brought none.
  expect(play.told).toEqual(['Không phải giờ mở lì xì']);
});

test.each([308, 466, 659, 660, 661, 297])('ten draws of hunt %i take ten keys and are counted; what has a store lies there', async (id) => {
  const record = activity(id);
  const hunt = () => record.content.hunt!(record);
  const { bag } = play.there;
  bag.give(hunt().key, 10);
  // Counted after the gift, so keys held from before do not disturb the difference.
  const keys = bag.count(hunt().key);
  hunt().send(10);
  // A hunt without a store passes the second condition by the default of 10; one with a store must
  // hold all ten finds.
  await play.until(() => hunt().drawn === 10 && (hunt().store?.list.length ?? 10) === 10);
  expect(keys - bag.count(hunt().key)).toBe(10);
});

test('who invests late has by mail what the event no longer gives day by day', async () => {
  const invested = activity(658);
  play.cheat('recharge 600');
  const step = () => invested.content.steps!(invested)[0];
  // The recharge has to arrive before the step can be taken, which shows in its refusal going
  // away.
  await play.until(() => step().refusal === undefined);
  step().send!(1);
  await play.until(() => invested.rewards()[0].checkCanGain());
  invested.rewards()[0].claim();
  await play.until(() => invested.canGainCount === 0);
  // The first row is claimed, so the items of the other rows are what the letter must bring.
  const left = invested.rewards().slice(1).flatMap((row) => row.getItems());
  // Watched before the event is ended, or the letter could be missed.
  const earned = vi.spyOn(play.host.world, 'happens');
  play.cheat('event 658 0');
  await play.reconnect();
  const letter = () => earned.mock.calls.find(([what, , , , title]) => what === 'earned' && title === invested.name)?.[3];
  // Equal items from several rows are added up before they are compared with the letter.
  expect(letter()).toEqual(summed(left));
  earned.mockRestore();
});
