/*
 * Plays the whole event against the sandbox server, then checks single rules by handing the module
 * one message at a time. All tests share the play that beforeAll starts, so their order counts,
 * and what one leaves on the module, the event or Logics meets the next unless it is put back. The
 * helper arrive feigns entering or leaving the boss map: it swaps isWorldBossMap and then reports
 * a map change. Dialogs that would open are collected in opened instead.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { EventResult } from '#game/eventmap/EventMap';
import { Logics } from '#game/Logics';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { eventOf } from '#sandbox/server/events';
import { mayHurt, setPkMode } from '#sandbox/server/fighting';
import { Rival } from '#sandbox/server/Rival';
import { worldBosses } from '#sandbox/tables/monstertype.worldboss';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { prizeOfRank } from './prizes';

countsBy('dailyactivities');

const { module } = feature;
const [LEFT, RIGHT, NIGHT, GREAT] = worldBosses;
let play: TestPlay;
const opened: EventResult[] = [];

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {} });
  // Nothing is really opened: the data of each call is kept, so that a test can wait for the
  // result and read its rewards.
  Common.dlgMgr.openByName = ((_feature: string, _name: string, data: EventResult) => void opened.push(data)) as never;
  play.open(feature);
});
afterAll(() => play.stop());

const boss = (type: number) => play.there.room?.monsters.find(({ table, isAlive }) => table.id === type && isAlive);
const arrive = (isInside: boolean): void => {
  Object.assign(Logics.mapLogic, { isWorldBossMap: () => isInside });
  module.event.onMapChanged({ mapId: 0, pMapId: 0 });
};

// Blood is told of the right guard only, so an aim at the left one counts as fallen. The hero runs
// on just when he fights by himself and has no foe at hand; each other row breaks one of these
// conditions.
test.each([
  { name: 'has fallen', fights: true, aim: LEFT, foe: false, goes: 1 },
  { name: 'is still the one that all hear of', fights: true, aim: RIGHT, foe: false, goes: 0 },
  { name: 'has fallen, while he fights somebody else', fights: true, aim: LEFT, foe: true, goes: 0 },
  { name: 'has fallen, but fights by hand', fights: false, aim: LEFT, foe: false, goes: 0 },
])('who set out for a guard that $name', ({ fights, aim, foe, goes }) => {
  const run = vi.fn();
  // The real parts are kept here and put back below, as the later tests play on with the same
  // Logics.
  const { autoFightLogic, battleLogic, fightersLogic, mapLogic, storyLogic } = Logics;
  Object.assign(Logics, {
    autoFightLogic: { autoFighting: fights, autoFighttarget: aim }, battleLogic: {}, fightersLogic: { checkFighter: () => foe },
    mapLogic: { ...mapLogic, isWorldBossMap: () => true, autoRunToMpos: run }, storyLogic: { getAllMonsterInMap: () => new Map() },
  });
  module.event.onMapChanged({ mapId: 0, pMapId: 0 });
  module.updateBlood({ type: RIGHT, life: 9, maxLife: 10 });
  expect(run).toHaveBeenCalledTimes(goes);
  Object.assign(Logics, { autoFightLogic, battleLogic, fightersLogic, mapLogic, storyLogic });
  arrive(false);
});

test('three guards fall, then their lord; who did most is first, and is led home', async () => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  // Before the event opens, entering only tells its hours.
  module.event.enter();
  expect(tips.mock.lastCall).toEqual(['Sự kiện mở lúc 20:30 – 21:00']);
  play.cheat(`phase ${GameFunNumber.WORLDBOSS} 2 30`);
  await play.until(() => module.event.isOpen);
  // The paid assistant finds it among his targets.
  await play.until(() => Logics.commonLogic.helperBossArr[8]?.length === 1);
  module.event.enter();
  await play.until(() => boss(LEFT));
  // Whoever else hunts there is hurt by nobody who is at peace, however wide he strikes.
  const hunter = [...play.there.room!.roamers].find((one) => one instanceof Rival)!;
  // The modes are tried in order: under 1 the rival cannot be hurt, under 5 he can, and 5 is what
  // stays set for the fights below.
  expect([1, 5].map((mode) => { setPkMode(play.there, mode); return mayHurt(play.there, hunter); })).toEqual([false, true]);
  arrive(true);
  await play.until(() => module.bossState);
  // While the guards live their lord is neither awake nor in the room.
  expect([module.getWorldBossState(), boss(GREAT)]).toEqual([false, undefined]);
  for (const type of [LEFT, RIGHT, NIGHT]) boss(type)!.hurt(250_000, play.there);
  // Both must have come from the server: the lord awake, and enough points for the next prize to
  // be claimed below.
  await play.until(() => module.getWorldBossState() && module.event.nextPrize?.isReached);
  // Who has hunted there goes on to their lord.
  const { column, row } = boss(GREAT)!.facts;
  expect(hunter.facts).toMatchObject({ column, row });
  module.event.claim();
  await play.until(() => module.event.nextPrize?.points === 300);
  // The line is lost: all stands there as it was.
  const { points } = module.event;
  // The points known here are wiped, so that the wait below can only end once the server has told
  // them again after the reconnect.
  module.event.setPoints(0, 0);
  await play.reconnect();
  arrive(true);
  await play.until(() => module.event.points >= points && module.event.nextPrize?.points === 300 && module.event.mine()?.rank === 1);
  // Fifty-four blows, each a third of a point above 83, are 4500 points: no breath is lost.
  const event = eventOf(play.host.world, GameFunNumber.WORLDBOSS);
  const { points: before } = event.scoreOf(play.there);
  // 54 times 250 / 3 is 4500. Rounding each blow down to 83 would give 4482 and fail the check.
  for (let i = 0; i < 54; i++) event.score(play.there, 250 / 3);
  expect(event.scoreOf(play.there).points).toBeCloseTo(before + 4500);
  boss(GREAT)!.hurt(1_500_000, play.there);
  await play.until(() => opened.length);
  // The rewards in the result must be those of place 1 in the prize table, and the module must
  // know by then that the event is over.
  expect([opened[0].rewards, module.isOver]).toEqual([prizeOfRank(GREAT, 1), true]);
  // What he has not taken comes by mail: no button offers it any more.
  await play.until(() => module.event.nextPrize?.isTaken || !module.event.nextPrize?.isReached);
  module.event.leave();
  await play.until(() => !play.there.room?.copy);
  arrive(false);
});

test('the rewards of a place, and who has done too little to be ranked', () => {
  // Each place falls to the first tier whose last place is not before it: 3 still belongs to the
  // second and gets 200, 4 opens the third with 100, and 11 to 50 share the fourth with 15.
  expect([1, 2, 3, 4, 10, 11, 50].map((rank) => prizeOfRank(GREAT, rank)[0].num)).toEqual([300, 200, 200, 100, 100, 15, 15]);
  // Place 0 means unranked and 51 lies behind the last tier, so both get an empty list.
  expect([prizeOfRank(GREAT, 0), prizeOfRank(GREAT, 51)]).toEqual([[], []]);
  arrive(true);
  module.updateBlood({ type: GREAT, life: 1, maxLife: 10_000_000 });
  // The rows known so far are noted first, since those from the third on must come through the
  // messages below unchanged.
  const known = module.event.best().map((row) => row?.id);
  const tell = (score: number, rank: number, id: number): void => void Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFO, 'Mai', score, rank, id, 0);
  // With a full life of 10,000,000, a score of 9999 leaves id 7 out even at place 1, while 10,000
  // lets id 8 in at place 2. Id 9 at place 6 does not show among the best.
  tell(9999, 1, 7);
  tell(10_000, 2, 8);
  tell(20_000, 6, 9);
  // Two of one name are two.
  tell(30_000, 1, 10);
  expect(module.event.best().map((row) => row?.id)).toEqual([10, 8, ...known.slice(2)]);
});

test('once the last boss has fallen, who comes late does not read when it opens', () => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const window = vi.spyOn(module.event, 'window', 'get');
  module.updateBossState(4, 0);
  // The window began a second ago in the first round and begins in a second in the other. After
  // the end of the fight the first is told that it is over, the second still reads the hours.
  for (const from of [-1000, 1000]) {
    window.mockReturnValue([Common.timMgr.serverTime + from, Common.timMgr.serverTime + 60_000]);
    module.event.enter();
  }
  expect(tips.mock.calls.slice(-2)).toEqual([['Trận BOSS Thế Giới hôm nay đã kết thúc'], ['Sự kiện mở lúc 20:30 – 21:00']]);
  window.mockRestore();
});

test('who is told no result is led home all the same', async () => {
  // The test before left state 4 behind, so 3 is told first to make the 4 below a change again.
  module.updateBossState(3, 0);
  arrive(true);
  const left = vi.spyOn(module.event.form, 'leave').mockReturnValue();
  // An own property hides the usual delay, so that the way home begins while waitFor is still
  // waiting.
  Object.defineProperty(module.event, 'leavesIn', { value: 0.05 });
  module.updateBossState(4, 0);
  await vi.waitFor(() => expect(left).toHaveBeenCalledOnce());
  arrive(false);
});

test('the lord wakes when his three guards have fallen, not while one is still to come', () => {
  const { bossState } = module;
  // Each entry pairs a boss from 1 to 4 with his state. In the second string 3-1 keeps the lord
  // asleep; in the third all three guards stand at 0 and he is awake.
  const isAwake = ['1-2|2-2|3-2|4-2', '1-0|2-0|3-1|4-2', '1-0|2-0|3-0|4-1'].map((states) => {
    module.bossState = states;
    return module.getWorldBossState();
  });
  module.bossState = bossState;
  expect(isAwake).toEqual([false, false, true]);
});
