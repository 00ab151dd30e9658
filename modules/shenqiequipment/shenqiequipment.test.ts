/*
 * Plays the revelation line against a sandbox server, from the closed line to enchanted gear. The
 * tests share one play and build on each other: the first opens the line, which the later ones
 * need for making and enchanting. Chance is steered through `Math.random`, where 0.999 makes a try
 * fail and 0 makes it succeed. Answers come later than requests, so the steps wait for the state
 * they need.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { enchants } from '#game/items/itemTables';
import { ownGear } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { HubPage } from '#game/module/hub';
import { ModuleEvent } from '#game/ModuleEvent';
import { Common } from '#game/Common';
import type { ShownKind } from '#game/ui/recipes/cells';
import { RenderData } from '#game/ui/RenderData';
import { WorldEvent } from '#game/WorldEvent';
import { growingType } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { protectionStone } from '#sandbox/tables/revelationuplev';
import { module } from './ShenQiEquipmentModule';
import { proxy } from './index';
import { ShenQiEquipmentDialog, ShenQiEquipRankView } from './ui';
import { ShenQiEnchantingRender } from './ui/ShenQiEnchantingView';

countsBy('conditionalunlocking', 'revelationuplev');

const [first] = module.positions;
/**
 * Ordinals follow the way a piece rises: two of `piece(1)` make one `piece(2)`.
 */
const piece = (ordinal: number): number => growingType(first, 'isShenQiEquip', ordinal);
const stored = () => Logics.itemLogic.shenqiItemStorage;
/**
 * Until a test sets a value, the spy passes real random numbers through.
 */
const random = vi.spyOn(Math, 'random');
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 66');
  play.open({ module, proxy });
});
afterAll(() => {
  random.mockRestore();
  return play.stop();
});

test('the fourth gift opens the line; what is not earned or taken twice is refused', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  DialogUtils.openDialogBySystmeId(GameFunNumber.SHENQIEQUIPMENT);
  // While the line is closed, `lead` tells why and opens no dialog for this function.
  expect(told.mock.calls.flat()).toEqual(['Chưa mở Hệ Thống Thần Khởi hoặc chưa nhận hết quà dự báo']);
  // Who has nothing yet sees the first step of each kind.
  expect([module.makingStars, module.makingRanks].map(({ groups }) => groups.map(({ id }) => id))).toEqual([[1], [2]]);
  const refused = vi.spyOn(play.there, 'tip');
  // Gift 3 is not earned and the second request for gift 1 comes too late, so three requests bring
  // two tips.
  for (const gift of [3, 1, 1]) proxy.toBuy(gift);
  await play.until(() => refused.mock.calls.length === 2);
  expect([refused.mock.calls.flat(), module.isopen]).toEqual([['Chưa đạt điều kiện nhận quà', 'Quà này đã nhận'], false]);
  await play.until(() => stored().countOf(piece(1)) === 1);
  // Other activities and answers without flags change nothing.
  for (const text of ['0|467|0|0|1 1 1 1', '0|468|0|0']) Common.evtMgr.dispatch(ModuleEvent.actinfostring, text);
  // The first text names activity 467 and the second has no fifth field, so `onServerInfo` returns
  // before it touches the flags.
  expect(module.isopen).toBe(false);
  play.cheat('revelation');
  await play.until(() => module.isopen);
  // Links name a tab by its function or its place.
  Object.assign(Common.moduleMgr, { isKnown: () => true });
  pass(100);
  const shown = (data: unknown): unknown => {
    const dialog = stage.addChild(Object.assign(new ShenQiEquipmentDialog(), { data }));
    const { array, selectedIndex } = dialog.__tabList;
    dialog.removeSelf();
    return (array[selectedIndex] as unknown as HubPage).fun;
  };
  // The 2 is a place counted from 0 among gear, stars and ranks, as the gifts have no tab any
  // more; the other link is a function's number.
  expect([2, GameFunNumber.SHENQIUPSTAR].map(shown)).toEqual([GameFunNumber.SHENQIUPLEV, GameFunNumber.SHENQIUPSTAR]);
});

test('a failed try costs one piece, or the stones that protect both; then the chance is higher', async () => {
  play.cheat(`give ${piece(1)} 1`);
  play.cheat('give 4 100000');
  play.cheat(`give ${protectionStone} 1`);
  // One of the two pieces came with gift 1 in the test before, the other from the cheat.
  await play.until(() => stored().countOf(piece(1)) === 2 && Logics.itemLogic.itemPack.countOf(protectionStone) === 1);
  const row = module.makingStars.groups[0].entries[0].rows.find(({ needequip1 }) => needequip1 === piece(1))!;
  const text = () => module.makingStars.rule(row, 'about')!(row);
  // Both are told in one.
  expect([text(), module.makingStars.price(row)[0]]).toEqual([expect.stringContaining('80%'), expect.objectContaining({ item: piece(1), num: 2 })]);
  // 0.999 lies above the recipe's chance of 80%, so the next try fails.
  random.mockReturnValue(0.999);
  module.useProtection = true;
  module.makingStars.make(row);
  await play.until(() => text().includes('+10%'));
  // The protected failure keeps both pieces and uses up the stone.
  expect([stored().countOf(piece(1)), Logics.itemLogic.itemPack.countOf(protectionStone)]).toEqual([2, 0]);
  random.mockReturnValue(0);
  // The stones are gone: the next press tells where to get some, and gives the protection up.
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  // The order of the entries counts, as they run from left to right. The first call finds no stone
  // and clears `useProtection`; the second therefore asks for nothing and answers true, so the
  // guide opens just once.
  expect([module.hasStones(row), module.useProtection, module.hasStones(row), guide.mock.calls]).toEqual([false, false, true, [[protectionStone]]]);
  guide.mockRestore();
  module.makingStars.make(row);
  await play.until(() => stored().countOf(piece(2)) === 1);
  // Success takes both pieces and sets the bonus back, so no "+" is left in the text.
  expect([stored().countOf(piece(1)), text()]).toEqual([0, expect.not.stringContaining('+')]);
  random.mockReturnValue(0.999);
  play.cheat(`give ${piece(1)} 1`);
  play.cheat(`give ${piece(1)} 1`);
  await play.until(() => stored().countOf(piece(1)) === 2);
  module.makingStars.make(row);
  // Without protection a failure takes one of the two pieces.
  await play.until(() => stored().countOf(piece(1)) === 1);
});

