/*
 * Plays the realm land against a running test server: cheats change the player, and the tests wait
 * until the client's module has caught up. They check which layers let him in, which bosses the
 * assistant is offered, what the server refuses and when boss times are asked for. The tests
 * depend on their order, since each goes on with the realm level and the room that the one before
 * it left.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { realmLand } from '#sandbox/bossFamilies';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';

const { module } = feature;
/**
 * Boss ids by layer, lowest first; ids[2][2] is the third boss of the third layer.
 */
const ids = realmLand.map(({ bosses }) => bosses.map(({ id }) => id));
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  // Replaces the client's own checks on flying, so that these do not stand in the way of a fight.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  play.open(feature);
});
afterAll(() => play.stop());

test('a realm opens its layer and the one below; whoever has outgrown a layer, or not reached it, reads so', async () => {
  // One boss speaks for its whole layer, as the lock is set by layer.
  const refusals = (): unknown[] => ids.map(([first]) => module.refusal(module.getBossInfo(first)));
  expect(refusals()).toEqual(Array(3).fill('Cảnh Giới chưa đạt yêu cầu vào'));
  play.cheat('realmlevel 5');
  await play.until(() => module.top === 2);
  expect(refusals()).toEqual([undefined, undefined, 'Cảnh Giới chưa đạt yêu cầu vào']);
  play.cheat('realmlevel 7');
  await play.until(() => module.top === 3);
  expect(refusals()).toEqual(['Cảnh Giới quá cao, không thể vào', undefined, undefined]);
});

test('the assistant has small bosses and masters apart, and only those of the two layers that live and can be beaten', async () => {
  const { commonLogic } = Logics;
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(0);
  // Reckons the lists anew now that reach is replaced.
  module.dataChanged();
  await play.until(() => commonLogic.helperBossArr[1]?.length === 4);
  // The two masters come from the upper layers, higher one first. With the four small bosses that
  // makes six living.
  expect([commonLogic.helperBossArr[9], commonLogic.realmbossnum]).toEqual([[ids[2][2], ids[1][2]], 6]);
  // The best first, and none twice while he sleeps.
  const [best] = commonLogic.helperBossArr[1];
  module.toFight(best);
  const { world } = play.host;
  await play.until(() => play.there.room?.id === realmLand[2].map);
  play.cheat('slay');
  // Two small bosses are left, not three: with him inside the third layer the slaying takes more
  // than the best from the list.
  await play.until(() => commonLogic.helperBossArr[1].length === 2 && !commonLogic.helperBossArr[1].includes(best));
  // Just over five minutes, after which the slain boss is back at the head of the list.
  world.skip(301_000);
  await play.until(() => commonLogic.helperBossArr[1][0] === best);
});

test('the server keeps the outgrown layer closed, whatever the client asks', async () => {
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Sent through the commander directly, past the module's refusal, so that the answer is the
  // server's own.
  Game.commander.fightboss.toFight(ids[0][0]);
  await play.until(() => told.mock.calls.length);
  // He is still in the room that the test before brought him to.
  expect(play.there.room?.id).toBe(realmLand[2].map);
});

test('the bosses\' times are asked for on each map that he enters, and when another layer is the highest', async () => {
  const asked = vi.spyOn(Game.commander.fightboss, 'getMonsterInfoByType');
  Common.evtMgr.dispatch(ModuleEvent.toqueryrealmboss);
  // One request for each of the two sorts, small bosses and masters.
  expect(asked.mock.calls.flat().sort()).toEqual([107, 108]);
  asked.mockClear();
  // Going from level 7 back to 5 lowers the top layer from 3 to 2, which must ask for both sorts
  // again.
  play.cheat('realmlevel 5');
  await play.until(() => asked.mock.calls.length === 2);
});
