/*
 * Plays realm gear and spirit beasts through one running play: each test cheats the player to a
 * realm or gives him things, waits until the client's logic shows it, and then reads the module,
 * the worn gear and the refusals. The play is started once and stopped at the end, so realm, worn
 * pieces and bag carry over. The tests therefore need their order: the later ones count on the
 * realm 9 that the first one reaches, with page 1 open and page 2 still closed.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { equipLines } from '#game/items/equipLines';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { callsAt } from '#game/items/offerBetterGear';
import { isPageSeen, pageRefusal, placeRefusal } from '#game/items/places';
import { Common } from '#game/Common';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { growingType, materialOf } from '#sandbox/gearLines';
import { lineType } from '#sandbox/pieces';
import { spiritPiece } from '#sandbox/tables/itemtype.giftpacks';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './RealmEquipModule';

countsBy('itemtype', 'magiceffecttype');

const { isLingShouEquip: { first: firstBeast }, isRealmEquip: line } = equipLines;
const SHINES = 773;
let play: TestPlay;
/**
 * Pages count from 0 here and hold twelve places, so page 1 begins at line.first + 12.
 */
const onPage = (page: number): number => line.first + 12 * page;
/**
 * Gives the indexes from 0 to 11 that are refused; an empty list means the whole page is open.
 */
const closedOn = (page: number): number[] => Array.from({ length: 12 }, (_, i) => i).filter((i) => placeRefusal(onPage(page) + i, ownGear));
/**
 * The cheat is answered later, so what depends on the realm may be read only after the client has
 * it.
 */
const reach = async (realm: number): Promise<void> => {
  play.cheat(`realmlevel ${realm}`);
  await play.until(() => Logics.commonLogic.realmlevel === realm);
};

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open({ module });
});
afterAll(() => play.stop());

test('pages open with their realms, and seven places of the newest with its stages; each keeps its lock until it is pressed, for good', async () => {
  // A page has its tab one realm before it opens.
  await reach(3);
  expect(isPageSeen(line, 1, ownGear)).toBe(false);
  // At realm 6 page 0 is wholly open, page 1 shows its tab but still refuses, and page 2 has no
  // tab yet.
  await reach(6);
  expect([isPageSeen(line, 1, ownGear), isPageSeen(line, 2, ownGear)]).toEqual([true, false]);
  expect([closedOn(0), pageRefusal(line, 1, ownGear)]).toEqual([[], 'Mở khi đạt Cảnh Giới Kim Đan tầng 1']);
  await reach(7);
  // Realm 7 opens places 0, 1, 2, 3 and 6 of page 1. Realm 8 adds 4, 7, 8 and 10, and realm 9 the
  // last three: 5, 9 and 11.
  expect([pageRefusal(line, 1, ownGear), closedOn(1)]).toEqual([undefined, [4, 5, 7, 8, 9, 10, 11]]);
  await reach(8);
  expect(closedOn(1)).toEqual([5, 9, 11]);
  await reach(9);
  expect([closedOn(1), closedOn(2).length]).toEqual([[], 12]);
  // Four places came with realm 8 and three with realm 9; these seven wait for a press.
  await play.until(() => module.newPlaces.waiting().length === 7);
  for (const place of [4, 5]) module.newPlaces.press(onPage(1) + place);
  // The presses have to be answered before the connection is dropped, or the login below could not
  // show that they were kept: 7 - 2 = 5 still wait.
  await play.answered();
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.newPlaces.waiting().length === 5);
  expect([4, 5].map((place) => module.newPlaces.has(onPage(1) + place))).toEqual([false, false]);
});

test('pages light up one after the other: the skill is seen by all, and from the second on it strengthens', async () => {
  const [one, two] = [5, 6];
  const crit = (): number => module.totals[0].getAttribute(PropertyEnum.ROLE_PROPERTY_CRIT);
  // The cheat counts pages from 1: its page 2 is onPage(1).
  play.cheat(`realmgear 2 ${two}`);
  await play.until(() => ownGear.worn(onPage(1)));
  await play.answered();
  // The second page alone lights nothing, since the first one before it is missing.
  expect([Logics.commonLogic.realmEquipMagic, play.there.hasStatus(SHINES)]).toEqual([0, false]);
  play.cheat(`realmgear 1 ${one}`);
  // With the first page filled the count goes from 0 straight to 2, because the second was
  // complete already.
  await play.until(() => Logics.commonLogic.realmEquipMagic === 2);
  expect([crit(), play.there.hasStatus(SHINES)]).toEqual([150, true]);
  // Taking seven pieces off the first page puts out both, though the second page is still worn.
  for (let i = 0; i < 7; i++) Logics.itemLogic.unEquip(onPage(0) + i);
  await play.until(() => Logics.commonLogic.realmEquipMagic === 0);
  expect([crit(), play.there.hasStatus(SHINES)]).toEqual([0, false]);
});

