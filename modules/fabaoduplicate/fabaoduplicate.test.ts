/*
 * Plays the ladders through a started event and waits for each answer before going on. The tests
 * share one player and run in order: the first clears stage 1, and the second needs that to see
 * the count fall back to 0. Dialogs are not opened but gathered in a list, from which the first
 * test takes the win and presses on.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import * as feature from './index';
import { ladderActivity } from './ladders';

const { module } = feature;
const fun = F.FABAO_DUPLICATE;
const ladder = module.ladders.get(fun)!;
let play: EventPlay;
const opened: [name: string, data: DungeonResult][] = [];

beforeAll(async () => {
  play = await startEvents(ladderActivity(9));
  // The map is not drawn here, so its answers are fixed; toFight would refuse every fight if
  // isCanFly said no.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, timeOverSuccussMap: () => false });
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: DungeonResult) => void opened.push([name, data])) as never;
  play.cheat('level 25');
  // Power follows the level with its own message, so both are awaited before the feature opens.
  await play.until(() => Game.player.level === 25 && Game.player.fightPower > 3000);
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

test('stages follow one another until the player is too weak, who is then led out', async () => {
  // Nothing is cleared yet, so stage 2 is locked and the player stays outside.
  module.toFight(fun, 2);
  expect(play.there.room?.copy).toBe(0);
  module.toFight(fun, 1);
  await play.until(() => Logics.commonduplicateLogic.isRunning);
  play.cheat('win');
  await play.until(() => opened.some(([name]) => name === 'DupoverSuccessPanel') && ladder.cleared === 1);
  const [, won] = opened.at(-1)!;
  expect([won.then, won.seconds]).toEqual(['next', 10]);
  // Read before going on, since it decides which of the two endings to wait for.
  const isStrong = ladder.isMet(2);
  won.go();
  if (isStrong) await play.until(() => Logics.commonduplicateLogic.curCommonDuplicateConfig()?.difficulty === 2);
  else await play.until(() => !play.there.room?.copy);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  // What is won is not fought again.
  const entered = vi.spyOn(ladder, 'enter');
  module.toFight(fun, 1);
  expect(entered).not.toHaveBeenCalled();
});

test('other ladders are closed, and after its week the first one begins below', async () => {
  const before = play.told.length;
  // Calls enter directly, past the page's own refusals, so that the answer comes from the server.
  module.ladders.get(F.KERUN_DUPLICATE)!.enter(1);
  await play.until(() => play.told.length === before + 1);
  play.cheat('serverday 8');
  // Its event asks when it begins.
  activity(ladderActivity(9)).queryInfo();
  await play.until(() => ladder.cleared === 0);
});
