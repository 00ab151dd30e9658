/*
 * Checks what worn gear adds up to and which steps, places and skills are open to its owner. A
 * test sets up small tables, mostly with `start`, puts pieces on with `wear`, gives places their
 * growth through the part logic, and then reads totals or refusals. Pieces and growth are kept
 * apart: a piece comes from its item row, its growth belongs to the position, and both meet in
 * `GearTotal`, `SlotStep` and the gates. Totals are often made before anything is worn and read
 * later, so they must follow every change. The tables are replaced by each `start`, so rows that a
 * test adds by hand have to come after it.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { asked, openFunctions, testGame, wear } from '#game/data/testGame';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { forgeAction } from '#game/net/ItemRecords';
import { shortOf } from '#game/shop/costs';
import type { LineSkill } from './EquipLine';
import { equipLines } from './equipLines';
import { EquipPartInfo } from './EquipPartInfo';
import { gearOf, ownGear } from './gearOf';
import { grantedBy, learnRefusal } from './gearSkills';
import { GearTotal, raisedBy, type Term } from './GearTotal';
import { growthSteps } from './growthSteps';
import { Item } from './Item';
import { ItemEquipContainer } from './ItemEquipContainer';
import { ItemEvents } from './ItemEvents';
import { ItemPosition as P } from './ItemPosition';
import { firstPieceOf, pagesOf, placeRefusal, placesOn } from './places';
import { goodPlaces } from './skillCounts';
import { SlotStep } from './SlotStep';
import { slotTip } from './slotTip';

const fire = P.ITEMPOSITION_FIRE_BEGIN;
const valdor = P.ITEMPOSITION_PRIMITIVEEQUIPB;
/**
 * The type of a piece is built from its position and a code of 1000 x colour + rank: position 714
 * with code 1001 gives 171_401_001.
 */
const typeOf = (position: number, code = 1001): number => 100_000_000 + 100_000 * position + code;
/**
 * A set whose attack tells which one it is: 300 for set 3 and 500 for set 5. The defence of 0 is
 * there on purpose, and `more` can replace any value.
 */
const suit = (id: number, more = {}) => ({
  id,
  attrb1_1: A.PROPERTY_ATK,
  num1_1: 100 * id,
  attrb1_2: A.PROPERTY_PHYDEF,
  num1_2: 0,
  attrb1_3: A.PROPERTY_LIFE,
  num1_3: 1000,
  ...more,
});

/** The tables know one piece for each place, of the set given. */
function start(first: number, sets: readonly (number | undefined)[], more: Record<string, Record<number, object>> = {}, values: object = {}): void {
  // Piece i goes to position `first` + i. Each piece has an attack of 1 unless `values` says
  // otherwise, which is why many expectations take the number of pieces off the sum. A `reelsuit`
  // in `more` replaces the two sets given here.
  testGame({
    itemtype: Object.fromEntries(
      sets.map((equipsetid1, i) => [typeOf(first + i), { id: typeOf(first + i), name: `${i}`, equipposition: first + i, equipsetid1, atk: 1, ...values }]),
    ),
    reelsuit: { 3: suit(3), 5: suit(5) }, ...more,
  });
}

beforeEach(() => void testGame());

test('special pieces add to life, attack or defence, with each step that their rank has come to', () => {
  const places = [P.SPECIAL_PLAYER_one, P.SPECIAL_PLAYER_three, P.SPECIAL_PLAYER_four];
  // The powers of ten keep the steps apart in the sum, so a missing step or one too many would
  // show as a digit.
  const steps = (position: number, i: number) =>
    [1, 2, 9].map((step) => [100 * position + step, { id: 100 * position + step, condition: step, effectnum: (i + 1) * 10 ** step }]);
  testGame({
    itemtype: Object.fromEntries(places.map((equipposition, i) => [i + 1, { id: i + 1, name: '', equipposition, rank: [1, 2, 9][i] }])),
    upgradeeffect: Object.fromEntries(places.flatMap(steps)),
  });
  openFunctions([GameFunNumber.PROFILE_BASE]);
  for (const type of [1, 2, 3]) wear(type);
  const { equipProperty } = Logics.itemLogic;
  // The third place, for example, is worn at rank 9 and gets all three steps: 30 + 300 +
  // 3_000_000_000. The second stops at rank 2 with 20 + 200, and the first at 10.
  expect([A.TEMP_LIFE_PER, A.TEMP_ATK_PER, A.TEMP_PHYDEF_PER].map((type) => equipProperty.getAttribute(type))).toEqual([10, 220, 3_000_000_330]);
});

