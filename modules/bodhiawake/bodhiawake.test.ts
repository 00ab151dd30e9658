/*
 * Plays awakenings through a test game that all three tests share: cheats give items and gear, the
 * module asks for awakenings, and each wait ends once the client's own state shows the answer.
 * Order counts, since the first test leaves the place with its first five awakenings done and the
 * last one needs the sixth to be open still.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogManager } from '#game/managers/DialogManager';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes } from '#game/items/itemTables';
import { BodhiActRender } from '#modules/bodhiactdlg/ui/index';
import { module as gear } from '#modules/putiequip/index';
import { bodhiMaterial } from '#sandbox/tables/putiequipawaken';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { BodhiEquipAwakeDialog } from './ui/index';

/**
 * For this place an awakening's id is 100 * place + step, and the item for a step is bodhiMaterial
 * + step - 1.
 */
const place = gear.positions[0];
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 70');
  play.open({ module });
  play.open({ module: gear });
});
afterAll(() => play.stop());

test('two awakenings, in any order, bring the skill of the place to life; none is paid for twice', async () => {
  const opened = vi.fn();
  // Records what would be opened, so no dialog is built when the module offers or finishes an
  // awakening.
  Object.assign(Common.dlgMgr, { openByName: opened });
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // Two of the third step's item: one is spent, and the other proves at the end that a repeat took
  // nothing.
  play.cheat(`give ${bodhiMaterial + 2} 2`);
  play.cheat(`give ${bodhiMaterial} 1`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(bodhiMaterial) === 1);
  const use = (): void => void Common.evtMgr.dispatch(ItemEvents.USE_PUTIEQUIPJUEXINGITEM, Logics.itemLogic.getItemByType(bodhiMaterial + 2)!);
  use();
  expect(told).toHaveBeenLastCalledWith('Vị trí này chưa trang bị');
  play.cheat('gear puti 1');
  await play.until(() => Logics.itemLogic.itemEquip.has(place));
  expect(gear.getJuexinItem(place)?.itemTypeId).toBe(bodhiMaterial);
  use();
  expect(opened).toHaveBeenLastCalledWith('bodhiawake', 'BodhiEquipAwakeDialog', 100 * place + 3);
  const total = gear.totals[0];
  // The same object is read again after the awakenings, so its first numbers are copied out.
  const [atk, def] = [total.atk, total.def];
  module.awake(100 * place + 3);
  await play.until(() => module.done(place).length === 1);
  expect([total.atk - atk, total.def - def]).toEqual([1500, 0]);
  module.awake(100 * place + 1);
  await play.until(() => module.done(place).length === 2);
  // 500 more, and the second level of the skill.
  expect([total.atk - atk, total.def - def, module.done(place)]).toEqual([2000, 1200, [1, 3]]);
  // One such item is still held, but being done is checked before the cost.
  use();
  expect(told).toHaveBeenLastCalledWith('Đã Thức Tỉnh Thuộc Tính Này');
  // The server answers in turn: it has refused the third once the second is done.
  play.cheat(`give ${bodhiMaterial + 1} 1`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(bodhiMaterial + 1) === 1);
  expect(Logics.notifyLogic.tellsOf(GameFunNumber.PROFILE_BASE + place)).toBe(true);
  // Sent past the module, whose own refusal would stop it before it reached the server.
  Game.commander.item.toAwakeBodhiEquip(place, 3);
  module.awake(100 * place + 2);
  await play.until(() => module.done(place).length === 3);
  expect(Logics.itemLogic.itemPack.countOf(bodhiMaterial + 2)).toBe(1);
  // Two that are asked for one right after the other are both seen.
  for (const step of [4, 5]) play.cheat(`give ${bodhiMaterial + step - 1} 1`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(bodhiMaterial + 4) === 1);
  // The module remembers just the later one, step 5, so the answer for step 4 has to be told by
  // the place and step it names.
  for (const step of [4, 5]) module.awake(100 * place + step);
  await play.until(() => module.done(place).length === 5);
});

test('a reminder that is pressed while another awakening is asked for shows its own', () => {
  // A manager of its own, as openByName of the common one was replaced above.
  const dialogs = new DialogManager();
  const shown = dialogs.open(BodhiEquipAwakeDialog, 100 * place + 1);
  const before = shown.__txtAttr.innerHTML;
  dialogs.open(BodhiEquipAwakeDialog, 100 * place + 6);
  expect(shown.__txtAttr.innerHTML).not.toBe(before);
  dialogs.closeAll();
});

test('a pack marks the awakening that is not done yet, and is ordered by its name', () => {
  const paid = vi.spyOn(Logics.daBaoBiLogic, 'toCharge').mockReturnValue();
  const cell = stage.addChild(new BodhiActRender());
  // The item of the sixth step, which the first test leaves undone, so the cell has to mark it.
  const awakens = bodhiMaterial + 5;
  cell.dataSource = { words: '', picture: 1, parts: [{ items: [{ item: 980_000_715, num: 20 }, { item: awakens, num: 1 }], money: { amount: 10, gift: 7 } }] };
  cell.draw();
  cell.__btn.event('click');
  expect([cell.__items.array.map(({ isShowUpTag }) => isShowUpTag), paid.mock.calls]).toEqual([[false, true], [[10, 7, itemTypes.row(awakens)!.name]]]);
  cell.destroy();
});
