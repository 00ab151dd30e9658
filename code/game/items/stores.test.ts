/*
 * Exercises the item stores from both ends: server messages go in through the event manager, and
 * the stores, the offers and the recorded requests are read back. `tell` and `act` play the
 * server, and no request is answered unless a test sends the answer itself, so a piece stays where
 * it was after a request for it. Before each test the game is set up anew with a small item table
 * and player 7 at level 5. What runs by frames or timers has to be moved on by hand before its
 * result is read. Spies and hand-set fields are shared state, which is why several tests put them
 * back themselves.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, heard, openFunctions, testGame } from '#game/data/testGame';
import { SkillLogic } from '#game/fight/SkillLogic';
import { Derived } from '#game/data/Derived';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import * as screens from '#game/module/screens';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { itemInfo, type ItemInfo } from '#game/net/ItemRecords';
import { WorldEvent } from '#game/WorldEvent';
import { EquipPartInfo } from './EquipPartInfo';
import { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { ItemPosition as P } from './ItemPosition';
import { offerOf } from './quickUse';
import { SPECIALITEM } from './SPECIALITEM';

/**
 * Three weapons for one place. They differ in what the comparisons look at: BETTER beats SWORD
 * from level 10 on, FINEST beats both but asks for level 50.
 */
const SWORD = 137400001;
const BETTER = 137400002;
const FINEST = 137405002;
/**
 * Two types for one place of another line, so that tests can tell a second piece of the same type
 * from a piece of another type.
 */
const [LORD, LORD_TOO] = [115800001, 115800002];
const REALM = 120001001;
/**
 * PILL and POTION share `sort` and `sort1` in the table below; only PILL has a `batch` text, and
 * only PILL takes no cell of the pack.
 */
const [PILL, POTION, GEM, GIFT] = [960000010, 960000601, 950001001, 960000037];
/**
 * Attack follows the rank, so a worn piece of rank 2 adds 200. `more` is spread last and
 * overrides: FINEST has rank 2 but 900 attack.
 */
const gear = (id: number, equipposition: number, rank: number, more = {}) => ({
  id,
  name: `${id}`,
  equipposition,
  rank,
  atk: 100 * rank,
  sort: 1,
  sort1: 1,
  resolveid: 1,
  ...more,
});

beforeEach(() => {
  testGame({
    itemtype: {
      [SWORD]: gear(SWORD, P.ITEMPOSITION_WEAPON, 1),
      [BETTER]: gear(BETTER, P.ITEMPOSITION_WEAPON, 2, { reqlevel: 10 }),
      [FINEST]: gear(FINEST, P.ITEMPOSITION_WEAPON, 2, { atk: 900, reqlevel: 50 }),
      [LORD]: gear(LORD, P.ITEMPOSITION_LORDEQUIPB, 1),
      [LORD_TOO]: gear(LORD_TOO, P.ITEMPOSITION_LORDEQUIPB, 2),
      [REALM]: gear(REALM, P.ITEMPOSITION_REALMEQUIPB1, 1, { color: 1 }),
      [PILL]: { id: PILL, name: 'Đan', sort: 2, sort1: 6, flag: 2, batch: '4|1|1|500' },
      [POTION]: { id: POTION, name: 'Hồi', sort: 2, sort1: 6, flag: 2 },
      [GEM]: { id: GEM, name: 'Ngọc', sort1: 2, flag: 2 },
      [GIFT]: { id: GIFT, name: 'Quà', sort: 2, sort1: 2, flag: 2, batch: '2|1|1|500' },
    },
    virtualitem: { 5: { id: 5, name: 'KNB' } },
  });
  // Level 5 lies below both required levels of the table. The id 7 is the owner that `tell` and
  // the target that `act` fill in by themselves.
  Object.assign(Game.player, { id: 7, level: 5 });
  Object.assign(Game, { webParam: { isRemoted: false }, loginOK: false });
});

/**
 * Without `more` this is one new piece in the pack of player 7. The `id` in `more` is the kind of
 * message, not that of the piece: 1 brings a thing, 3 changes one that is known already.
 */
function tell(itemId: number, type: number, more: Partial<ItemInfo> = {}): void {
  Common.evtMgr.dispatch(ItemEvents.ITEM_INFO, itemInfo.make({ id: 1, ownerId: 7, itemId, type, amount: 1, position: P.ITEMPOSITION_NORMALPACK, ...more }));
}
/**
 * Kinds used below: 1 removes the piece, 13 sets its amount to `data`, 3 puts it on at the place
 * `data`, 6 takes off whatever is worn at the place `data` and needs no piece id, 65 moves it from
 * the place `targetId` to the store `data`.
 */