// The set needs all eight places and is the lowest among them: with two pieces of set 5 among six
// of set 3, it is set 3 that counts, with 300 attack. Where the lowest is a set without a row, or
// one piece has none, nothing is added.
test.each([
  { name: 'one place is empty', sets: [3, 3, 3, 3, 3, 3, 3], atk: 0, life: 0 },
  { name: 'the weakest piece names the set, and a value of 0 is none', sets: [3, 3, 5, 3, 5, 3, 3, 3], atk: 300, life: 1000 },
  { name: 'all are of the better set', sets: [5, 5, 5, 5, 5, 5, 5, 5], atk: 500, life: 1000 },
  { name: 'a set that no table has', sets: [2, 3, 3, 3, 3, 3, 3, 3], atk: 0, life: 0 },
  { name: 'a piece that belongs to none', sets: [3, undefined, 3, 3, 3, 3, 3, 3], atk: 0, life: 0 },
])('the set of eight fire pieces: $name', ({ sets, atk, life }) => {
  start(fire, sets);
  // Made before anything is worn, so the reading below also shows that the total follows the gear.
  const total = new GearTotal('isFireEquip');
  sets.forEach((_, i) => wear(typeOf(fire + i)));
  // The pieces' own attack of 1 each is taken off, which leaves what the set gives.
  expect([total.atk - sets.length, total.def, total.life]).toEqual([atk, 0, life]);
});

// The name of the place is found on the second piece, as the first one does not carry it.
test('an empty place is called, and led to, as the first of its pieces that the table has', () => {
  const place = P.ITEMPOSITION_ICEANDSNOWEQUIPB;
  const [first, second] = [typeOf(place, 17_001), typeOf(place, 17_002)];
  const named = { id: second, name: '2', equipposition: place, equippositionname: 'Quan' };
  testGame({ itemtype: { [second]: named, [first]: { id: first, name: '1', equipposition: place } } });
  // Not every piece names its place.
  expect([firstPieceOf(place), slotTip(place)]).toEqual([first, expect.stringContaining('>Quan<')]);
  // No row exists for this place here, and still a type comes back: the one with code 18_001.
  expect(firstPieceOf(fire)).toBe(typeOf(fire, 18_001));
});

// Bit n - 1 of `flag` says that n pieces count: 0b1010 is two and four, 0b1000 four alone. Two
// give attack of 100 x set, four give life of 10 x set. With 5, 3, 5, 3 the two better pieces give
// 500 attack, while all four together only reach set 3 and its 30 life.
test.each([
  { name: 'two of the better set, one place empty', sets: [5, 5, 3], flag: 0b1010, atk: 500, life: 0 },
  { name: 'four, of which the weakest decides for all', sets: [5, 3, 5, 3], flag: 0b1010, atk: 500, life: 30 },
  { name: 'the set says that only four count', sets: [5, 5, 5, 5], flag: 0b1000, atk: 0, life: 50 },
  { name: 'the set says that none do', sets: [5, 5, 5, 5], flag: 1, atk: 0, life: 0 },
])('sets of the gold gear of looks: $name', ({ sets, flag, atk, life }) => {
  const first = P.WAIGUANEQUIP_ONE_B;
  start(first, sets, {
    reelsuit: Object.fromEntries(
      [3, 5].map((id) => [id, { id, flag, attrb1_1: A.PROPERTY_ATK, num1_1: 100 * id, attrb2_1: A.PROPERTY_LIFE, num2_1: 10 * id }]),
    ),
  });
  // Narrowed to four places of the line, so that a set of four can be whole.
  const total = new GearTotal('isWaiGuanUpLevelEquip', { first, last: first + 3 });
  sets.forEach((_, i) => wear(typeOf(first + i)));
  expect([total.atk - sets.length, total.life]).toEqual([atk, life]);
});

