/*
 * Plays the rebirth bosses against a sandbox server. Both cases share one play, and the second
 * goes on where the first ends, on the map of the second boss.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { rebirthBosses } from '#sandbox/rebirthBosses';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';

const { module } = feature;
const [first, second, third] = rebirthBosses;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  play.open(feature);
});
afterAll(() => play.stop());

test('each rebirth that counts opens the way to a further boss, and the panel leads from one to the next', async () => {
  const told = vi.spyOn(play.there, 'tip');
  expect([module.openLayers, module.refusal(module.getBossInfo(first.id))]).toEqual([[], 'Cần 1 Chuyển']);
  // Sent past the client's own check, so the server has to refuse, and it does so in the same
  // words.
  Game.commander.zhuanshengboss.enterMap(first.id);
  await play.until(() => told.mock.calls.length);
  expect(told).toHaveBeenCalledWith('Cần 1 Chuyển');

  play.cheat('rebirth 20');
  await play.until(() => module.openLayers.length === 2);
  expect(module.tracedOn().map(({ id }) => id)).toEqual([first.id, second.id]);
  module.toFight(first.id);
  await play.until(() => play.there.room?.id === first.map);
  // Flying is refused from here on, yet the way from one boss map to the next must stay open.
  Object.assign(Logics.mapLogic, { isCanFly: () => false, mapId: first.map });
  module.onMapChanged();
  // The third layer is still closed at this point, so it is the request after it that moves him.
  Game.commander.zhuanshengboss.enterMap(third.id);
  Game.commander.zhuanshengboss.enterMap(second.id);
  await play.until(() => play.there.room?.id === second.map);
});

test('who felled a boss, and when he returns, is known after a lost line too', async () => {
  play.cheat('slay');
  await play.until(() => !module.isAlive(module.getBossInfo(second.id)!));
  // Emptied so that a name found later can only have come in after the new login.
  module.killers.clear();
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.killers.size);
  expect([module.killers.get(second.id), module.isAlive(module.getBossInfo(second.id)!)]).toEqual([play.there.name, false]);
  module.toLeave();
  await play.until(() => play.there.room?.id !== second.map);
});
