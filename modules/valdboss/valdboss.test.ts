/*
 * Plays Valdor's layers and a whole round of bottles against a started host, then checks the
 * packing of the round's state on its own. The tests share one play and one module, whose state
 * carries on from step to step. Requests are answered later, so each is followed by a wait for its
 * effect before the next one is sent.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ActionId } from '#game/net/ActionId';
import { valdorLand } from '#sandbox/bossFamilies';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { BottleAct, BOTTLE, BOTTLES, positions, prizeIn, SHOVEL, withPrize } from './bottles';
import * as feature from './index';

countsBy('conditionalunlocking');

const { module } = feature;
let play: TestPlay;
const opened: string[] = [];

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(0);
  vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(() => undefined);
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  play.open(feature);
  await play.until(() => Logics.commonLogic.helperBossArr[5]?.length);
});
afterAll(() => play.stop());

/**
 * Opens a bottle and waits until `count` are open in all, since a second request is held back
 * while an answer is awaited.
 */
const opens = async (position: number, count: number): Promise<void> => {
  module.openBottle(position);
  await play.until(() => module.openBoxCount() === count);
};

test('the first layer is number 0; pieces from Valdor open the next ones, and he is asked before he goes elsewhere', async () => {
  expect([module.top, [...module.layers.keys()], module.lockOf(1)]).toEqual([0, [0, 1, 2], 'Cần: Mang 2 món Valdor (0/2)']);
  play.cheat('gear valdor 1');
  await play.until(() => module.top === 2);
  const from = play.there.room?.id;
  // Layer 0 is no longer the recommended one, so a message box opens and the player stays in his
  // room.
  module.toFight(valdorLand[0].bosses[0].id);
  await play.answered();
  expect([opened, play.there.room?.id]).toEqual([['MessageBoxDialog'], from]);
  // The recommended layer is entered without a question.
  module.toFight(valdorLand[2].bosses[0].id);
  await play.until(() => play.there.room?.id === valdorLand[2].map);
});

test('a round of bottles: the first is free, each further one takes a shovel more, the ninth begins the next round', async () => {
  play.cheat(`give ${BOTTLE} 2`);
  await play.until(() => module.bottleBoxBubble());
  // No page is in view, so `turn` opens the hall; the stub lets that be counted without building
  // it.
  const hall = vi.spyOn(module, 'open').mockReturnValue();
  module.openBottles();
  await play.until(() => module.isOpen && module.bottleAwardInfo.length === BOTTLES);
  // On Valdor's maps the button stands on a panel: the bottles are in the hall.
  expect(hall).toHaveBeenCalledOnce();
  await opens(3, 1);
  // Without a shovel the server refuses, and the same bottle can be asked for again.
  const told = vi.spyOn(play.there, 'tip').mockClear();
  module.openBottle(4);
  await play.until(() => told.mock.calls.length === 1);
  await play.answered();
  // Bottles two to eight cost 1 + 2 + 3 + 4 + 5 + 6 + 7 = 28 shovels, which is why none are left
  // at the end.
  play.cheat(`give ${SHOVEL} 28`);
  await play.until(() => module.bottleBoxBubble());
  await opens(4, 2);
  // An answer that no round was begun must leave a known round as it is.
  play.there.answer(ActionId.valdBottleMSG, [BottleAct.FinishTask, 0, 0]);
  await play.answered();
  expect(module.openBoxCount()).toBe(2);
  // After a new start of the page he finds his round again, with no bottle left to begin one.
  play.there.bag.take(BOTTLE);
  // Back to what the module knows before any answer. With `isOpen` undefined it asks the server
  // without checking for a bottle, and the refusal tells it that an old round goes on.
  Object.assign(module, { isOpen: undefined, boxMask: 0, isCounted: false, bottleAwardInfo: [], arePrizesTold: false });
  module.openBottles();
  await play.until(() => module.openBoxCount() === 2 && module.isOpen && module.bottleAwardInfo.length === BOTTLES);
  play.cheat(`give ${BOTTLE} 1`);
  const rest = positions.filter((position) => !module.isOpenByIndex(position));
  // Two are open already, so the remaining six bring the count from 3 to 8.
  for (const [i, position] of rest.entries()) await opens(position, 3 + i);
  // Eight different numbers mean that no prize came twice.
  expect([play.there.bag.count(SHOVEL), new Set(positions.map((position) => module.indexByCurBox(position))).size]).toEqual([0, BOTTLES]);
  // All are open: it calls for the bottle that begins another round, and asks for no shovel.
  expect(module.bottleBoxBubble()).toBe(true);
  module.startRound();
  await play.until(() => module.openBoxCount() === 0 && play.there.bag.count(BOTTLE) === 0);
  // Sent directly, because `quit` would first ask about the eight bottles that are still closed.
  Game.commander.msgAction.valdBottleMSG(BottleAct.Quit);
  await play.until(() => !module.isOpen);
});

test('the state of eight bottles holds each of their prizes', () => {
  // Bottle 1 gets prize 8 and bottle 8 gets prize 1. With four bits each, the state reads 12345678
  // in hexadecimal, the last bottle in front.
  const state = positions.reduce((all, position) => withPrize(all, position, 9 - position), 0);
  expect(positions.map((position) => prizeIn(state, position))).toEqual([8, 7, 6, 5, 4, 3, 2, 1]);
});