test('the star of an ice-snow place stays with it, and counts once; it holds over a lost line until the server answers without it', () => {
  const place = P.ITEMPOSITION_ICEANDSNOWEQUIPB;
  // The key is 1000 x position + star, so the row belongs to star 2 of the first place.
  start(place, [0, 0], { iceandsnowequipuplev: { [1000 * place + 2]: { id: 1, atk: 40, def: 5 } } });
  const total = new GearTotal('isIceSnowEquip');
  wear(typeOf(place));
  // Star 2 adds 40 to the piece's own attack of 1, and 5 defence.
  Logics.partLogic.setSlot(place, { param1: 2 });
  const before = [total.atk, total.def];
  wear(typeOf(place));
  expect([before, [total.atk, total.def]]).toEqual([[41, 5], [41, 5]]);
  // A new login alone drops nothing; the star is still counted until the answer comes.
  Logics.partLogic.initLogin();
  expect([total.atk, total.def]).toEqual([41, 5]);
  // The answer does not name the place, so its star is gone and the piece's own attack of 1 is
  // left.
  Logics.partLogic.onEquipPartInfo([]);
  expect([total.atk, total.def]).toEqual([1, 0]);
  // What has grown since the login is newer than a late answer to it.
  Logics.partLogic.initLogin();
  // Set between the login and its answer, so the empty answer must not wipe it out.
  Logics.partLogic.setSlot(place, { param1: 2 });
  Logics.partLogic.onEquipPartInfo([]);
  expect([total.atk, total.def]).toEqual([41, 5]);
});

test('of revelation gear a message fills the slots that are not known yet', () => {
  const part = P.ITEMPOSITION_GODREVELATIONEOUIPB;
  start(part, [0]);
  Logics.partLogic.onEquipPartInfo([]);
  Logics.partLogic.setSlot(part, { shenqipro: { 1: 40 }, shenqiproisMax: { 1: 1 } });
  // Slot 1 is known with 40 and stays, although the message says 30; slot 2 is new and takes the
  // 5. The marks of `shenqiproisMax` are joined in the same way.
  Logics.partLogic.onEquipPartInfo([Object.assign(new EquipPartInfo(part), { shenqipro: { 1: 30, 2: 5 }, shenqiproisMax: { 1: 0, 2: 0 } })]);
  expect(Logics.partLogic.getEquipPart(part)).toMatchObject({ shenqipro: { 1: 40, 2: 5 }, shenqiproisMax: { 1: 1, 2: 0 } });
});

test('an answer need not name the place that was asked to grow, nor the one level that it has', () => {
  const place = P.ITEMPOSITION_REALMEQUIPB;
  start(place, [0]);
  wear(typeOf(place));
  const raised: unknown[] = [];
  Common.evtMgr.listen(ItemEvents.SLOT_RAISED, null, (step, position) => void raised.push([step, position]));
  // Hands in a message as if the server had sent it; without a second argument it names no place.
  const answers = (act: number, data0 = 0): void => void Common.evtMgr.dispatch(ItemEvents.ITEM_OTHER_ITEM, forgeAction.make({ act, data0 }));
  answers(Act.EquipForgeAction_RealmEquipAwaken, place);
  // Names no place and follows no request, so it raises nothing: four answers lead to three rises.
  answers(Act.EquipForgeAction_RealmEquipAwaken);
  expect(Logics.reamlEquipActivationLogic.getTypeActLev(place)).toBe(1);
  // Remembered as the place that was asked for, so the next answer is understood without naming
  // it.
  Logics.reamlEquipActivationLogic.toActivtion(place);
  answers(Act.EquipForgeAction_RealmEquipAwaken);
  Logics.forgeLogic.toshengjie(1, typeOf(place));
  // The answer names the helmet, yet the rise is told for the place whose piece was sent up.
  answers(Act.EquiprorgeAction_PublicEquipUpLevel, P.ITEMPOSITION_HELMET);
  expect(raised).toEqual([[growthSteps.realmAwakening, place], [growthSteps.realmAwakening, place], [growthSteps.up, place]]);
});