const act = (id: number, itemId: number, targetId = 7, data = 0) => Common.evtMgr.dispatch(ItemEvents.ITEM_ACTION, { id, itemId, targetId, data });
const stores = () => Logics.itemLogic;
/**
 * `asked` holds every request as its name followed by its values. The name is cut off here, so the
 * tests compare the values alone, in the order of sending.
 */
const requests = (name: string) => asked.filter(([asks]) => asks === name).map(([, ...values]) => values);

describe('the pack', () => {
  // The message of kind 3 replaces the amount of stack 3 instead of adding to it: 9 + 7 = 16
  // potions. The cells are the sword and two stacks of potions, 3 in all; the pills take none,
  // though they lie in the pack.
  test('counts its cells without EXP medicines, and amounts over all stacks', () => {
    tell(1, SWORD);
    tell(2, PILL, { amount: 30 });
    tell(3, POTION, { amount: 5 });
    tell(4, POTION, { amount: 7 });
    tell(3, POTION, { id: 3, amount: 9 });
    expect([stores().itemPack.count, stores().checkItemCountInPackage(POTION), stores().itemPack.getItemPack(6).count]).toEqual([3, 16, 2]);
    // Stack 4 goes down to one potion and stack 3 disappears, so 16 becomes 1 and 3 cells become
    // 2, while the 30 pills stay as they were.
    act(13, 4, 0, 1);
    act(1, 3);
    expect([stores().itemPack.count, stores().checkItemCountInPackage(POTION), stores().checkItemCountInPackage(PILL)]).toEqual([2, 1, 30]);
  });

  test('has room up to its last cell, for nothing even when it is too full, and for currencies always', () => {
    // The pack has 90 cells, so 91 swords are one too many. Room for 0 must still be granted then,
    // or a reward that needs no cell would be refused.
    for (let id = 1; id <= 91; id++) tell(id, SWORD);
    expect([stores().checkPackageCount(0), stores().checkPackageCount()]).toEqual([true, false]);
    // 91 - 3 = 88 are left: two more fit into 90, three do not.
    for (let id = 1; id <= 3; id++) act(1, id);
    expect([stores().checkPackageCount(2), stores().checkPackageCount(3)]).toEqual([true, false]);
    // The two sword entries need one cell each; the currency 5 and the item 0 need none.
    expect(stores().checkNeedPackageCountByItemStr(`${SWORD}*1,${SWORD}*5,5*1000,0*1`)).toBe(2);
  });

  test('and the store of a line hold a reward as a whole, not piece by piece', () => {
    // One cell stays free in the pack and one in the store of the line. A sword and a lord's piece
    // fit together, as each goes to its own store, but two lord's pieces or two weapons do not,
    // though each alone would. Two potions share a stack and so fit into the one cell.
    for (let id = 1; id <= 89; id++) tell(id, SWORD);
    for (let id = 101; id <= 199; id++) tell(id, LORD, { position: P.ITEMPOSITION_BAWANGPACK });
    const holds = (...types: number[]) => stores().holds(types.map((item) => ({ item, num: 1 })));
    expect([holds(SWORD, LORD, PILL, 5), holds(LORD, LORD), holds(LORD, LORD_TOO), holds(SWORD, BETTER), holds(POTION, POTION)]).toEqual([
      true,
      false,
      false,
      false,
      true,
    ]);
  });

  // Piece 1 has another owner, message 2 speaks of a piece that was never told, and piece 3 lies
  // in a storage. Piece 4 is kept even though its type has no row in the table.
  test('keeps out what belongs to others or nowhere', () => {
    tell(1, SWORD, { ownerId: 8 });
    tell(2, SWORD, { id: 2 });
    tell(3, SWORD, { position: P.ITEMPOSITION_STORAGE_EX3 });
    tell(4, 12345);
    expect([Object.keys(stores().itemPack.container), stores().itemEquip.count]).toEqual([['4'], 0]);
  });

  test('is no place for what the guild keeps, and what nobody has taken in time is no more there either', () => {
    const kept = heard(ItemEvents.ITEM_XIANMENGWAREHOUSE_ADDED);
    const { serverTime } = Common.timMgr;
    // `time` is a moment of the server's clock, not a duration: the first pill ended a second ago,
    // the second has a minute left, so only the second one is told of.
    for (const [i, left] of [-1000, 60_000].entries()) tell(i + 1, PILL, { position: P.ITEMPOSITION_XIANMENG_DEPOTITEM, time: serverTime + left });
    expect([kept.map(([{ id }]) => id), stores().itemPack.count]).toEqual([[2], 0]);
  });
});

