/*
 * Plays the activation of wraith places against the running server: what is refused, what is paid,
 * and what happens to a place whose piece is taken off. The steps build on one another, so the
 * number of keys left at each point depends on all that came before.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { growingType, materialOf } from '#sandbox/gearLines';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';

countsBy('wraithsequipactivate');

const key = materialOf('isRingWraithsEquip', 1);
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);
const worn = (position: number): boolean => Logics.itemLogic.itemEquip.has(position);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 90');
  play.open({ module });
});
afterAll(() => play.stop());

test('a place is activated for its piece and keys, and the piece goes in; four of them show the fifth; nothing is paid for twice', async () => {
  const { positions } = module;
  // Keeps the tips from being shown and records them, so that the last message can be compared
  // below.
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  play.cheat(`give ${key} 100`);
  await play.until(() => held(key) === 100);
  // The keys alone do not do.
  expect(module.activateRefusal(positions[0])).toMatchObject({ item: growingType(positions[0], 'isRingWraithsEquip', 1) });
  for (const position of positions.slice(0, 5)) play.cheat(`give ${growingType(position, 'isRingWraithsEquip', 1)} 1`);
  await play.until(() => held(growingType(positions[4], 'isRingWraithsEquip', 1)) === 1);
  // Neither the game nor the server dresses a place that is not activated.
  expect(Logics.itemLogic.checkEquip(Logics.itemLogic.getItemByType(growingType(positions[0], 'isRingWraithsEquip', 1))!)).toBe(false);
  // Sends the request directly, past the checks of the module, to see that the server refuses by
  // itself.
  const ask = (position: number): void => Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_ActivateWraithsEquip, position);
  // The fifth place is asked for too early. If this were granted, the fifth place would not be
  // refused for the places before it in the loop below, and the keys would not come out at 90.
  ask(positions[4]);
  for (const position of positions.slice(0, 4)) {
    // Checked before each of the four activations, so even with three places filled the fifth is
    // still refused.
    expect(module.activateRefusal(positions[4])).toBe('Hãy lấp đầy các vị trí phía trước');
    expect(module.activate(position)).toBe(true);
    // The piece goes in without a separate request, so waiting for it to be worn also waits for
    // the activation.
    await play.until(() => worn(position));
  }
  // The four activations together took 10 of the 100 keys. The fifth place is now free to
  // activate, while the first refuses a second time and says why.
  expect([held(key), module.activateRefusal(positions[4]), module.activate(positions[0]), told.mock.lastCall]).toEqual([
    90,
    undefined,
    false,
    ['Đã kích hoạt'],
  ]);
  // An empty place stays activated: it cannot be paid for again, and takes its piece back.
  Logics.itemLogic.unEquip(positions[0]);
  await play.until(() => !worn(positions[0]));
  // Asks the server again for a place that is activated but empty, which must not take keys.
  ask(positions[0]);
  const piece = Logics.itemLogic.getItemByType(growingType(positions[0], 'isRingWraithsEquip', 1))!;
  expect([module.activate(positions[0]), held(key)]).toEqual([false, 90]);
  Logics.itemLogic.useItem(piece, Game.player.id);
  await play.until(() => worn(positions[0]));
  // By now the piece has gone back in through a later request, so a payment for the repeated
  // activation would show in this count.
  expect(held(key)).toBe(90);
  // Four pieces of one set bring its first bonus.
  const given = positions.reduce((sum, position) => sum + (Logics.itemLogic.itemEquip.get(position)?.atk ?? 0), 0);
  // `given` is the attack of the worn pieces themselves. What the total has beyond it is the bonus
  // of the set, 500.
  expect(module.totals[0].atk - given).toBe(500);
});
