/*
 * Plays the god floors against a running test world, with a second client where two players are
 * needed. The tests share one play and one module and run in order, so each starts from the tries,
 * floors and map that the last one left. Cheats set the stage, time is skipped instead of waited
 * for, and `until` waits for the answers to reach the module.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { Commands } from '#game/net/Commands';
import { godFloors, mountainSea } from '#sandbox/continents';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { floors, GOD_RANKING, serverOf } from './floors';
import * as feature from './index';

const { module } = feature;
let play: TestPlay;
let opened: unknown[][];
/**
 * Laid over the map logic so that the checks before a flight let the player through.
 */
const walking = { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, mapId: 1103 };

/**
 * Looks in the room where the player is now, so it finds a god only after he has entered that
 * god's map.
 */
const god = () => play.there.room!.monsters.find(({ table }) => godFloors.some(({ id }) => id === table.id))!;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 280');
  // No god fells him soon.
  play.cheat('season 0 30');
  await play.until(() => Game.player.level === 280);
  Object.assign(Logics.mapLogic, walking);
  opened = [];
  // Notes what would be opened instead of opening it. The second argument is the dialog's name,
  // which a later test looks for.
  Common.dlgMgr.openByName = ((...args: unknown[]) => void opened.push(args)) as never;
  play.open(feature);
  // Waits for both answers, tries and progress, as they come separately.
  await play.until(() => module.curLeftChallenges === 2 && module.curLifeProg > 0);
});
afterAll(() => play.stop());

test('from elsewhere the first press only leads to the keeper', async () => {
  Logics.commonLogic.isNeedShanhaiDupJump = true;
  module.toChallenge(1);
  await play.until(() => play.there.room?.id === mountainSea.map);
  // The press has used up no try, so both are left for the tests that follow.
  expect([Logics.commonLogic.isNeedShanhaiDupJump, module.curLeftChallenges]).toEqual([false, 2]);
});

test('two players strike the same life; once the floor is cleared both claim, each once', async () => {
  const lan = await TestClient.play(play.host.url, 'Lan');
  const there = play.host.world.players.get(lan.role.id)!;
  expect([module.refusal(1), module.refusal(2)]).toEqual([undefined, 'Hãy vượt tầng dưới trước']);
  module.toChallenge(1);
  await play.until(() => play.there.room?.id === godFloors[0].map);
  // Lan is put into the same room directly, which costs no challenge of hers.
  play.host.world.bring(there, play.there.room!);
  const before = module.curLifeProg;
  god().hurt(1000, there);
  await play.until(() => module.curLifeProg <= before - 1000);
  god().hurt(1e9, play.there);
  await play.until(() => module.curfinishFloor === 1);
  // What the challenge itself has brought.
  await play.until(() => opened.some(([, name]) => name === 'CommonAwardDialog'));
  const award = vi.spyOn(play.there.bag, 'award');
  expect(module.isCanGetAward(1)).toBe(true);
  module.awardKillPrize(floors.row(1)!);
  // The second press follows at once, before `isHaveGetAward` can have turned true, yet the bag
  // may be filled just once.
  module.awardKillPrize(floors.row(1)!);
  await play.until(() => module.isHaveGetAward(1));
  await play.answered();
  expect(award).toHaveBeenCalledTimes(1);
  award.mockRestore();
  // He is led out once he has had time to pick things up.
  play.host.world.skip(31_000);
  await play.until(() => play.there.room?.id !== godFloors[0].map);
});

test('a shield keeps the god whole until somebody of its level breaks it, and bears his name', async () => {
  // With two floors cleared the third is next, the one whose row names a level for its shield.
  play.cheat('gods 2');
  await play.until(() => module.curfinishFloor === 2);
  const third = floors.row(3)!;
  expect(module.isShielded(third)).toBe(true);
  module.toChallenge(3);
  await play.until(() => play.there.room?.id === godFloors[2].map);
  const [boss, life] = [god(), god().life];
  // One level short, half the god's life in damage takes nothing and the shield stands. At exactly
  // `needlev` the same blow breaks it.
  play.cheat(`level ${third.needlev! - 1}`);
  boss.hurt(life / 2, play.there);
  expect([boss.life, module.isShielded(third)]).toEqual([life, true]);
  play.cheat(`level ${third.needlev!}`);
  boss.hurt(life / 2, play.there);
  await play.until(() => module.breakShieldPlayers[2] === play.there.name);
  boss.hurt(life / 2, play.there);
  // An upper bound, so it holds whether or not the breaking blow has cost life too.
  expect(boss.life).toBeLessThanOrEqual(life / 2 + 1);
  // The first floor and this one have used up the two tries of the day.
  expect(module.curLeftChallenges).toBe(0);
  // A name that comes without its floor belongs to the one that is fought, also when one between has no shield.
  module.onProgress(4, 100);
  // With four floors cleared the name goes to index 4, the fifth floor; index 3 stays empty.
  module.onNewBreaker('Lan');
  expect([module.breakShieldPlayers[3], module.breakShieldPlayers[4]]).toEqual([undefined, 'Lan']);
});