// Stack 1 is full with 999, stack 2 ends at another time, and stack 3 differs in its `flag`, which
// leaves stack 4 for the potion 5. Potion 6 has an end that no stack shares, so it is taken out
// but joined to nothing.
test('what is taken out of the storage joins a stack of its kind that has room and ends with it', () => {
  const position = P.ITEMPOSITION_STORAGE;
  for (const [id, more] of [
    [1, { amount: 999 }],
    [2, { time: 5000 }],
    [3, { flag: 2 }],
    [4, {}],
    [5, { position }],
    [6, { position, time: 9000 }],
  ] as const)
    tell(id, POTION, more);
  for (const id of [5, 6]) stores().getItemFromStroage(id);
  expect([requests('sendCheckOut').map(([, , id]) => id), requests('overDrapItem')]).toEqual([[5, 6], [[4, 5]]]);
});

describe('gear', () => {
  // Player 7 is below the level that BETTER asks for, yet the change is carried out: what the
  // server says is applied without another check. The old piece has to land in the pack and its
  // attack has to go, so 200 is expected and not 300.
  test('changes places with what was worn, and counts only while it is worn', () => {
    openFunctions([GameFunNumber.PROFILE_BASE]);
    tell(1, SWORD, { position: P.ITEMPOSITION_WEAPON });
    tell(2, BETTER);
    const told = heard(ItemEvents.ITEM_UN_EQUIP);
    act(3, 2, 7, P.ITEMPOSITION_WEAPON);
    const { itemEquip, itemPack, equipProperty } = stores();
    expect([
      itemEquip.get(P.ITEMPOSITION_WEAPON)?.id,
      itemEquip.get(P.ITEMPOSITION_WEAPON)?.position,
      itemPack.get(1)?.position,
      itemPack.has(2),
      told.length,
      equipProperty.atk,
    ]).toEqual([2, P.ITEMPOSITION_WEAPON, 1, false, 1, 200]);
    // Taken off, the piece leaves nothing behind: both weapons lie in the pack and the attack is
    // back at 0.
    act(65, 2, P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_NORMALPACK);
    expect([itemEquip.count, itemPack.count, equipProperty.atk]).toEqual([0, 2, 0]);
  });

  // Without a place the request names the one from the item's row; a place that is given goes
  // before it. What is no gear is asked for with 0 for both wearer and place.
  test('is asked for with who puts it on, and where', () => {
    tell(1, SWORD);
    tell(2, POTION);
    stores().useItem(stores().itemPack.get(1)!, 7);
    stores().useItem(stores().itemPack.get(1)!, 7, P.ITEMPOSITION_DEPUTYBODYEQUIPB);
    stores().useItem(stores().itemPack.get(2)!);
    expect(requests('useItem')).toEqual([[1, 7, P.ITEMPOSITION_WEAPON], [1, 7, P.ITEMPOSITION_DEPUTYBODYEQUIPB], [2, 0, 0]]);
  });

  // Both ways of taking off are tried, kind 6 by the place alone and kind 65 by the piece with its
  // target store. Each has to tell the storage event once, hence 1 and then 2, and the piece must
  // never show up in the pack.
  test('of an overlord goes to his storage when it is taken off', () => {
    tell(1, LORD, { position: P.ITEMPOSITION_LORDEQUIPB });
    const told = heard(ItemEvents.ITEM_BAWANGSTORAGEADD);
    const lies = () => [told.length, stores().itemEquip.count, stores().itemPack.count, stores().bawangItemStorage.get(1)?.position];
    act(6, 0, 7, P.ITEMPOSITION_LORDEQUIPB);
    expect(lies()).toEqual([1, 0, 0, P.ITEMPOSITION_BAWANGPACK]);
    act(3, 1, 7, P.ITEMPOSITION_LORDEQUIPB);
    expect(stores().bawangItemStorage.count).toBe(0);
    act(65, 1, P.ITEMPOSITION_LORDEQUIPB, P.ITEMPOSITION_BAWANGPACK);
    expect(lies()).toEqual([2, 0, 0, P.ITEMPOSITION_BAWANGPACK]);
  });

  // The growth belongs to the place and is only shown on the piece, as `bless`. The second message
  // changes the lock and brings no growth, so 3 would be lost if the piece were filled from the
  // message alone.
  test('shows what its place has grown, also in the storage of its line and after it was locked there', () => {
    Logics.partLogic.setSlot(P.ITEMPOSITION_LORDEQUIPB, { param1: 3 });
    tell(1, LORD, { position: P.ITEMPOSITION_BAWANGPACK });
    tell(1, LORD, { id: 3, position: P.ITEMPOSITION_BAWANGPACK, equipLock: 1 });
    const { isEquipLock, bless } = stores().bawangItemStorage.get(1)!;
    expect([isEquipLock, bless]).toEqual([true, 3]);
  });

  test('that is better is offered once, when the role can wear it, and not after it was taken off', () => {
    const reminded: number[] = [];
    // Stands in for the reminder and notes only which piece it was shown for.
    Object.assign(Logics.notifyLogic, { showRemind: ({ params }: { params: { id: number } }) => void reminded.push(params.id) });
    tell(1, SWORD, { position: P.ITEMPOSITION_WEAPON });
    tell(2, BETTER);
    frames.step(16);
    // Better and wearable are two questions: at level 5 the first is true and the second false, so
    // nothing is offered yet.
    expect([stores().checkIsBatter(stores().itemPack.get(2)!), stores().checkEquip(stores().itemPack.get(2)!), reminded]).toEqual([true, false, []]);
    Game.player.level = 10;
    Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, 9, 10);
    frames.step(16);
    // Putting the piece on and taking it off makes it the better one in the pack again. It is
    // tried with kind 6 and a forced check, then with kind 65, and neither may add a second entry
    // to `reminded`.
    act(3, 2, 7, P.ITEMPOSITION_WEAPON);
    act(6, 0, 7, P.ITEMPOSITION_WEAPON);
    Common.evtMgr.dispatch(ItemEvents.CHECK_REMIND_EQUIP);
    frames.step(16);
    act(3, 2, 7, P.ITEMPOSITION_WEAPON);
    act(65, 2, P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_NORMALPACK);
    frames.step(16);
    expect(reminded).toEqual([2]);
  });

  // Pieces 2, 12 and 7 are to melt, each in a request of its own as it comes. Piece 3 is stored, 4
  // and 6 are locked, 5 has nothing worn to be compared with, and 8 has 900 attack against 200 and
  // only waits for level 50.
  test('that is weaker turns to stones as it comes, but for what is stored, locked, missing on the body or better at a later level, until the card ends', () => {
    const hasCard = vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(true);
    Object.assign(Logics.hookLogic.hookSet, { autoExtraction: 1, selectedResolve: 0 });
    tell(1, BETTER, { position: P.ITEMPOSITION_WEAPON });
    tell(9, BETTER, { position: P.ITEMPOSITION_HELMET });
    tell(2, SWORD);
    // What he wears already he needs no second time.
    Logics.hookLogic.hookSet.selectedResolve = 2;
    tell(12, BETTER);
    tell(3, SWORD, { position: P.ITEMPOSITION_STORAGE });
    tell(4, SWORD, { equipLock: 1 });
    tell(5, LORD);
    tell(8, FINEST);
    // Other lines melt by settings of their own.
    Logics.itemInfoLogic.resolvecheckSet[2] = 1;
    tell(10, REALM, { position: P.ITEMPOSITION_REALMEQUIPB1 });
    tell(6, REALM, { equipLock: 1 });
    tell(7, REALM);
    // Piece 11 is a sword like piece 2, which did melt; only the card makes the difference.
    hasCard.mockReturnValue(false);
    tell(11, SWORD);
    // Put back before the check, so that a failing one leaves no mock behind.
    hasCard.mockRestore();
    expect(requests('extraction')).toEqual([[[2], 1, P.ITEMPOSITION_NORMALPACK], [[12], 1, P.ITEMPOSITION_NORMALPACK], [[7], 1, 0]]);
  });
});