test('of Valdor pieces only the main attribute counts; each group has its own set', () => {
  start(
    valdor,
    Array.from({ length: 12 }, (_, i) => (i < 6 ? 3 : 5)),
    { primitiveequipuplev: { [1000 * valdor + 1]: { id: 1, atk: 70, life: 700 } } },
    { atk: 10, def: 10, life: 10 },
  );
  const total = new GearTotal('isValdorEquip');
  for (let i = 0; i < 11; i++) wear(typeOf(valdor + i));
  // The row of this level also has 700 life, but the first place is one of attack, so only its 70
  // attack may count.
  Logics.partLogic.setSlot(valdor, { param1: 1 });
  // Attack, defence and life in turn: four, four and three places; the level of the first; the set of the main group.
  expect([total.atk, total.def, total.life]).toEqual([40 + 70 + 300, 40, 30 + 1000]);
  // The last place is one of life and adds 10. It also makes the second group whole, which brings
  // the 500 attack and 1000 life of set 5.
  wear(typeOf(valdor + 11));
  expect([total.atk, total.life]).toEqual([40 + 70 + 300 + 500, 40 + 2000]);
});

// The refusals come in a fixed order, and each step of the test clears the one told before: piece,
// material, function, grades.
test('a Valdor place that lacks both material and grades first tells the material; it waits for its function, and at the top it asks for nothing', () => {
  const level = new SlotStep(growthSteps.valdorLevel);
  const material = 980_006_902;
  // One row only, for the first level of the first place: 5 of the material, and two pieces of at
  // least grade 1001. The second place has no row and so stands at its top as soon as something is
  // worn there.
  start(valdor, [3, 3], { primitiveequipuplev: { [1000 * valdor + 1]: { id: 1, needitem: material, neednum: 5, condition: 1001, needequipnum: 2 } } });
  wear(typeOf(valdor));
  const refusals = [level.refusal(valdor + 1), level.refusal(valdor)];
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(material), { id: 1, amount: 5 }));
  refusals.push(level.refusal(valdor));
  openFunctions([GameFunNumber.VALDOREQUIPUP]);
  refusals.push(level.refusal(valdor));
  // The second piece of the grade asked for; with it the first place may rise.
  wear(typeOf(valdor + 1));
  refusals.push(level.refusal(valdor), level.refusal(valdor + 1));
  expect(refusals).toEqual([
    'Hãy mặc trang bị trước',
    { item: material, num: 5 },
    'Tính năng nâng cấp Valdor chưa mở',
    'Chưa mặc đủ trang bị đạt phẩm chất yêu cầu',
    undefined,
    'Đã đạt cấp tối đa',
  ]);
});

describe('the pages of the investiture open one after the other', () => {
  const { first } = equipLines.isFengShenEquip;
  // A page has seven places, so this is the first place of the second page.
  const second = first + 7;
  // A row for the first piece means that something better follows it, which is enough to keep the
  // next page closed.
  const rows = (isTop: boolean) => ({ publicequipuplevel: isTop ? {} : { [typeOf(first)]: { id: typeOf(first) } } });
  // Whether the piece is an improvement and whether it can be put on must agree with the gate. The
  // step refuses in every case, since nothing is worn at that place yet.
  const states = (): unknown[] => {
    const piece = Item.fromTypeId(typeOf(second));
    return [Logics.itemLogic.checkIsBatter(piece), Logics.itemLogic.checkEquipItem(piece), new SlotStep(growthSteps.up, 'isFengShenEquip').refusal(second)];
  };

  test.each([
    { name: 'a piece is missing', pieces: 6, isTop: true, isOpen: false },
    { name: 'one can still become better', pieces: 7, isTop: false, isOpen: false },
    { name: 'all seven are at their top', pieces: 7, isTop: true, isOpen: true },
  ])('$name', ({ pieces, isTop, isOpen }) => {
    start(first, Array.from({ length: 8 }, () => 0), { ...rows(isTop) });
    for (let i = 0; i < pieces; i++) wear(typeOf(first + i));
    expect(states()).toEqual([isOpen, isOpen, 'Hãy mặc trang bị trước']);
    // Three ways to ask the same question; they must not drift apart. The page before is counted
    // from 0.
    expect([placeRefusal(second, ownGear), Logics.commonLogic.checkFengShenEquipPosCanUse(second), Logics.commonLogic.checkFengShenSuitMaxLev(0)]).toEqual([
      isOpen ? undefined : 'Cần tất cả các vị trí đạt Max Bậc Trang Bị Na Tra',
      isOpen,
      isOpen,
    ]);
  });
});

