/*
 * Plays the module in one started session: pieces and badges are given by cheat or through
 * play.there, the module or the item logic acts on them, and play.until waits for the result to
 * arrive. The tests share that session and run in order, so each finds the gear its forerunners
 * left. The piece put on in the first is the one whose attack the second reckons with, so that
 * order must stay.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemConst } from '#game/items/ItemConst';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { overlordSkills } from '#game/items/lines/isOverlordEquip';
import { recipesOf } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { forgeAction } from '#game/net/ItemRecords';
import { growingType } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { heldBadges, making, module } from './index';

countsBy('synthesis');

const [first] = module.positions;
const type = (place: number, rank: number): number => growingType(place, 'isOverlordEquip', rank);
/**
 * Undefined while the place is empty, so a wait on it ends as soon as something is put on.
 */
const worn = (place = first) => Logics.itemLogic.itemEquip.get(place)?.itemTypeId;
const { overlordStar } = module.steps;
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open({ module });
});
afterAll(() => play.stop());

test('two pieces in the store and the worn one become the next rank, which is worn', async () => {
  const store = Logics.itemLogic.storageAt(ItemPosition.ITEMPOSITION_BAWANGPACK)!.items;
  // An older recipe for the same piece holds no more.
  const [recipe] = recipesOf(330, 331);
  // The copy under id 1 asks for a needcount1 of 1. The single entry expected below shows that it
  // adds no second offer for the same piece.
  Game.jsons.synthesis = { ...Game.jsons.synthesis, 1: { ...recipe, id: 1, needcount1: 1 } };
  play.cheat(`give ${type(first, 1)} 1`);
  await play.until(() => store.count);
  Logics.itemLogic.useItem(store.getByItemTypeId(type(first, 1))!);
  await play.until(() => worn());
  // One piece worn and none in the store is too little, so nothing is waiting yet.
  expect(making.isWaiting).toBe(false);
  for (let i = 0; i < 2; i++) play.there.bag.give(type(first, 1));
  await play.until(() => making.isWaiting);
  const [{ entries }] = making.groups;
  expect(entries.length).toBe(1);
  making.make(entries[0].rows[0]);
  await play.until(() => worn() === type(first, 2));
  // Both stored pieces went into the new one: two of rank 1 here and the worn one made one of rank
  // 2.
  expect(store.count).toBe(0);
  // Where nothing is worn he can make one, also what he cannot wear yet, but nothing calls for it.
  Object.assign(itemTypes.row(type(first + 1, 2))!, { reqlevel: 999 });
  for (let i = 0; i < 3; i++) play.there.bag.give(type(first + 1, 1));
  await play.until(() => store.count === 3);
  // Three loose pieces are enough to make one, so times is above 0, yet isWaiting stays false
  // because that place wears nothing to be raised.
  expect([making.groups[0].entries.some(({ rows }) => rows.some((row) => making.times(row) > 0)), making.isWaiting]).toEqual([true, false]);
});

test('five badges at once: their own 15,000 attack, and the pieces give five hundredths more, but no more Bá Thể', async () => {
  const [total] = module.totals;
  const { atk = 0 } = Logics.itemLogic.itemEquip.get(first)!.typeData;
  // Taken before any badge is eaten, since the checks below compare gains and not whole values.
  const [before, bati, there] = [total.atk, total.bati, play.there.strength.atk];
  play.cheat(`give ${ItemConst.BAWANGBADGE} 5`);
  await play.until(() => heldBadges() === 5 && module.dots.has('badges'));
  module.eat();
  await play.until(() => Logics.commonLogic.bawangBadge === 5 && !module.dots.has('badges'));
  // With a worn piece of 2,000 attack the gain would be 15,000 + 2,000 * 0.05 = 15,100. The
  // pieces' share depends on what the first test left on.
  expect([total.atk - before, total.bati]).toEqual([15_000 + atk * 0.05, bati]);
  // The strength kept in play.there must rise by the same amount; the comparison is a close one
  // because the share may be a fraction.
  expect(play.there.strength.atk - there).toBeCloseTo(total.atk - before);
  // One out of the pack counts at once too.
  play.cheat(`give ${ItemConst.BAWANGBADGE} 1`);
  await play.until(() => heldBadges() === 1);
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(ItemConst.BAWANGBADGE)!);
  await play.until(() => Logics.commonLogic.bawangBadge === 6);
});

test('special places open once the other twelve are filled; skills come with rare pieces, special ones and stars', async () => {
  // Replaced by a silent stand that records its calls, so the refusal's words can be compared.
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const special = first + 12;
  play.there.bag.give(type(special, 3));
  // Looks the piece up anew at each call, as it may not have arrived yet or may have been put on
  // since.
  const stored = () => Logics.itemLogic.storageAt(ItemPosition.ITEMPOSITION_BAWANGPACK)!.items.getByItemTypeId(type(special, 3));
  await play.until(stored);
  expect([Logics.itemLogic.checkEquipItem(stored()!, 'tell'), told.mock.calls.flat()]).toEqual([false, ['Trang bị đủ 12 món Bá Vương để mở']]);
  expect(module.skills!.all.map(({ isShown }) => isShown)).toEqual([true, false, false]);
  play.cheat('gear overlord 3 9999');
  await play.until(() => module.positions.every((place) => worn(place) === type(place, 3)));
  // A skill id is 1000 times the skill plus its level, as in the message built below, so id % 1000
  // leaves the level: the first skill stands at 3, the others at 1.
  expect(module.skills!.all.map(({ id, isLearned, isShown }) => [id % 1000, isLearned, isShown])).toEqual([[3, true, true], [1, true, true], [1, false, true]]);
  for (const place of module.positions) {
    for (let star = 1; star <= 5; star++) {
      overlordStar!.raise(place);
      // The next star is asked for only once this one has arrived, so that no two requests for a
      // place overlap.
      await play.until(() => overlordStar!.level(place) === star);
    }
  }
  const hasStarSkill = (): boolean => module.skills!.all[2].isLearned;
  await play.until(hasStarSkill);
  // One empty place among the starred ones is enough to lose the star skill.
  Logics.itemLogic.unEquip(first);
  await play.until(() => !worn());
  await play.until(() => !hasStarSkill());
  // Whatever the gear is like, the server has the last word.
  Common.evtMgr.dispatch(
    ItemEvents.ITEM_OTHER_ITEM,
    forgeAction.make({ act: EquipForgeAction.EquipForgeAction_earnLordEquipMagid, data0: 1000 * overlordSkills[2] + 1 }),
  );
  // The first place is still empty, so the gear alone would not give this skill; the message
  // naming it at level 1 does.
  expect(hasStarSkill()).toBe(true);
});

test('who wears the last rank is called no more to make poorer pieces for its place', async () => {
  play.cheat('gear overlord 21 1');
  await play.until(() => module.positions.every((place) => worn(place) === type(place, 21)));
  const store = Logics.itemLogic.storageAt(ItemPosition.ITEMPOSITION_BAWANGPACK)!.items;
  // Earlier tests and the change of gear may have left pieces in the store, so the wait counts
  // from here and not from zero.
  const before = store.count;
  // As many pieces of rank 1 as made a rank 2 in the first test, but the place already wears rank
  // 21.
  for (let i = 0; i < 3; i++) play.there.bag.give(type(first, 1));
  await play.until(() => store.count === before + 3);
  expect(making.isWaiting).toBe(false);
});