test('a lost line brings the player back to the god, with the time that he had left', async () => {
  const due = module.exitMapTime;
  await play.reconnect();
  Object.assign(Logics.mapLogic, walking, { isInShanHaiGodMap: () => true });
  // Set to 0 so that the wait below can end only with a fresh answer. That answer must equal
  // `due`, since a new line grants no more time.
  module.exitMapTime = 0;
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.exitMapTime > 0);
  expect([play.there.room?.id, module.exitMapTime]).toEqual([godFloors[2].map, due]);
  module.proxy.leaveMap();
  await play.until(() => play.there.room?.id !== godFloors[2].map);
});

test('whose line breaks as the god wakes has his prize all the same, and whose time runs out meanwhile; who has left has none', async () => {
  const { world } = play.host;
  const lan = world.players.get((await TestClient.play(play.host.url, 'Lan')).role.id)!;
  // Three ways for a challenge to end, each run from a fresh start by the loop below. In the first
  // two the player is gone from the world before the end comes; in the third he walks out himself.
  const ends: Record<string, () => void> = {
    'the god wakes'() {
      // Fetched before the player leaves, because `god` searches his room.
      const boss = god();
      world.leave(play.there);
      boss.hurt(1e12, lan);
    },
    'his time runs out'() {
      world.leave(play.there);
      // One second more than the ten minutes of a challenge.
      world.skip(601_000);
    },
    'he leaves'() {
      world.bringBack(play.there);
      // The full time passes here as well, to show that its running out pays nothing to someone
      // who has left.
      world.skip(601_000);
    },
  };
  const paid: Record<string, boolean> = {};
  for (const [how, end] of Object.entries(ends)) {
    // The number is tries used, not tries left: 0 gives both back, and the 2 after the loop leaves
    // none.
    play.cheat('challenges 0');
    play.cheat('gods 0');
    await play.answered();
    module.proxy.enterMap();
    await play.until(() => play.there.room?.id === godFloors[0].map);
    end();
    await play.reconnect();
    world.skip(1000);
    const told = vi.spyOn(module, 'onPrize');
    module.proxy.challengePrizeShow();
    // `onPrize` is called even when nothing was won, so the wait ends in all three cases and the
    // empty text tells them apart.
    await play.until(() => told.mock.calls.length);
    paid[how] = told.mock.lastCall![0] !== '';
    told.mockRestore();
    // Nobody stays with a god who is awake.
    world.skip(31_000);
    expect(play.there.room?.copy, how).toBe(0);
  }
  // The test of a refused third challenge relies on these used-up tries.
  play.cheat('challenges 2');
  expect(paid).toEqual({ 'the god wakes': true, 'his time runs out': true, 'he leaves': false });
});

test('whoever comes to a god sees him; told nothing he asks what his challenge has brought, and while he fights how the god fares', async () => {
  const closeAll = vi.fn();
  Object.assign(Common.dlgMgr, { closeAll });
  const asked = vi.spyOn(module.proxy, 'challengePrizeShow');
  const watched = vi.spyOn(module.proxy, 'queryServerInfo');
  // Keeps the delayed question from running by itself; the loop takes the callback from the
  // recorded call and runs it by hand.
  const later = vi.spyOn(Common.timMgr, 'setTimeout').mockReturnValue(-1);
  const move = (isInside: boolean): void => {
    Object.assign(Logics.mapLogic, { isInShanHaiGodMap: () => isInside });
    module.onMapChanged();
  };
  // Starts from outside, whatever the earlier tests left, so that the next move counts as
  // entering.
  move(false);
  for (const isTold of [true, false]) {
    move(true);
    // Even an empty prize counts as told, so the question after leaving is dropped.
    if (isTold) module.onPrize('');
    move(false);
    later.mock.calls.findLast(([owner]) => owner === module)![1].call(module);
  }
  later.mockRestore();
  // Two entries give two looks at the god and two closings of dialogs, but just the untold round
  // asks for its prize.
  expect([asked.mock.calls.length, watched.mock.calls.length, closeAll.mock.calls.length]).toEqual([1, 2, 2]);
});

