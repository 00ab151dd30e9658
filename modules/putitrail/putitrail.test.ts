/*
 * Plays the trial in a running test world: a run to its end, the prize at midnight, a run left
 * early, and then the table of prizes. The tests share one play and the list of dialogs that were
 * opened by name.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { RankList } from '#game/rank/RankList';
import { WorldEvent } from '#game/WorldEvent';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';

const { module } = feature;
let play: TestPlay;
const opened: DungeonResult[] = [];

// The map logic is stubbed so that a fight can start without a real flight, and dialogs are
// recorded instead of shown; the last one recorded is the result that the first test reads.
beforeAll(async () => {
  play = await startPlay();
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, timeOverSuccussMap: () => false });
  Common.dlgMgr.openByName = ((_feature: string, _name: string, data: DungeonResult) => void opened.push(data)) as never;
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

// Two blows of 123,456 and 44 add up to 123,500, which the result dialog shortens to a text with
// 12,4. The skip of 181 seconds goes one beyond the 180 that a run lasts.
test('what one strikes in three minutes is the score; midnight brings the prize of its place', async () => {
  module.toFight();
  await play.until(() => Logics.commonduplicateLogic.isRunning);
  const [boss] = play.there.room!.monsters;
  boss.hurt(123_456, play.there);
  boss.hurt(44, play.there);
  play.host.world.skip(181_000);
  await play.until(() => module.best === 123_500 && Logics.commonduplicateLogic.isWon);
  expect([opened.at(-1)?.text?.(), module.left]).toEqual([expect.stringContaining('12,4'), 1]);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  const { world } = play.host;
  const earned = vi.spyOn(world, 'happens');
  // He asks on the new day before the server has noticed that it is one.
  world.stop();
  // The clock's offset grows by what is missing until midnight, so the query arrives exactly on
  // the new day.
  Object.assign(world, { aheadMs: (world as unknown as { aheadMs: number }).aheadMs + world.midnightMs - world.nowMs });
  module.trail.query();
  await play.answered();
  world.start();
  await play.until(() => earned.mock.calls.some(([name]) => name === 'earned'));
  expect(earned.mock.calls.find(([name]) => name === 'earned')!.slice(3)).toEqual([module.prizeOf(1), expect.stringContaining('hạng 1')]);
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.best === 0 && module.left === 2);
  // Who goes before the end keeps what he has struck.
  module.toFight();
  await play.until(() => play.there.room?.monsters.length === 1 && play.there.room.copy);
  play.there.room!.monsters[0].hurt(500, play.there);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  Logics.execute(WorldEvent.onMapChanged, 0, 0);
  await play.until(() => module.best === 500 && module.left === 1);
});

// Twenty places at four a page make 5 pages even without records. Place 21 lies behind the last
// award, so its list of prizes is empty and num is undefined.
test('each prize can be looked at though nobody stands there yet; places behind the last one have none', () => {
  expect(new RankList(module.ranking).pages).toBe(5);
  expect([1, 7, 20, 21].map((place) => module.prizeOf(place)[0]?.num)).toEqual([20, 8, 5, undefined]);
});