// The rows give level 100 to grade 2 and 150 to grade 3. At level 100 the player is at grade 2,
// and a pill of grade 0 is only two below; at 101 he needs grade 3, and it is three below. The
// level serves as the piece's id too, so the request for 101 shows which pill melted. Pill 100 is
// not taken afterwards.
test('EXP medicines three grades below that of his level melt as they come, but for those that he has locked', () => {
  vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(true);
  Logics.hookLogic.hookSet.autoExtraction = 1;
  Object.assign(Game.jsons, { icebossdropexp: Object.fromEntries([2, 3].map((grade) => [PILL + grade, { id: PILL + grade, level: 50 * grade }])) });
  for (const level of [100, 101]) {
    Game.player.level = level;
    tell(level, PILL);
  }
  tell(2, PILL, { equipLock: 1 });
  vi.restoreAllMocks();
  expect(requests('extraction')).toEqual([[[101], 1, 0]]);
});

// The result does not simply follow the distance between the ranks: beside 14 and 16 the piece is
// picked, beside 15 it is not. Each case therefore has to stay in the list.
test.each([
  { worn: 16, isPicked: true },
  { worn: 15, isPicked: false },
  { worn: 14, isPicked: true },
])('an overlord\'s piece of rank 13 is spare beside one of rank $worn: $isPicked', ({ worn, isPicked }) => {
  const { itemInfoLogic, itemLogic } = Logics;
  const rows = Game.jsons.itemtype as Record<number, object>;
  for (const rank of [13, worn]) rows[LORD + rank] = gear(LORD + rank, P.ITEMPOSITION_LORDEQUIPB, rank);
  itemInfoLogic.resolveSet[10] = 20;
  itemInfoLogic.resolvecheckSet[10] = 1;
  tell(1, LORD + worn, { position: P.ITEMPOSITION_LORDEQUIPB });
  tell(2, LORD + 13, { position: P.ITEMPOSITION_BAWANGPACK });
  expect(itemInfoLogic.checkItemIsSelect(itemLogic.bawangItemStorage.get(2)!)).toBe(isPicked);
});

