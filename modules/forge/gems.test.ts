/*
 * Plays the gem forge against a sandbox server, then checks the rules of `gems` on states made by
 * hand. The first three tests share one game and depend on their order: the first fills slots 1 to
 * 4 of the weapon, the second takes the page's gem out and sets it again from the bag, and the
 * third spends the two attack gems that are left. The later tests ask nothing of the server.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { gemTypes, getGemId } from '#game/items/gemPlaces';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { changeGems } from '#sandbox/server/gems';
import { pageGemItem } from '#sandbox/tables/itemtype.forge';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { forgeModule } from './ForgeModule';
import { lockItem, priceOfUpgrade, unlockRefusal, upgradeRefusal } from './gems';

countsBy('gemstoneopen');

const { gems } = forgeModule;
/**
 * A piece number as gem places use it, counted from 1 at the wristbands, not an ItemPosition.
 */
const SWORD = 11;
const ATTACK = 1_010_001;
/**
 * Page, piece and slot in one number: slot(2) is 11102.
 */
const slot = (n: number) => getGemId(1, SWORD, n);
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  const type = gearType(P.ITEMPOSITION_WEAPON, 1);
  await play.until(() => Logics.itemLogic.getItemByType(type));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => Logics.itemLogic.itemEquip.has(P.ITEMPOSITION_WEAPON));
  // Registered before the query, so that the answers find their handler.
  Game.commander.registCommand(gems.proxy);
  gems.query();
  await play.until(() => gems.masks.length);
  play.cheat('gems 5');
  // Exactly enough for slots 3 and 4, which cost one and two.
  play.cheat(`give ${lockItem} 3`);
  await play.until(() => gems.pack[ATTACK] === 5 && Logics.itemLogic.checkItemCountInPackage(lockItem) === 3);
});

afterAll(() => play.stop());

test('gems are set, strengthen in fights, and the gem of the page comes after its small ones', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  const refusals = vi.spyOn(play.there, 'tip');
  const before = play.there.strength.atk;
  // `true` means that the request went out, not that the gem is set. Slot 3 is still locked, and
  // slot 1 waits for the small gems in slots 2 to 4.
  expect([gems.inlay(slot(2)), gems.inlay(slot(3)), gems.inlay(slot(1))]).toEqual([true, false, false]);
  await play.until(() => gems.set[slot(2)]);
  expect([told.mock.calls.flat(), play.there.strength.atk - before, Logics.itemLogic.itemEquip.get(P.ITEMPOSITION_WEAPON)!.getGemsLevel()]).toEqual([
    ['Ô này chưa mở', 'Hãy khảm đủ bảo thạch nhỏ trước'],
    30,
    1,
  ]);
  // As a client would that does not ask itself: a locked slot, a gem of another kind, a page's gem too early.
  gems.proxy.toGemInlay(ATTACK, slot(3));
  for (const n of [3, 4]) gems.proxy.toLockslot(slot(n));
  gems.proxy.toGemInlay(1_020_001, slot(3));
  gems.proxy.toGemInlay(1_040_001, slot(1));
  // One refusal for each wrong request; the lock items are used up once both slots are open.
  await play.until(() => refusals.mock.calls.length === 3 && !Logics.itemLogic.checkItemCountInPackage(lockItem));
  // Five less the one in slot 2: the refused requests cost no gem.
  expect(gems.pack[ATTACK]).toBe(4);
  for (const n of [3, 4]) gems.inlay(slot(n));
  // The page's gem is checked against the local state, so the small ones must be confirmed before
  // it is tried.
  await play.until(() => gems.set[slot(4)]);
  gems.inlay(slot(1));
  await play.until(() => gems.set[slot(1)]);
  // A page's gem at level 1 needs its like in all twelve pieces, and here one piece has it.
  expect(gems.upgrade(slot(1))).toBe(false);
});

test('the gem of a page is taken out of the bag, when the player agrees', async () => {
  const SUN = 1_040_001;
  gems.proxy.toGemUnInlay(slot(1));
  await play.until(() => gems.pack[SUN] === 5);
  // With no loose one left, the gem can come from nowhere but the bag.
  changeGems(play.there, SUN, -5);
  await play.until(() => !gems.pack[SUN]);
  expect(gems.checkGemInfo(slot(1))).toBe(false);
  play.cheat(`give ${pageGemItem(1)}`);
  // This one is the bag item, which `pack` counts along with the loose gems.
  await play.until(() => gems.pack[SUN] === 1);
  // The place is still empty although `inlay` returned true, because the request waits for the
  // player's answer.
  expect([gems.checkGemInfo(slot(1)), gems.inlay(slot(1)), gems.set[slot(1)]]).toEqual([true, true, undefined]);
  const question = asked.findLast(([, , name]) => name === 'MessageBoxDialog')?.[3] as { handler(result: number): void };
  question.handler(MessageBoxResult.first);
  await play.until(() => gems.set[slot(1)]);
  await play.until(() => !gems.pack[SUN]);
});

