/*
 * Plays four events on one running server and checks what each gives and what it refuses. The
 * tests share that play, so amounts are mostly compared with what was held before, and the told
 * messages are emptied ahead of each test. After a request they wait with until, for the effect or
 * for the message of a refusal.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';

countsBy();

const [PACKS, SUBSIDY, GROUP, BOXES] = [580, 582, 583, 173];
const [STONE, KEY] = [980_000_715, 980_007_014];

let play: EventPlay;
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);
const knb = (): number => Game.player.baseemoney;

beforeAll(async () => { play = await startEvents(PACKS, SUBSIDY, GROUP, BOXES); });
// The array is emptied in place, so play.told stays the same one; void drops the value of the
// assignment.
beforeEach(() => void (play.told.length = 0));
afterAll(() => play.stop());

test('a pack for money brings its things, and a gift for having bought it, once', async () => {
  // The pack is the first row and the gift for buying it the sixth.
  const [pack, , , , , gift] = activity(PACKS).rewards();
  const before = held(STONE);
  expect(gift.checkCanGain()).toBe(false);
  play.host.world.pay('Mai', 5, 871);
  await play.until(() => pack.hasNum === 1 && gift.checkCanGain());
  gift.claim();
  await play.until(() => gift.checkHasGain());
  // Pack and gift together bring 110 stones, and that sum must still stand after the two further
  // requests below.
  expect(held(STONE) - before).toBe(60 + 50);
  gift.ask();
  Game.commander.msgAction.toGainCommonActWithId(3188, PACKS + 1, 1);
  await play.until(() => play.told.length);
  expect(held(STONE) - before).toBe(110);
});

test('a subsidy takes KNB and gives more back, each time after a further recharge', async () => {
  const [row] = activity(SUBSIDY).rewards();
  play.cheat('recharge 1000');
  await play.until(() => row.checkCanGain());
  const before = knb();
  row.trade();
  // The second part gives the KNB back. It loses its refusal once the server has counted what was
  // put in.
  await play.until(() => activity(SUBSIDY).rewards()[0].parts()[1].refusal === undefined);
  expect(before - knb()).toBe(100);
  // More than was put in does not come back.
  row.trade(3, 3);
  row.awardyBprize();
  // 100 went in and 150 come back, so the balance ends 50 above its start.
  await play.until(() => knb() === before + 50);
  row.trade();
  row.trade(undefined, 3);
  // One message for each request turned down: too little put in for trade(3, 3), no further
  // recharge for trade(), and nothing put in for the last.
  await play.until(() => play.told.length === 3);
  expect([play.told, knb()]).toEqual([['Chưa góp lượt này', 'Chưa nạp đủ cho lượt này', 'Chưa góp lượt này'], before + 50]);
});

test('what was put in and not fetched comes by mail at midnight, once', async () => {
  const { world } = play.host;
  const earned = vi.spyOn(world, 'happens');
  // Here told is what follows the kind of happening: its entry 3 must be the title of the subsidy,
  // and its entry 2 is what was sent.
  const mails = () => earned.mock.calls.flatMap(([what, ...told]) => (what === 'earned' && told[3] === 'Góp Một Trả Hai' ? [told[2]] : []));
  play.cheat('recharge 1000');
  await play.until(() => activity(SUBSIDY).rewards()[0].checkCanGain());
  const before = knb();
  activity(SUBSIDY).rewards()[0].trade();
  await play.until(() => knb() === before - 100);
  // The second midnight is there to show that the same mail does not come twice.
  for (let day = 0; day < 2; day++) world.skip(world.midnightMs - world.nowMs);
  expect(mails()).toEqual([[{ item: 5, num: 150 }]]);
});

test('a group waits for its buyers', async () => {
  // The server's day has just begun: nobody has come by himself.
  play.cheat('clock');
  play.host.world.skip(6000);
  const last = activity(GROUP).rowAt(1)!;
  last.ask();
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Chưa đủ điều kiện mua chung']);
});

test('a box takes its keys and opens once', async () => {
  const second = activity(BOXES).rowAt(2)!;
  // Of the five keys the second box takes two and the refused trade none, which leaves the 3
  // expected at the end.
  play.there.bag.give(KEY, 5);
  await play.until(() => second.checkCanGain());
  second.claim();
  await play.until(() => second.checkHasGain());
  second.trade();
  await play.until(() => play.told.length);
  expect([play.told, held(KEY)]).toEqual([['Đã hết lượt nhận'], 3]);
});
