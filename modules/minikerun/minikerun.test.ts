/*
 * Plays the little beasts' gear in one session at level 60: pages that open, the raising screen,
 * pills, and a piece that comes at its time. The tests run in order and build on each other: the
 * second can put a piece on the second page only because the first has opened it, and the pills
 * are measured on what is worn by then. Waits stand between the steps, since the client learns of
 * each change only from the server's answer.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { pageRefusal, placesOn } from '#game/items/places';
import { equipLines } from '#game/items/equipLines';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { growingType, materialOf } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { MiniKerunEquipUpLevView } from './ui';

const line = equipLines.isMiniKerunEquip;
const { up } = module.steps;
const [first, second] = [placesOn(line, 0), placesOn(line, 1)];
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open({ module });
});
afterAll(() => play.stop());

/**
 * Puts a piece of the given rank on a place and returns once it is worn. The wait for exactly one
 * piece needs a bag that holds none of this type before.
 */
const wear = async (position: number, rank: number): Promise<void> => {
  const type = growingType(position, 'isMiniKerunEquip', rank);
  play.cheat(`give ${type} 1`);
  await play.until(() => held(type) === 1);
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => ownGear.worn(position)?.rank === rank);
};

test('six special pieces at their top open the next page, which stays open; the server dresses no closed one', async () => {
  const refused = vi.spyOn(play.there, 'tip');
  // The first place gets rank 9 and the other five rank 10, so a single step is missing for the
  // second page.
  for (const [i, position] of first.slice(0, 6).entries()) await wear(position, i ? 10 : 9);
  // A plain piece in the seventh place: `up` must neither count it as waiting nor be able to raise
  // it.
  await wear(first[6], 1);
  const piece = growingType(second[0], 'isMiniKerunEquip', 1);
  play.cheat(`give ${piece} 1`);
  play.cheat(`give ${materialOf('isMiniKerunEquip', 0)} 999`);
  await play.until(() => held(piece) && held(materialOf('isMiniKerunEquip', 0)));
  // With the material at hand only the rank 9 piece can be raised, so it alone is waiting.
  expect([pageRefusal(line, 1, ownGear), up!.waiting(), up!.can(first[6])]).toEqual(['Trang bị của trang trước chưa đạt cấp tối đa', [first[0]], false]);
  // A client that does not ask itself.
  Game.commander.item.useItem(Logics.itemLogic.getItemByType(piece)!.id, Game.player.id, second[0]);
  // The refusal has to come from the server, and the place on the second page stays bare.
  await play.until(() => refused.mock.calls.length === 1);
  expect([refused.mock.calls.flat(), ownGear.worn(second[0])]).toEqual([['Trang bị của trang trước chưa đạt cấp tối đa'], undefined]);
  // From rank 9 to 10: now all six are at their top.
  up!.raise(first[0]);
  await play.until(() => !pageRefusal(line, 1, ownGear));
  // The open page must be published while the piece is still on, since that is what is kept once
  // it comes off.
  await play.until(() => Logics.commonLogic.minikerunPageOpen[1]);
  Logics.itemLogic.unEquip(first[0]);
  await play.until(() => !ownGear.worn(first[0]));
  // Also after the next start.
  Logics.commonLogic.minikerunPageOpen = [];
  // The answer goes through the module's `minikerunopen` listener, which fills the emptied list
  // from the saved text.
  Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_MINIKERUNPAGES);
  await play.until(() => Logics.commonLogic.minikerunPageOpen[1]);
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(piece)!);
  await play.until(() => ownGear.worn(second[0]));
  // The second page holds one piece of rank 1, far from its top, so the third remains closed.
  expect([pageRefusal(line, 1, ownGear), pageRefusal(line, 2, ownGear)]).toEqual([undefined, 'Trang bị của trang trước chưa đạt cấp tối đa']);
});

test('whoever raises pieces and turns to another page stays at the same place', async () => {
  // The third place of the second page needs a piece, so that there is something to stay at after
  // the turn.
  await wear(second[2], 1);
  const page = stage.addChild(Object.assign(new MiniKerunEquipUpLevView(), { data: { places: first, slot: first[2] } }));
  const chosen = (): number => (page.__itemNeed1.dataSource.data as Item).position;
  const before = chosen();
  page.__pages.selectedIndex = 1;
  // Gives the turned page time to draw before the chosen item is read.
  pass(100);
  expect([before, chosen()]).toEqual([first[2], second[2]]);
  page.removeSelf();
});

test('pills add their own, the rarer ones raise every piece; here and on the server alike', async () => {
  const [total] = module.totals;
  const [atk, strength] = [total.atk, play.there.strength.atk];
  const pieces = module.positions.reduce((sum, position) => sum + (ownGear.piece(position)?.atk ?? 0), 0);
  // None is there to be eaten.
  expect(module.eatRefusal(1)).toEqual({ item: miniBeastPills[1], num: 1 });
  play.cheat('littlebeastpills 2');
  await play.until(() => held(miniBeastPills[2]) === 2);
  // Each pill waits until its count has risen by one, so that two uses never overlap. The third
  // kind is left uneaten.
  for (const kind of [0, 0, 1]) {
    const before = Logics.commonLogic.minikerunEquipPill[kind];
    module.eat(kind);
    await play.until(() => Logics.commonLogic.minikerunEquipPill[kind] === before + 1);
  }
  const plain = module.positions.reduce((sum, position) => sum + (ownGear.worn(position)?.atk ?? 0), 0);
  // Two pills of the first kind bring 300 each and the one of the second 1500, together 2100; half
  // a percent of the worn pieces' attack comes on top.
  expect(total.atk - atk).toBeCloseTo(2 * 300 + 1500 + plain * 0.005);
  // The server's attack may differ from the client's by up to 1. `pieces` above 0 makes sure that
  // there was something to raise.
  expect([held(miniBeastPills[0]), Math.abs(play.there.strength.atk - strength - (total.atk - atk)) <= 1, pieces > 0]).toEqual([0, true, true]);
});

test('a piece that comes at its time is told before, and comes', async () => {
  const shown = vi.fn();
  // Stands in for opening screens and notes which are asked for; the name is the second argument.
  Object.assign(Common.moduleMgr, { getScreen: shown });
  play.cheat('littlebeastfall 2');
  await play.until(() => Logics.commonLogic.miniKerunEquipDownInfo[first[1]] !== undefined);
  expect(shown.mock.calls.map(([, name]) => name as string)).toContain('RemindEquipFallView');
  const type = growingType(first[1], 'isMiniKerunEquip', 1);
  // 61 seconds take the clock past the time of the piece, which then lies in the bag.
  play.host.world.skip(61_000);
  await play.until(() => held(type) === 1);
});