test('a small gem is raised with two of its worth; with the last of a kind its red dot goes, and a login brings all again', async () => {
  expect([gems.pack[ATTACK], forgeModule.hasGemAction(P.ITEMPOSITION_WEAPON)]).toEqual([2, true]);
  const refusals = vi.spyOn(play.there, 'tip').mockClear();
  // Two quick presses.
  for (let press = 0; press < 2; press++) gems.upgrade(slot(2));
  await play.answered();
  // The second press sends nothing that the server would refuse. The spent kind is dropped from
  // the pack, hence undefined and not 0.
  expect([gems.set[slot(2)]!.level, gems.pack[ATTACK], forgeModule.hasGemAction(P.ITEMPOSITION_WEAPON), refusals.mock.calls]).toEqual([
    2,
    undefined,
    false,
    [],
  ]);
  const before = gems.set;
  gems.query();
  // Waits for a new object, since the contents come back the same.
  await play.until(() => gems.set !== before);
  expect(gems.set).toEqual(before);
  // What one packet has no room for comes in the next.
  gems.onGemList([{ id: ATTACK, position: getGemId(1, 1, 2) }]);
  // No query came before this list, so it is added to what is known and does not replace it.
  expect(gems.set).toEqual({ ...before, [getGemId(1, 1, 2)]: { id: ATTACK, level: 1 } });
  // Taken out, the first of its kind lies in the pack without a further word; a later list may name its place again.
  gems.onGemUnInlay(getGemId(1, 1, 2));
  expect([gems.set[getGemId(1, 1, 2)], gems.pack[ATTACK]]).toEqual([undefined, 1]);
  // The emptied place is still a key, but holds undefined, so the list can fill it.
  gems.onGemList([{ id: ATTACK, position: getGemId(1, 1, 2) }]);
  expect(gems.set[getGemId(1, 1, 2)]).toEqual({ id: ATTACK, level: 1 });
});

// Level 2 is worth three and level 1 one, so level 3 asks for six more: 3 + 3 × 1 in the first
// case, while five of level 1 fall short. The search starts at the set gem's own level and goes
// down, so a level 3 gem is not looked at.
test.each<{ name: string; pack: Record<number, number>; price?: number[][] }>([
  { name: 'smaller ones too', pack: { 1_010_002: 1, 1_010_001: 3 }, price: [[1_010_002, 1], [1_010_001, 3]] },
  { name: 'never a larger one', pack: { 1_010_003: 9 } },
  { name: 'too few', pack: { 1_010_001: 5 } },
])('what raises a gem of level 2: $name', ({ pack, price }) => {
  expect(priceOfUpgrade({ set: { [slot(2)]: { id: 1_010_002, level: 2 } }, pack, masks: [] }, slot(2))).toEqual(price);
});

test('where gems do not come out even, one more of the larger pays', () => {
  const row = gemTypes.row(1_010_003)!;
  const { synthesis } = row;
  const price = (pack: Record<number, number>) => priceOfUpgrade({ set: { [slot(2)]: { id: 1_010_002, level: 2 } }, pack, masks: [] }, slot(2));
  // Five are missing, and a gem of level 2 is worth three.
  Object.assign(row, { synthesis: 8 });
  // One gem of level 2 leaves two missing. A second one covers them, and the loose level 1 gem is
  // then kept; with no second one there is no price.
  expect([price({ 1_010_002: 2 }), price({ 1_010_002: 2, 1_010_001: 1 }), price({ 1_010_002: 1, 1_010_001: 1 })]).toEqual([
    [[1_010_002, 2]],
    [[1_010_002, 2]],
    undefined,
  ]);
  // The row belongs to the shared table, so its value is put back.
  Object.assign(row, { synthesis });
});

test.each<{ name: string; level: number; pieces: number; small: readonly number[]; refusal?: string }>([
  {
    name: 'the first step asks for all twelve',
    level: 1,
    pieces: 11,
    small: [2, 3, 4],
    refusal: 'Cần khảm Thái Dương Ngọc cho đủ 12 trang bị mới có thể nâng cấp',
  },
  { name: 'later ones do not', level: 2, pieces: 11, small: [2, 3, 4] },
  { name: 'there is no last one', level: 15, pieces: 12, small: [2, 3, 4] },
  { name: 'a small one was taken out', level: 2, pieces: 12, small: [2, 4], refusal: 'Hãy khảm đủ bảo thạch nhỏ trước' },
])('the gem of a page is raised: $name', ({ level, pieces, small, refusal }) => {
  // Counts down from the sword, and 0 becomes 12: eleven pieces include the sword and leave out
  // piece 12.
  const set = Object.fromEntries([
    ...Array.from({ length: pieces }, (_, i) => [getGemId(1, SWORD - i || 12, 1), { id: 1_040_001, level }]),
    ...small.map((n) => [slot(n), { id: ATTACK, level: 1 }]),
  ]);
  expect(upgradeRefusal({ set, pack: { 1_040_001: 1 }, masks: [] }, slot(1))).toBe(refusal);
});

// Both causes give the same text, as the slot names the page it waits for and not the reason.
// Empty masks do not matter to this check.
test.each([
  { pieces: 11, realm: 3, refusal: 'Cần mở trang Thái Âm Ngọc trước' },
  { pieces: 12, realm: 2, refusal: 'Cần mở trang Thái Âm Ngọc trước' },
  { pieces: 12, realm: 3, refusal: undefined },
])('the fifth slot opens with the second page: $pieces gems of the first, realm $realm', ({ pieces, realm, refusal }) => {
  const set = Object.fromEntries(Array.from({ length: pieces }, (_, i) => [getGemId(1, i + 1, 1), { id: 1_040_001, level: 1 }]));
  expect(unlockRefusal({ set, pack: {}, masks: [], realm }, slot(5))).toBe(refusal);
});
