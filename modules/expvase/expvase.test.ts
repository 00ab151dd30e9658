/*
 * Plays the bottle through against a running test world: a card adds claims, kills fill the
 * bottle, and each kind of claim pays out. Both tests share one player, raised to level 30
 * beforehand, and each step waits for the module's state to change, as answers arrive later.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { Claim, DOUBLE_PRICE, FULL } from './bottle';
import * as feature from './index';

const { module } = feature;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 30');
  await play.until(() => Game.player.level === 30);
  play.open(feature);
  // max starts at 0, so a higher value proves that the first answer has come.
  await play.until(() => module.expBottleInfo.max > 0);
});
afterAll(() => play.stop());

test('a card brings further times at once', async () => {
  // Read before the card is given, so that the gain of 2 is measured against the old numbers.
  const { sum, max } = module.expBottleInfo;
  play.cheat('card 2 30');
  await play.until(() => module.expBottleInfo.max === max + 2);
  expect(module.expBottleInfo.sum).toBe(sum + 2);
});

test('ten kills fill the bottle, which brings the level\'s experience; for KNB twice as much', async () => {
  const { there } = play;
  const exp = (): number => there.attribute(PlayerAttrib.ATTRIB_EXP);
  // Each round brings the player to the room and fells one living monster there. The event is sent
  // once, after the last of them, so the module hears of the kills together.
  const kill = (count: number): void => {
    for (let i = 0; i < count; i++) {
      const room = play.host.world.room(1104);
      play.host.world.bring(there, room);
      const wolf = room.monsters.find(({ isAlive, table }) => isAlive && table.sort === 1)!;
      wolf.hurt(wolf.life, there);
    }
    Common.evtMgr.dispatch(ModuleEvent.actor_kill, there.id, 0);
  };
  // Nine kills leave exactly one missing, the last step before the bottle is full.
  kill(FULL - 1);
  await play.until(() => module.refusal(Claim.plain) === 'Diệt thêm 1 quái vật để đầy Bình');
  expect(module.dots.has('full')).toBe(false);
  kill(1);
  await play.until(() => module.refusal(Claim.plain) === undefined);
  // With the purse emptied, only the double claim may be refused. The sum is given back for the
  // later purchase.
  const knb = there.bag.count(5);
  there.bag.take(5, knb);
  await play.until(() => module.refusal(Claim.double) !== undefined);
  expect(module.refusal(Claim.plain)).toBeUndefined();
  there.bag.give(5, knb);
  let before = exp();
  // Sent directly, because claim would wait for the player's confirmation.
  Game.commander.msgAction.toAwardExp(2, Claim.plain);
  module.toQueryInfo();
  await play.until(() => module.expBottleInfo.killNum === 0);
  expect(exp() - before).toBe(module.getExp());
  // A second claim on the emptied bottle must bring the player a message.
  const told = vi.spyOn(there, 'tip').mockClear();
  Game.commander.msgAction.toAwardExp(2, Claim.plain);
  await play.until(() => told.mock.calls.length);
  kill(FULL);
  await play.until(() => module.refusal(Claim.double) === undefined);
  before = exp();
  module.claim(Claim.double);
  await play.until(() => module.expBottleInfo.killNum === 0);
  expect([exp() - before, knb - there.bag.count(5)]).toEqual([2 * module.getExp(), DOUBLE_PRICE]);
});