// Piece 1 comes before anybody asked for player 8 and is dropped, which is why `before` is
// undefined although it is read after the request. Piece 2 comes after it and is kept, with 7
// taken from its place. The event is told with the next frame.
test('what another player wears comes as items once it was asked for: grown like its place, and told', () => {
  const [position, { profileLogic }] = [P.ITEMPOSITION_WEAPON, Logics];
  const told = heard(ModuleEvent.otherPlayerEquip);
  tell(1, SWORD, { ownerId: 8, position });
  profileLogic.requestOtherEquip(8, position);
  profileLogic.getotherPlayerequipPart(8).info[position] = Object.assign(new EquipPartInfo(position), { param1: 7 });
  const before = stores().otherItemEquip[8].get(position);
  tell(2, SWORD, { ownerId: 8, position });
  frames.step(16);
  const piece = stores().otherItemEquip[8].get(position);
  expect([before, piece?.id, piece?.bless, told.length]).toEqual([undefined, 2, 7, 1]);
});

// An empty answer names no place, so only the order of the questions tells which one it belongs
// to. If the question lost at the login still counted, the sword would go to that one and the
// empty answer, meant for the ring, would clear the weapon.
test('a question about another player that was lost with its line takes nothing off him', () => {
  const [weapon, ring, { profileLogic }] = [P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN, Logics];
  Object.assign(profileLogic, { infoView: {} });
  profileLogic.requestOtherEquip(8, weapon);
  profileLogic.execute(WorldEvent.loginOk, []);
  for (const position of [weapon, ring]) profileLogic.requestOtherEquip(8, position);
  for (const equips of [[{ position: weapon, itemTypeId: SWORD, param: 0 }], []]) profileLogic.updateOtherPlayerEquipsInfo({ playerId: 8, equips });
  expect(stores().otherItemEquip[8].get(weapon)?.itemTypeId).toBe(SWORD);
});

// Pieces 1, 4 and 5 are told again after the login. Piece 2 is not and still stays, as does 3 in
// the storage; 4 was worn and is now in the pack only. All three count as gained 0, even 5, which
// was not known before, since it came while the stores were still waiting.
test('after a lost line he keeps all that is not told again; what comes late was there before, and what has moved meanwhile lies in one place', () => {
  for (const [id, position] of [[1, 1], [2, 1], [3, P.ITEMPOSITION_STORAGE], [4, P.ITEMPOSITION_WEAPON]]) tell(id, SWORD, { position });
  const won = heard(ItemEvents.ITEM_CLIENT_ADDED);
  // Kept to show that the known piece is updated in place: whoever holds it goes on seeing the
  // right one.
  const first = stores().itemPack.get(1);
  // The waiting ends by time, so the clock has to be in the test's hands before it starts.
  vi.useFakeTimers();
  stores().expectAll();
  stores().execute(WorldEvent.loginOk, []);
  Common.evtMgr.dispatch(ModuleEvent.expitemusenum, Object.assign(new ActionAnswer(), { param1: 3 }));
  pass(1000);
  tell(1, SWORD);
  tell(4, SWORD);
  tell(5, SWORD);
  const { itemPack, itemStorage, itemEquip } = stores();
  expect([Object.keys(itemPack.container), itemPack.get(1) === first, itemStorage.count, itemEquip.count, won.map(([, gained]) => gained)]).toEqual([
    ['1', '2', '4', '5'],
    true,
    1,
    0,
    [0, 0, 0],
  ]);
  // Whatever else the server never answers, what he wins from now on is new.
  pass(4000);
  tell(6, SWORD);
  vi.useRealTimers();
  expect(won.at(-1)![1]).toBe(1);
});

