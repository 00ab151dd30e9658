import { beforeEach, expect, test } from 'vitest';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { testGame, wear } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { GearTotal } from './GearTotal';
import { growthSteps } from './growthSteps';
import { Item } from './Item';
import { ItemPosition as P } from './ItemPosition';
import { SlotStep } from './SlotStep';

const fire = P.ITEMPOSITION_FIRE_BEGIN;
const valdor = P.ITEMPOSITION_PRIMITIVEEQUIPB;
const typeOf = (position: number, code = 1001): number => 100_000_000 + 100_000 * position + code;
const suit = (id: number, more = {}) => ({ id, attrb1_1: A.PROPERTY_ATK, num1_1: 100 * id, attrb1_2: A.PROPERTY_PHYDEF, num1_2: 0, attrb1_3: A.PROPERTY_LIFE, num1_3: 1000, ...more });

/** The tables know one piece for each place, of the set given. */
function start(first: number, sets: readonly (number | undefined)[], more: Record<string, Record<number, object>> = {}, values: object = {}): void {
  testGame({
    itemtype: Object.fromEntries(sets.map((equipsetid1, i) => [typeOf(first + i), { id: typeOf(first + i), name: `${i}`, equipposition: first + i, equipsetid1, atk: 1, ...values }])),
    reelsuit: { 3: suit(3), 5: suit(5) }, ...more,
  });
}

beforeEach(() => void testGame());

test.each([
  { name: 'one place is empty', sets: [3, 3, 3, 3, 3, 3, 3], atk: 0, life: 0 },
  { name: 'the weakest piece names the set, and a value of 0 is none', sets: [3, 3, 5, 3, 5, 3, 3, 3], atk: 300, life: 1000 },
  { name: 'all are of the better set', sets: [5, 5, 5, 5, 5, 5, 5, 5], atk: 500, life: 1000 },
  { name: 'a set that no table has', sets: [2, 3, 3, 3, 3, 3, 3, 3], atk: 0, life: 0 },
  { name: 'a piece that belongs to none', sets: [3, undefined, 3, 3, 3, 3, 3, 3], atk: 0, life: 0 },
])('the set of eight fire pieces: $name', ({ sets, atk, life }) => {
  start(fire, sets);
  const total = new GearTotal('isFireEquip');
  sets.forEach((_, i) => wear(typeOf(fire + i)));
  expect([total.atk - sets.length, total.def, total.life]).toEqual([atk, 0, life]);
});

test.each([
  { name: 'two of the better set, one place empty', sets: [5, 5, 3], flag: 0b1010, atk: 500, life: 0 },
  { name: 'four, of which the weakest decides for all', sets: [5, 3, 5, 3], flag: 0b1010, atk: 500, life: 30 },
  { name: 'the set says that only four count', sets: [5, 5, 5, 5], flag: 0b1000, atk: 0, life: 50 },
  { name: 'the set says that none do', sets: [5, 5, 5, 5], flag: 1, atk: 0, life: 0 },
])('sets of the gold gear of looks: $name', ({ sets, flag, atk, life }) => {
  const first = P.WAIGUANEQUIP_ONE_B;
  start(first, sets, { reelsuit: Object.fromEntries([3, 5].map((id) => [id, { id, flag, attrb1_1: A.PROPERTY_ATK, num1_1: 100 * id, attrb2_1: A.PROPERTY_LIFE, num2_1: 10 * id }])) });
  const total = new GearTotal('isWaiGuanUpLevelEquip', { first, last: first + 3 });
  sets.forEach((_, i) => wear(typeOf(first + i)));
  expect([total.atk - sets.length, total.life]).toEqual([atk, life]);
});

test('the star of an ice-snow place stays with it, and counts once; at a new login the server has to name it again', () => {
  const place = P.ITEMPOSITION_ICEANDSNOWEQUIPB;
  start(place, [0, 0], { iceandsnowequipuplev: { [1000 * place + 2]: { id: 1, atk: 40, def: 5 } } });
  const total = new GearTotal('isIceSnowEquip');
  wear(typeOf(place));
  Logics.partLogic.setSlot(place, { param1: 2 });
  const before = [total.atk, total.def];
  wear(typeOf(place));
  expect([before, [total.atk, total.def]]).toEqual([[41, 5], [41, 5]]);
  Logics.partLogic.initLogin();
  expect([total.atk, total.def]).toEqual([1, 0]);
});

test('of Valdor pieces only the main attribute counts; each group has its own set', () => {
  start(valdor, Array.from({ length: 12 }, (_, i) => (i < 6 ? 3 : 5)), { primitiveequipuplev: { [1000 * valdor + 1]: { id: 1, atk: 70, life: 700 } } }, { atk: 10, def: 10, life: 10 });
  const total = new GearTotal('isValdorEquip');
  for (let i = 0; i < 11; i++) wear(typeOf(valdor + i));
  Logics.partLogic.setSlot(valdor, { param1: 1 });
  // Attack, defence and life in turn: four, four and three places; the level of the first; the set of the main group.
  expect([total.atk, total.def, total.life]).toEqual([40 + 70 + 300, 40, 30 + 1000]);
  wear(typeOf(valdor + 11));
  expect([total.atk, total.life]).toEqual([40 + 70 + 300 + 500, 40 + 2000]);
});

test('a Valdor place that lacks both material and grades first tells the material; at the top it asks for nothing', () => {
  const level = new SlotStep(growthSteps.valdorLevel);
  const material = 980_006_902;
  start(valdor, [3, 3], { primitiveequipuplev: { [1000 * valdor + 1]: { id: 1, needitem: material, neednum: 5, condition: 1001, needequipnum: 2 } } });
  wear(typeOf(valdor));
  const refusals = [level.refusal(valdor + 1), level.refusal(valdor)];
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(material), { id: 1, amount: 5 }));
  refusals.push(level.refusal(valdor));
  wear(typeOf(valdor + 1));
  refusals.push(level.refusal(valdor), level.refusal(valdor + 1));
  expect(refusals).toEqual(['Hãy mặc trang bị trước', { item: material, num: 5 }, 'Số trang bị đạt phẩm chất yêu cầu đang mặc chưa đủ', undefined, 'Đã đạt cấp tối đa']);
});