test('the page of ranks begins with the last place where a piece can rise, which stays in view for other stars', async () => {
  const [, second, third] = module.positions;
  // The third place is listed twice and so gets four pieces, the second place two.
  for (const place of [second, third, third]) for (const _ of [1, 2]) play.cheat(`give ${growingType(place, 'isShenQiEquip', 1)} 1`);
  await play.until(() => stored().countOf(growingType(third, 'isShenQiEquip', 1)) === 4);
  const page = stage.addChild(new ShenQiEquipRankView());
  // Gives the star entry and the index of the place for each chosen kind.
  const chosen = (): number[] =>
    (page.__kinds.array as unknown as ShownKind[]).flatMap(({ isChosen, row }, place) => (isChosen ? [row.subgroupid!, place] : []));
  pass(100);
  // Star entry 1 and index 2, which is the third place: the last one that holds pieces.
  expect(chosen()).toEqual([1, 2]);
  // Picks the second entry of the first group; the place must stay at index 2.
  page.__tree.selectedLocation(0, 1);
  pass(100);
  expect(chosen()).toEqual([2, 2]);
  // What earlier failures have brought may be told late.
  const [{ row }] = (page.__kinds.array as unknown as ShownKind[]).filter(({ isChosen }) => isChosen);
  // 1000 in 1/10000 is +10%. The open page has to redraw by itself, since `onBonus` reports the
  // change to whoever read the bonus.
  module.onBonus(row.id, 1000);
  pass(100);
  expect(page.__lbldesc.innerHTML).toContain('+10%');
  // Whoever makes something without looking at the page uses no stones.
  module.useProtection = true;
  page.removeSelf();
  expect(module.useProtection).toBe(false);
});

test('an enchant fills all open slots, which are made perfect one after the other; the fourth opens with a higher rank, and all stays after a login', async () => {
  play.cheat('gear shenqi 1 900');
  await play.until(() => ownGear.worn(first));
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // Rows are keyed by 100 times the place plus the slot, so this is the first slot's row.
  const { maxprogess = 0 } = enchants.row(100 * first + 1)!;
  random.mockReturnValue(0);
  const before = Logics.itemLogic.itemEquip.get(first)!.fightPower;
  // All that are open grow together.
  module.enchant(first);
  // A single press fills three slots, though it is paid for the first one only.
  await play.until(() => [1, 2, 3].every((slot) => ownGear.growth(first).shenqipro?.[slot] === maxprogess));
  for (let slot = 1; slot <= 3; slot++) {
    // Presses go out through `once`, so each waits until the one before has been answered.
    await play.answered();
    module.enchant(first);
    // `openSlot` moves on as soon as a slot is perfect, so the three presses finish slots 1, 2 and
    // 3 in this order.
    await play.until(() => ownGear.growth(first).shenqiproisMax?.[slot] === 1);
  }
  expect(Logics.itemLogic.itemEquip.get(first)!.fightPower).toBeGreaterThan(before);
  // Drops the tips gathered so far, so that only the next refusal is compared.
  told.mockClear();
  module.enchant(first);
  // Slot 4 is now the open one, and its row asks for rank 3, more than the worn piece has.
  expect(told.mock.calls.flat()).toEqual(['Trang Bị đạt Thần 3 sẽ mở']);
  await play.reconnect();
  // The login event is handed to the module directly; it clears the bonuses and sends a new query.
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => ownGear.growth(first).shenqiproisMax?.[3] === 1);
  expect(Game.player.level).toBe(66);
});

test('the bar of an enchant has another colour from each third on', () => {
  const { maxprogess = 0 } = enchants.row(100 * first + 1)!;
  const bar = (progress: number): string => {
    // Progress is written straight into the client's data, without a try on the server.
    Logics.partLogic.setSlot(first, { shenqipro: { 1: progress } });
    const cell = Object.assign(new ShenQiEnchantingRender(), { dataSource: Object.assign(new RenderData(), { id: 1, position: first }) });
    cell.draw();
    // Cuts the fixed start and the ending off the skin's path, which leaves the colour.
    return cell.__progress.skin.slice('common/img_ggjd_'.length, -'.png'.length);
  };
  // The limits belong to the upper colour: exactly one third is violet already, exactly two thirds
  // gold. Progress beyond the maximum stays gold.
  expect([0, maxprogess / 3, maxprogess / 2, (maxprogess * 2) / 3, 2 * maxprogess].map(bar)).toEqual(['blue', 'violet', 'violet', 'gold', 'gold']);
});