test('the six plain places of the little beasts stand on all their pages, and open none', () => {
  const line = equipLines.isMiniKerunEquip;
  expect(pagesOf(line)).toHaveLength(3);
  expect([placesOn(line, 1).length, placesOn(line, 1).slice(6), placeRefusal(line.first, ownGear)]).toEqual([12, [714, 715, 716, 717, 718, 719], undefined]);
  // Page 3 is beyond the last of the three pages and must stay false whatever is worn.
  const built = (): boolean[] => [0, 1, 2, 3].map((page) => Logics.itemLogic.checkCanSeeMiniKerunPage(page));
  const before = built();
  // Pieces that no rank follows.
  start(line.first, Array.from({ length: 36 }, () => 0));
  // Half of the twelve places do not open the next page.
  for (const position of placesOn(line, 0).slice(0, 6)) wear(typeOf(position));
  expect([before, built()]).toEqual([[true, false, false, false], [true, false, false, false]]);
  // With all twelve filled page 1 opens, but page 2 does not, as page 1 itself is still lacking.
  for (const position of placesOn(line, 0).slice(6)) wear(typeOf(position));
  expect([built(), placeRefusal(placesOn(line, 1)[0], ownGear)]).toEqual([[true, true, false, false], undefined]);
});

test('a place of the armory is open to everybody, though the piece that stands for it asks for a rebirth', () => {
  const place = P.ITEMPOSITION_WUKUSYSTEM_START;
  const piece = { id: typeOf(place, 5001), name: '', equipposition: place, realm: 1 };
  testGame({ itemtype: { [piece.id]: piece } });
  // The demand of the piece counts only when that piece is handed in; the place by itself refuses
  // nobody.
  expect([placeRefusal(place, ownGear), placeRefusal(place, ownGear, piece)]).toEqual([undefined, expect.stringContaining('1')]);
});

test("another player's line is summed up by what he wears and has grown, and joins nothing of one's own", () => {
  start(fire, Array.from({ length: 8 }, () => 3));
  const [id, place] = [9, P.ITEMPOSITION_ICEANDSNOWEQUIPB];
  // Added after `start`, which knows the fire pieces only. The key belongs to star 2 of the
  // ice-snow place.
  Object.assign(Game.jsons, { iceandsnowequipuplev: { [1000 * place + 2]: { id: 1, atk: 40 } } });
  Game.jsons.itemtype = { ...Game.jsons.itemtype, [typeOf(place)]: { id: typeOf(place), name: '', equipposition: place, atk: 5 } };
  const worn = (Logics.itemLogic.otherItemEquip[id] = new ItemEquipContainer());
  // Each piece gets the position of its own row, because the other player's gear is looked up by
  // position.
  for (const type of [place, ...Array.from({ length: 8 }, (_, i) => fire + i)].map((at) => typeOf(at)))
    worn.put(Object.assign(Item.fromTypeId(type), { ownerid: id, position: Item.fromTypeId(type).equipposition }));
  // His growth is kept with his profile, not in the part logic that holds one's own.
  Logics.profileLogic.getotherPlayerequipPart(id).info[place] = Object.assign(new EquipPartInfo(place), { param1: 2 });
  const totals = (['isFireEquip', 'isIceSnowEquip'] as const).map((name) => new GearTotal(name, undefined, 0, { gear: gearOf(id) }));
  // Eight fire pieces and their set make 308, the ice-snow piece and its star 5 + 40. One's own
  // fire total stays 0, though the tables are the same.
  expect([totals.map(({ atk }) => atk), new GearTotal('isFireEquip').atk, totals[0].joining]).toEqual([[8 + 300, 45], 0, undefined]);
});

