/*
 * Plays the lord hunt against a sandbox server, from a shut door to the kill and the way out, then
 * checks the prize text and the state message by themselves. The tests share one play and depend
 * on their order: the first leaves the player with two tokens and no guild, and the second brings
 * him into a guild and spends one token.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { XByteArray } from '#game/net/XByteArray';
import { guilds } from '#sandbox/server/guilds';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { legendaryLords } from '#sandbox/wilderness';
import * as feature from './index';
import { LORD_TOKEN, lordState, lordStates } from './lords';

const { module } = feature;
const HOUR = 3_600_000;
const [lord] = legendaryLords;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  const { world } = play.host;
  // Moves the clock on to noon, within the hours when the lords can be fought. Counting from 36
  // keeps the difference above zero: at 15:00 it skips 21 hours, at 10:00 26 % 24 = 2.
  world.skip((36 * HOUR - world.dayTimeMs) % (24 * HOUR));
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  // Too weak for each of them alone.
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(2);
  play.open(feature);
  // Until a lord's state is known, `refusal` answers that there is no news of him, which would
  // hide the answers tested below.
  await play.until(() => module.states.size === legendaryLords.length);
});
afterAll(() => play.stop());

test('without a guild or a token the door stays shut, and nothing is taken', async () => {
  const told = vi.spyOn(play.there, 'tip');
  const offered = vi.spyOn(Logics.shopLogic, 'open').mockReturnValue(undefined);
  // Without a token `toFight` opens the shop before it looks at guild or hours.
  module.toFight(lord.monster);
  expect(offered).toHaveBeenCalledTimes(1);
  play.cheat(`give ${LORD_TOKEN} 2`);
  await play.until(() => Logics.itemLogic.getItemByType(LORD_TOKEN));
  const refusal = (): unknown => module.refusal(module.getBossInfo(lord.monster));
  expect(refusal()).toBe('Hãy gia nhập Tiên Minh trước');
  // A lord who is away is named before the missing guild, since the guild comes last.
  const lives = vi.spyOn(module, 'isAlive').mockReturnValue(false);
  expect(refusal()).toBe('Lãnh Chúa chưa trở lại');
  lives.mockRestore();
  // Goes past the module's own refusal, so that the server has to say no by itself.
  module.proxy.enterMap(lord.id);
  await play.until(() => told.mock.calls.length);
  expect([play.there.room?.id === lord.map, play.there.bag.count(LORD_TOKEN)]).toEqual([false, 2]);
});

test('a member pays once at the door; 15 seconds after the kill he stands outside again, whatever else is reported', async () => {
  const { host: { world }, there } = play;
  // Membership is needed on both sides: the server's list lets him in at the door, and
  // `myxianmengInfo` below satisfies the module's gate.
  guilds(world).all[0].members.push({ id: there.id, post: 0, joinedMs: 0, leftMs: 0, con: 0 });
  Logics.commonLogic.myxianmengInfo = { id: 1, name: 'Mây' };
  module.toFight(lord.monster);
  await play.until(() => there.room?.id === lord.map);
  expect(there.bag.count(LORD_TOKEN)).toBe(1);
  Object.assign(Logics.mapLogic, { mapId: lord.map });
  // The map id was set by hand, so the change is told by hand too. This asks at once for the
  // lord's life and state.
  module.onMapChanged();
  await play.answered();
  // No countdown runs while the lord lives.
  expect([module.leavesAtMs, module.line]).toEqual([0, 'HP: 100%']);
  const foe = there.room!.monsters.find(({ table }) => table.id === lord.monster)!;
  // Who falls gets up there: he has paid.
  there.hurt(there.life, foe);
  // Longer than the 15 seconds for picking up, so a fall that sent him out on that countdown would
  // show.
  world.skip(36_000);
  expect([there.isAlive, there.room?.id]).toEqual([true, lord.map]);
  // Rounded down here and up in the line: of 1001 life 500 are left, 49.95 percent, shown as 50.
  foe.setLife(Math.floor(foe.strength.life / 2));
  module.proxy.toQueryBossHP(lord.id);
  await play.until(() => module.line === 'HP: 50%');
  play.cheat('slay');
  await play.until(() => module.leavesAtMs > 0);
  // Later reports must not move this moment, or the countdown would start over with each of them.
  const due = module.leavesAtMs;
  expect(Math.round((due - Common.timMgr.serverTime) / 1000)).toBeLessThanOrEqual(15);
  module.proxy.toQueryInfo(lord.id);
  await play.until(() => module.stateOf(module.getBossInfo(lord.monster)!)?.killName === there.name);
  module.dataChanged();
  expect(module.leavesAtMs).toBe(due);
  // One second more than the 15, so the stay is over.
  world.skip(16_000);
  await play.until(() => there.room?.id !== lord.map);
});

test('a heap of 25 shows as five, and one of 250 as it is', () => {
  const opened = vi.fn();
  // `openShared` ends in this call, whose third argument is the list of things won.
  Object.assign(Common.dlgMgr, { openByName: opened });
  module.onPrize('990000069-25|');
  // The pattern for the heap is anchored at its end, so 250 does not pass for 25. The bar at the
  // end leaves an empty entry, which is dropped.
  module.onPrize('990000069-250|');
  expect(opened.mock.calls.map(([, , won]) => won)).toEqual([Array(5).fill('990000069-5'), ['990000069-250']]);
});

test('of more lords than the message holds, those that are there stand', () => {
  const body = new XByteArray();
  lordStates.write(body, [lordState.make({ id: 2, killName: 'Lạc Vân' })]);
  // The first byte is the number of lords. It now claims three where one was written, so reading
  // must end when the bytes run out.
  body.block[0] = 3;
  expect(lordStates.read(new XByteArray(body.block)).map(({ id, killName }) => [id, killName])).toEqual([[2, 'Lạc Vân']]);
});