// The gem goes out whole, 4 at once, and the book that comes and goes after it brings no second
// request. The book's type is read from the skill table, so it follows that table.
test('a gem is used up once as it comes, a skill book behind the gems is not; of a type as many as are wanted, over its stacks', () => {
  tell(1, GEM, { amount: 4 });
  tell(9, Number(Object.keys(SkillLogic.SKILL_ITEMTYPEID)[0]));
  act(1, 9);
  expect(requests('batchUse')).toEqual([[1, GEM, 4]]);
  asked.length = 0;
  // The request was lost with the line.
  stores().expectAll();
  // While everything is being told again nothing is sent; `allTold` lets the use go out once more,
  // though the gem was asked for before.
  tell(1, GEM, { amount: 4 });
  stores().allTold();
  expect(requests('batchUse')).toEqual([[1, GEM, 4]]);
  asked.length = 0;
  for (const [id, amount] of [[2, 5], [3, 5], [4, 5]]) tell(id, POTION, { amount });
  // 7 are wanted from stacks of 5: all of the first, 2 of the second, and the third is not
  // touched.
  stores().batchUseItemAllCount(POTION, 7);
  expect(requests('batchUse')).toEqual([[2, POTION, 5], [3, POTION, 2]]);
});

// One cell is free at first, so the sword is sent off. No answer comes and it stays in the pack;
// after the last cell is filled the same call gives a message to the player instead of a request.
test('the storage takes what it has a cell for, and tells who has filled it', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  const cells = Game.player.storageCount;
  for (let id = 1; id < cells; id++) tell(id, SWORD, { position: P.ITEMPOSITION_STORAGE });
  tell(1000, SWORD);
  stores().putItemInStroage(stores().itemPack.get(1000));
  tell(cells, SWORD, { position: P.ITEMPOSITION_STORAGE });
  stores().putItemInStroage(stores().itemPack.get(1000));
  expect([requests('sendCheckIn').length, told.mock.calls.length]).toEqual([1, 1]);
  told.mockRestore();
});

// Both bounds are exclusive: at 100 and at 150 the pill in question is not yet offered, one level
// later it is.
test('a pill of levels is offered above level 100, that of ten above 150', () => {
  const { UPLEVFIVEPELLET: FIVE, UPLEVTENPELLET: TEN } = SPECIALITEM;
  const types = Game.jsons.itemtype as Record<number, object>;
  for (const id of [FIVE, TEN]) types[id] = { id, name: 'Đan', sort: 2, sort1: 2, flag: 2 };
  const offeredAt = (level: number): number[] => {
    Game.player.level = level;
    return [FIVE, TEN].filter((type) => offerOf(Item.fromTypeId(type, 1)));
  };
  expect([100, 101, 150, 151].map(offeredAt)).toEqual([[], [FIVE], [FIVE], [FIVE, TEN]]);
});

test('the last cells cost their part of the keys, rounded up, and without these he sees where to get some', () => {
  const { PACKAGE_YAOSHI: KEY } = SPECIALITEM;
  Object.assign(Game.jsons, { packageopen: { 1: { id: 1, neednum: 5 } } });
  const question = vi.spyOn(screens, 'confirm').mockReturnValue(undefined as never);
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(undefined as never);
  // Leaves exactly 3 cells to be opened. A full row costs 5 keys, these last ones 3.
  Game.player.boughtPackCells = stores().maxPackageCount - Game.player.packageCount - 3;
  stores().openMasterKey(1);
  // The question is not shown; its second argument is what would run on consent. It is called
  // twice to show that the keys are counted then and not when the question was put: 2 are too few
  // and open the guide, 3 are enough.
  const agree = question.mock.lastCall![1] as () => void;
  tell(1, KEY, { amount: 2 });
  agree();
  tell(1, KEY, { id: 3, amount: 3 });
  agree();
  expect([guide.mock.calls.length, requests('openMasterKey')]).toEqual([1, [[1, 3]]]);
  vi.restoreAllMocks();
});

// 5 keys meet 2 cells that can still be opened, so only 2 of them are used.
test('of a stack of keys he uses as many as there are cells to open', () => {
  const { PACKAGE_YAOSHI: KEY } = SPECIALITEM;
  Game.player.boughtPackCells = stores().maxPackageCount - Game.player.packageCount - 2;
  tell(1, KEY, { amount: 5 });
  stores().batchUseItem(stores().itemPack.get(1)!);
  expect(requests('batchUse')).toEqual([[1, KEY, 2]]);
});