test('the server refuses a third challenge and the prize of a sleeping floor', async () => {
  const told = vi.spyOn(play.there, 'tip');
  module.proxy.enterMap();
  // Index 7 is the eighth floor, which is not cleared. Calling the proxy directly passes by the
  // module's own checks, so the refusals come from the server.
  module.proxy.awardKillPrize(7);
  await play.until(() => told.mock.calls.length === 2);
  expect(told.mock.calls).toEqual([['Hôm nay đã hết lượt khiêu chiến'], ['Chưa đạt điều kiện nhận']]);
});

test('floors fall by the strikes of three servers, which are ranked; they leave some for who comes late in the day', async () => {
  const { world } = play.host;
  // 140 steps of 3 seconds make seven minutes.
  const strike = (): void => { for (let i = 0; i < 140; i++) world.skip(3000); };
  // One second past midnight, so the day is new and nearly all of it lies ahead.
  world.skip(world.midnightMs - world.nowMs + 1000);
  play.cheat('gods 3');
  strike();
  await play.answered();
  // Early in the day seven minutes of strikes must not bring down the fourth floor.
  expect(module.curfinishFloor).toBe(3);
  // One hour before midnight, when the same seven minutes must clear at least one more floor.
  world.skip(world.midnightMs - world.nowMs - 3_600_000);
  strike();
  await play.until(() => module.curfinishFloor >= 4);
  module.queryRank();
  await play.until(() => module.rankInfoArrs.length === 3);
  // `serverOf` gets the server's number back out of each ranking key.
  expect(module.rankInfoArrs.map(({ idKey }) => serverOf(idKey)).sort()).toEqual([1, 3, 7]);
  expect(module.rankInfoArrs[0].type).toBe(GOD_RANKING);
  play.cheat('gods 9');
  strike();
  await play.answered();
  // The tenth floor still stands, even at this late hour.
  expect(module.curfinishFloor).toBe(9);
});

test('once all are awake, challenges turn into prizes; at midnight they sleep again, and what was not taken comes by mail', async () => {
  const { world } = play.host;
  // `hasChallengePrize` needs both: all ten floors cleared and a try left.
  play.cheat('challenges 0');
  play.cheat('gods 10');
  await play.until(() => module.hasChallengePrize);
  module.awardChallengePrize();
  await play.until(() => module.curLeftChallenges === 0);
  // The tries are gone, but the floors' own prizes are still unclaimed, and these must come by
  // mail after midnight.
  expect(module.dots.has('prizes')).toBe(true);
  const mailed = vi.spyOn(world, 'happens');
  world.skip(world.midnightMs - world.nowMs + 1000);
  // The client's midnight is set off by hand, so that the module asks for its tries and progress
  // again.
  Logics.execute(WorldEvent.midNight);
  await play.until(() => module.curfinishFloor === 0 && module.curLeftChallenges === 2);
  expect(mailed.mock.calls.filter(([name]) => name === 'earned').map((call) => call[4])).toContain('Quà Thần Tầng chưa nhận');
  // With no floor cleared, floor 1 lies above `curfinishFloor` and its prize cannot be claimed.
  expect(module.isCanGetAward(1)).toBe(false);
});

test('a request leaves out a value of 0', () => {
  const sent: number[] = [];
  // Keeps the length of each packet and sends nothing.
  vi.spyOn(Game.server, 'sendQueue').mockImplementation((packet) => void sent.push(packet.length));
  module.proxy.awardKillPrize(0);
  module.proxy.awardKillPrize(1);
  module.proxy.enterMainLand();
  // Measured against the first packet: index 1 adds the 8 bytes of one int64, while index 0 and a
  // missing keeper add nothing.
  expect(sent.map((length) => length - sent[0])).toEqual([0, 8, 0]);
  expect(Commands.MSG_SHANHAIDUP).toBeGreaterThan(0);
});