test('a piece does not become one that its owner could not wear yet, nor anything while none beside it is gilded', async () => {
  const up = module.steps.up!;
  // Plenty of material, so that the cost does not hold any step back and a refusal below comes
  // from the rule under test.
  play.cheat(`give ${materialOf('isRealmEquip', 0)} 999`);
  await play.until(() => up.waiting().length);
  const [position] = up.waiting();
  // This is the shared table row, not a copy: what is changed on it below has to be put back for
  // the tests that follow.
  const better = itemTypes.row((up.next(position) as { targetequip: number }).targetequip)!;
  const { realm, reqlevel } = better;
  Object.assign(better, { realm: 30 });
  expect(up.refusal(position)).toContain('mới có thể trang bị');
  // The player is level 60: a piece for 61 is refused, one for exactly 60 is not.
  Object.assign(better, { realm, reqlevel: 61 });
  expect(up.refusal(position)).toBe('Đạt cấp 61 mới có thể trang bị');
  Object.assign(better, { reqlevel: 60 });
  expect(up.refusal(position)).toBeUndefined();
  Object.assign(better, { reqlevel });
  expect([up.refusal(position), module.canGrow(position)]).toEqual([undefined, true]);
  // Notes every colour before the first is changed, so that a row worn in two places would still
  // get its own colour back.
  const worn = module.positions.flatMap((place) => ownGear.worn(place) ?? []).map((row) => ({ row, color: row.color }));
  for (const { row } of worn) Object.assign(row, { color: 4 });
  // Without a gilded piece the same position is refused, cannot grow and no longer waits.
  expect([up.refusal(position), module.canGrow(position), up.waiting()]).toEqual([expect.stringContaining('Mạ Vàng'), false, []]);
  for (const { row, color } of worn) Object.assign(row, { color });
});

test('a spirit beast takes its place and is celebrated; it grows into the next one only, and nothing is worn on a closed page', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const shown = vi.fn();
  Object.assign(Common.dlgMgr, { openByName: shown });
  const { itemLogic } = Logics;
  const beast = (grade: number): number => lineType(firstBeast, 5, grade);
  // Gives the piece only if the bag has none, and waits for it, because useBeast needs the item
  // itself.
  const use = async (type: number): Promise<void> => {
    if (!itemLogic.getItemByType(type)) play.cheat(`give ${type} 1`);
    await play.until(() => itemLogic.getItemByType(type));
    module.useBeast(itemLogic.getItemByType(type)!);
  };
  // Without a first beast in the bag or on its place, the second one has to be refused. The filter
  // makes a list of its own, so dropping does not disturb the loop.
  for (const item of play.there.bag.items.filter(({ type }) => type === beast(1))) play.there.bag.drop(item);
  await play.until(() => !itemLogic.getItemByType(beast(1)));
  await use(beast(2));
  expect([told.mock.lastCall, callsAt(firstBeast)]).toEqual([['Vui lòng trang bị Cửu Vĩ Linh Hồ Trang Bị Linh Thú trước'], false]);
  await use(beast(1));
  await play.until(() => ownGear.worn(firstBeast)?.id === beast(1));
  expect(shown).toHaveBeenLastCalledWith('realmequip', 'LingShouTipsDialog', ownGear.piece(firstBeast));
  // Now the first is worn, so the second takes its place and leaves the bag.
  await use(beast(2));
  await play.until(() => ownGear.worn(firstBeast)?.id === beast(2));
  expect(itemLogic.getItemByType(beast(2))).toBeUndefined();
  module.useBeast(Item.fromTypeId(beast(3)));
  expect(told).toHaveBeenLastCalledWith(`Vui lòng trang bị ${itemTypes.row(beast(3))!.name} Trang Bị Linh Thú trước`);
  // One that is sold comes as it is, and gives more.
  const power = (): number => module.totals[1].getAttribute(PropertyEnum.PROPERTY_ATK_PER);
  // Taken before the change, since the test compares the two sums and not a fixed number.
  const before = power();
  await use(spiritPiece(0, 1, 2));
  await play.until(() => ownGear.worn(firstBeast)?.id === spiritPiece(0, 1, 2));
  // Once the sold one is worn, an ordinary beast of grade 3 does not count as better.
  expect([power() > before, itemLogic.checkIsBatter(Item.fromTypeId(beast(3)))]).toEqual([true, false]);
  // Another beast's place, two further on, is still closed at this realm.
  await use(lineType(firstBeast + 2, 5));
  expect(told).toHaveBeenLastCalledWith('Mở khi đạt Cảnh Giới Nguyên Anh tầng 1');
  // As a client would that does not ask itself first.
  const refused = vi.spyOn(play.there, 'tip');
  const piece = growingType(onPage(2), 'isRealmEquip', 1);
  play.cheat(`give ${piece} 1`);
  await play.until(() => itemLogic.getItemByType(piece));
  // Goes straight to useItem, past the module's own question. The tip shows that the request was
  // answered, so the empty place below is a result and not just a delay.
  itemLogic.useItem(itemLogic.getItemByType(piece)!);
  await play.until(() => refused.mock.calls.length);
  expect([ownGear.worn(onPage(2)), itemLogic.checkEquip(Item.fromTypeId(piece))]).toEqual([undefined, false]);
});