const offers = () => Logics.fastUseLogic.fastUseItemInfoArr.map(({ itemLongId }) => itemLongId);

// The day allows 10. With 10 taken nothing may be offered, with 0 the stack is. `expectAll` and
// `allTold` frame the login, and the offer is decided at its end, when the count of the day is
// known.
test('EXP medicines are offered after a login as far as the day allows, and again on the next day', () => {
  const taken = (param1: number) => Common.evtMgr.dispatch(ModuleEvent.expitemusenum, Object.assign(new ActionAnswer(), { param1 }));
  stores().expectAll();
  tell(1, PILL, { amount: 5 });
  taken(10);
  stores().allTold();
  expect(offers()).toEqual([]);
  taken(0);
  expect(offers()).toEqual([1]);
  // Two stacks ask for ten in all.
  tell(2, PILL, { amount: 8 });
  // Of the first one another call, as two cards bring it, asks for nothing more.
  for (const id of [1, 1, 2]) stores().useItemMedecine(stores().itemPack.get(id)!);
  // Stack 1 claims 5 of the 10, and although that is not answered yet it counts, so 5 of the 8 in
  // stack 2 are left to ask for.
  expect(requests('batchUse')).toEqual([[1, PILL, 5], [2, PILL, 5]]);
  // The answer to the first of them is no new day.
  Logics.fastUseLogic.fastUseItemInfoArr.length = 0;
  taken(5);
  expect(offers()).toEqual([]);
  // What has been answered can be asked for again.
  stores().useItemMedecine(stores().itemPack.get(1)!);
  expect(requests('batchUse')).toHaveLength(3);
});

// The weaker pill is offered while it is alone, and no more once the better one lies there. The
// list of offers is emptied first, so the 1 at the end can only come from the removal of the
// better pill.
test('a day allows so few EXP medicines that the best is offered, and others once it is used up', () => {
  const best = PILL + 1;
  (Game.jsons.itemtype as Record<number, object>)[best] = { id: best, name: 'Đan', sort: 2, sort1: 6, flag: 2, batch: '4|1|1|500' };
  const offered = (): boolean[] => [1, 2].map((id) => stores().itemPack.has(id) && offerOf(stores().itemPack.get(id)!) !== undefined);
  tell(1, PILL, { amount: 5 });
  const alone = offered();
  tell(2, best, { amount: 3 });
  const both = offered();
  Logics.fastUseLogic.fastUseItemInfoArr.length = 0;
  act(1, 2);
  expect([alone, both, offered(), offers()]).toEqual([[true, false], [false, true], [true, false], [1]]);
});

test('a silver card uses up cultivation as it comes; pills of a later rebirth wait for that', () => {
  const [now, later] = [970006002, 970006004];
  const types = Game.jsons.itemtype as Record<number, object>;
  // `attrnum` is 0 for the first pill and 1 for the second, the rebirth that each waits for.
  for (const [i, id] of [now, later].entries()) types[id] = { id, name: 'Đan', sort: 2, sort1: 6, flag: 2, batch: '2|1|1|9999', attrnum: i };
  Logics.vipCardLogic.hasCard = () => true;
  tell(1, now, { amount: 2 });
  tell(2, later, { amount: 3 });
  const before = requests('batchUse');
  Logics.commonLogic.getReinLevel = () => 1;
  Common.evtMgr.dispatch(ModuleEvent.onReincarnationLevUp);
  // The first pill was never answered and still lies there, so the rebirth asks for it again
  // together with the later one. Nothing appears among the offers, as these are used without a
  // question.
  expect([before, offers(), requests('batchUse').slice(1)]).toEqual([[[1, now, 2]], [], [[1, now, 2], [2, later, 3]]]);
});

// 9 are too few and 10 are enough. The amount that grows by a change of the same stack has to
// count like a new arrival.
test('what comes is offered for use from its least amount on, and no more when it is gone', () => {
  tell(1, GIFT, { amount: 9 });
  expect(offers()).toEqual([]);
  tell(1, GIFT, { id: 3, amount: 10 });
  tell(2, GIFT, { amount: 12 });
  expect(offers()).toEqual([1, 2]);
  act(1, 1);
  expect(offers()).toEqual([2]);
});

test('what is gone is offered no more; the offer that he sees takes itself away', () => {
  for (const id of [1, 2, 3]) tell(id, GIFT, { amount: 12 });
  // Lets the first offer pass for the one on the screen. It stays in the list though its item is
  // gone, because its view takes it away, while that of item 2 is dropped at once.
  Logics.fastUseLogic._fastUseView = { isPopup: true };
  for (const id of [1, 2]) act(1, id);
  expect(offers()).toEqual([1, 3]);
  Logics.fastUseLogic._fastUseView = undefined;
});

