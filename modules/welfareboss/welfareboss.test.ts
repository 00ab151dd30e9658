/*
 * Plays the feature against a started event server, from the promised prizes to a won fight and
 * the refusals after it. Both tests share one play and one module, and wait for each answer before
 * they go on.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import * as feature from './index';

const { module } = feature;
const [first] = module.bosses;
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(numbers.towers.activity + 30);
  // These stand in for the map logic, so that no flight or running holds up the way to the fight.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, timeOverSuccussMap: () => false });
  Common.dlgMgr.openByName = (() => undefined) as never;
  play.open(feature);
  // The tests start only once the server has told what a unit of experience is worth.
  await play.until(() => module.awardNum1);
});
afterAll(() => play.stop());

test('the bosses promise the experience of today\'s level', async () => {
  // Kept from before the rise in level, which must make the module ask again.
  const { awardNum1 } = module;
  play.cheat('level 90');
  await play.until(() => module.awardNum1 > awardNum1);
});

test('10 K Xu bring the first boss, once a day; sweeping him takes its activation', async () => {
  // Before any recharge the attempt must bring one message.
  first.enter(1);
  await play.until(() => play.told.length === 1);
  // 1000 here makes the 10 units that open place 0 but not place 1.
  play.cheat('recharge 1000');
  await play.until(() => module.isOpen(0));
  expect([module.refusalOf(0), module.isOpen(1)]).toEqual([undefined, false]);
  module.meet(0);
  await play.until(() => Logics.commonduplicateLogic.isRunning);
  const money = play.there.bag.count(4);
  play.cheat('win');
  await play.until(() => first.cleared === 1);
  // The silver of the first row in the prize table.
  expect(play.there.bag.count(4) - money).toBe(200_000);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  await play.until(() => typeof module.refusalOf(0) === 'string');
  first.enter(1);
  // Calls the sweep directly, past the module's own check. This and the entry above must each add
  // a message, making three.
  Logics.commonduplicateLogic.toQuickfight(15, 1, 1, false);
  await play.until(() => play.told.length === 3);
});
