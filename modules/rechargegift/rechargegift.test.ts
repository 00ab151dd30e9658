import { afterAll, beforeAll, expect, test } from 'vitest';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';
import { activity, type EventPlay, startEvents } from '#sandbox/testEvents';

const IN_A_ROW = 261;
const PASS = 436;
const STONE = 980_000_715;

let play: EventPlay;
const held = (type: number): number => play.there.bag.count(type);

beforeAll(async () => { play = await startEvents(IN_A_ROW, PASS); });
afterAll(() => play.stop());

test('recharging on two days brings the gifts of two days; the third waits', async () => {
  const rows = activity(IN_A_ROW).rewards();
  play.cheat('recharge 800');
  await play.until(() => rows[0].checkCanGain());
  // Once more on the same day counts no further day.
  play.cheat('recharge 800');
  play.cheat('clock');
  play.host.world.skip(6000);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => rows[0].checkCanGain());
  expect(rows[1].checkCanGain()).toBe(false);
  play.cheat('recharge 800');
  await play.until(() => rows[1].checkCanGain());
  expect(rows[2].checkCanGain()).toBe(false);
  const before = held(STONE);
  for (const row of rows) row.claim();
  await play.until(() => activity(IN_A_ROW).canGainCount === 0);
  expect(held(STONE) - before).toBe(30);
  // The server refuses what the page does not offer.
  Game.commander.msgAction.toAwardRechargeGiftLc(1, 3);
  Game.commander.msgAction.toAwardRechargeGiftLc(4, 1);
  await play.until(() => play.told.length === 2);
  expect([play.told, held(STONE) - before]).toEqual([['Chưa đủ ngày nạp', 'Chưa đủ ngày nạp'], 30]);
});

test('a pass: the free gift, then the one it adds, then all at once', async () => {
  const pass = activity(PASS) as CommonActivityMainData & { awardAll(): void };
  const [first, second] = pass.rewards();
  for (let i = 0; i < 5; i++) play.host.world.happens('killed', play.there, play.there.room!.addMonster({ type: 20005, column: 5, row: 5 }));
  await play.until(() => second.checkCanGain());
  const before = held(STONE);
  first.awardPrize();
  await play.until(() => !first.checkCanGain());
  expect([held(STONE) - before, first.checkHasGain(), first.parts()[1].isLocked]).toEqual([10, false, true]);
  // Spirit jade pays for it too, once.
  play.cheat('give 960000403 140');
  for (let i = 0; i < 2; i++) Game.commander.msgAction.toDaBaoBi(1, 6800, 861);
  await play.until(() => first.checkCanGain());
  first.awardyBprize();
  await play.until(() => first.checkHasGain());
  pass.awardAll();
  await play.until(() => pass.canGainCount === 0);
  expect([second.hasNum, second.hasNum2, held(STONE) - before, pass.checkAll()]).toEqual([1, 1, 30, false]);
  expect(Logics.funnyActLogic.running(GameFunNumber.ZHANLINGFLY)).toEqual([pass]);
});

test('of the gifts of the weekdays the one of today is there, and no other', async () => {
  play.cheat('level 200');
  Object.assign(Logics.commonLogic, { realmlevel: 5 });
  const days = (): number[] => Logics.funnyActLogic.running(GameFunNumber.RECHARGE).map(({ id }) => id - 403).filter((day) => day > 0 && day <= 7);
  await play.until(() => days().length);
  expect(days()).toEqual([TimeUtils.timesToZone().weekday || 7]);
});