// Time 0 means no end, time 1 is long past. When the first offer is done the second is passed
// over, and only one window is fetched, for the third. The local `asked` hides the list of
// requests here.
test('the next offer follows as soon as the player is done with one, but nothing whose time is over', () => {
  const asked = vi.fn();
  Object.assign(Common.moduleMgr, { getScreen: (_module: string, _name: string, use: (screen: null) => void) => (asked(), use(null)) });
  for (const [id, time] of [[1, 0], [2, 1], [3, 0]]) tell(id, GIFT, { amount: 12, time });
  const before = asked.mock.calls.length;
  Logics.fastUseLogic.finishShow();
  expect([offers(), asked.mock.calls.length - before]).toEqual([[3], 1]);
});

// While the reminder is in view nothing gets into the list. Once it is gone the experience is made
// up for; the gift that came meanwhile is in neither list.
test('experience that came beside the reminder of a full pack is offered after it', () => {
  const reminder = vi.spyOn(Logics.notifyLogic, 'getShowView').mockReturnValue({} as never);
  tell(1, PILL, { amount: 5 });
  tell(2, GIFT, { amount: 12 });
  Logics.fastUseLogic.showFastUseView();
  const before = offers();
  reminder.mockReturnValue(undefined);
  Logics.fastUseLogic.showFastUseView();
  expect([before, offers()]).toEqual([[], [1]]);
});

test('what came below its level is offered with it, also when its window could not be fetched before', () => {
  const low = Game.player.level;
  // The third field of `batch` is the level for use, set here to one above the player's.
  (Game.jsons.itemtype as Record<number, { batch: string }>)[GIFT].batch = `2|1|${low + 1}|500`;
  const asked = vi.fn((_module: string, _name: string, use: (screen: null) => void) => use(null));
  Object.assign(Common.moduleMgr, { getScreen: asked });
  tell(1, GIFT, { amount: 12 });
  const before = offers();
  Game.player.level = low + 1;
  Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, low, low + 1);
  expect([before, offers()]).toEqual([[], [1]]);
  // A window that came back as null must not end the asking, so the fetch is tried again, but not
  // without bound: two in all.
  for (let i = 0; i < 2; i++) Logics.fastUseLogic.showFastUseView();
  expect(asked).toHaveBeenCalledTimes(2);
});

// The zone is 420 minutes ahead of UTC, so 17:00 UTC on the 23rd is midnight of the 24th for the
// server, still inside the window. A day later is the 25th, the end, which no longer belongs to
// it, and the next window begins 24 days after the last: January 22 to February 15.
test('the divination is held on the last three days of 24', () => {
  Common.timMgr = { serverTimeZone: 420, serverTime: Date.UTC(2023, 0, 23, 17) } as never;
  const day = (ms: number) => new Date(ms + 420 * 60_000).toISOString().slice(0, 10);
  const window = () => Object.values(stores().mozunDivinationStartActTime()).map(day);
  expect(window()).toEqual(['2023-01-22', '2023-01-25']);
  Object.assign(Common.timMgr, { serverTime: Date.UTC(2023, 0, 24, 17) });
  expect(window()).toEqual(['2023-02-15', '2023-02-18']);
});

// `left` is undefined where there is no limit: with `islimit` 0, and also with `islimit` 1 beside
// -1. The second row has 5 - 3 = 2 left and is back at 5 after midnight. The same `Derived` is
// read both times, so it has to notice the change and not keep its first value.
test('for points as much is to be had as one likes where a row says that it has no limit, whatever number stands beside it', () => {
  const offer = { id: 1, itemtype: POTION, scoreneed: 1, sortc: 1 };
  testGame({
    exchangeshop: {
      1: { ...offer, islimit: 0, maxbuynum: 0 },
      2: { ...offer, id: 2, islimit: 1, maxbuynum: 5 },
      3: { ...offer, id: 3, islimit: 1, maxbuynum: -1 },
    },
  });
  const { exchangeLogic } = Logics;
  exchangeLogic.execute(WorldEvent.loginOk, []);
  exchangeLogic.onBought(2, 3);
  const left = new Derived(() => exchangeLogic.goods(1).map((one) => one.left));
  const before = left.value;
  exchangeLogic.execute(WorldEvent.midNight, []);
  expect([before, left.value]).toEqual([[undefined, 2, undefined], [undefined, 5, undefined]]);
});