test('where a share stands among the terms says whether it raises the sets', () => {
  start(fire, Array.from({ length: 8 }, () => 3));
  for (let i = 0; i < 8; i++) wear(typeOf(fire + i));
  // The list names what is left out: life stays at 1000 wherever the share stands.
  const half = raisedBy(() => 0.5, [A.PROPERTY_LIFE]);
  const total = (...terms: Term[]): number[] => { const { atk, life } = new GearTotal('isFireEquip', undefined, 0, { terms }); return [atk, life]; };
  // A share raises only what stands before it: 8 x 1.5 + 300 is 312, while (8 + 300) x 1.5 is 462.
  expect([total('pieces', half, 'sets'), total('pieces', 'sets', half)]).toEqual([[12 + 300, 1000], [462, 1000]]);
});

test('a skill counts stars; one that comes by itself has the highest level that is reached', () => {
  start(fire, [0, 0]);
  const skill = (more: object) => ({ type: 9, name: '', ...more });
  Object.assign(Game.jsons, {
    magiceffecttype: { 9001: skill({ id: 9001, param0: 2 }), 9002: skill({ id: 9002, param0: 5 }), 9003: skill({ id: 9003, param0: 9 }) },
  });
  const places = { first: fire, last: fire + 1 };
  // A place is good when its stars reach the `param0` of the level that is asked about, so the
  // count differs from level to level.
  const stars: LineSkill = { type: 9, counts: goodPlaces(places, (gear, position, { param0 = 0 }) => gear.growth(position).param1 >= param0) };
  // Nine stars and five: both places reach levels one and two, but only the first reaches the nine
  // of level three, hence 9002 and the refusal with 1/2.
  for (const position of [fire, fire + 1]) Logics.partLogic.setSlot(position, { param1: position === fire ? 9 : 5 });
  wear(typeOf(fire));
  expect(grantedBy(ownGear, stars)).toBe(9002);
  wear(typeOf(fire + 1));
  expect(learnRefusal(skills.row(9003), ownGear, stars)).toBe('Trang bị đạt yêu cầu chưa đủ (1/2)');
  // Where one is enough, both are no more than that.
  expect(goodPlaces(places, () => true, () => 1)({}, ownGear)).toEqual({ have: 1, of: 1 });
});

test('nothing pays with a locked piece', () => {
  start(fire, [0]);
  const price = [{ item: typeOf(fire), num: 2 }];
  const pieces = [1, 2].map((id) => Object.assign(Item.fromTypeId(typeOf(fire)), { id, amount: 1 }));
  for (const piece of pieces) Logics.itemLogic.itemPack.put(piece);
  expect(shortOf(price)).toBeUndefined();
  // One piece of the two is left to pay with, and the very entry of the price that falls short
  // comes back.
  pieces[1].equipLockTime = 1;
  expect(shortOf(price)).toBe(price[0]);
});

// `then` is the name and the arguments of the request that `raise` has to send; one line names the
// position, the other the piece's type.
test.each([
  { line: 'isTouXianEquip', then: (place: number) => ['sendMsgEquip11Params', 2, place] },
  { line: 'isMoWuEquip', then: (place: number) => ['toshengjiethetic', 0, typeOf(place)] },
] as const)('a worn piece of $line rises by its place, or as an item', ({ line, then }) => {
  const place = equipLines[line].first;
  const up = new SlotStep(growthSteps.up, line);
  const wears = (row: object): void => {
    start(place, [0], { publicequipuplevel: { [typeOf(place)]: { id: typeOf(place), ...row } } });
    wear(typeOf(place));
    // Empties the list after the set-up, so that its first entry is the request that `raise`
    // sends.
    asked.length = 0;
  };
  // A row may end the line without naming a further piece.
  wears({});
  expect([up.raise(place, false), asked]).toEqual([false, []]);
  wears({ targetequip: typeOf(place) + 1 });
  up.raise(place);
  expect(asked[0]).toEqual(then(place));
});
