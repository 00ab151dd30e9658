/*
 * Checks items and the rules around them: their records and text form, what worn pieces add, the
 * pool of cells, and what is needed, made or spent. Each test sets up the small tables it needs
 * through start or testGame, then builds items by type id or wears them and reads the results.
 * Game, Logics and the growth of places in parts are shared by all tests, so a test must set them
 * up anew before it relies on them. Where a test changes a plain object behind a piece that was
 * already read, it calls dataChanged before reading again.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { workOut } from '#game/data/Followed';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { testGame, wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ItemList } from '#game/ui/ItemList';
import { RenderData } from '#game/ui/RenderData';
import { equipLines } from './equipLines';
import { EquipPartInfo } from './EquipPartInfo';
import { Item, type ItemRecord } from './Item';
import { ItemPosition as P } from './ItemPosition';
import { ItemUtils } from './ItemUtils';
import { PLAIN, pillGains, pills } from './mountainSeaPills';
import { beyondToday, neededOf, tellNeed } from './needs';
import { RandomProperty } from './RandomProperty';
import { RecipeBook, type RecipeRow } from './RecipeBook';
import { setGains } from './suits';
import { stillActivates } from './wearing';

/**
 * Position, colour and rank each have digits of their own: place 365 with colour 5 and rank 1 is
 * 136505001. Ranks from 1000 on would run into the colour.
 */
const typeId = (position: number, colour = 5, rank = 1) => 100_000_000 + 100_000 * position + 1000 * colour + rank;

/** Type rows of equipment, by their ids. */
function types(...rows: [position: number, columns?: object, colour?: number, rank?: number][]): Record<number, object> {
  return Object.fromEntries(
    rows.map(([position, columns, colour = 5, rank = 1]) => {
      const id = typeId(position, colour, rank);
      // The given columns are spread last and so can replace the defaults. Two rows with the same
      // place, colour and rank share an id, and the later one wins.
      return [id, { id, name: `p${position}`, color: colour, rank, equipposition: position, ...columns }];
    }),
  );
}

const parts: Record<number, Partial<EquipPartInfo>> = {};

function start(tables: Record<string, Record<number, object>>): void {
  testGame(tables);
  // Growth left over from an earlier test would otherwise raise the pieces of the next one. The
  // object is emptied, not replaced, because the function below reads this same one.
  for (const key of Object.keys(parts)) delete parts[Number(key)];
  // The entry is looked up at each call, so a test may fill parts after start. A place without an
  // entry has no growth at all.
  Logics.partLogic.getEquipPart = (position) => parts[position] && Object.assign(new EquipPartInfo(position), parts[position]);
}

const values = ({ atk, def, life }: Item) => [atk, def, life];

describe('the record', () => {
  // Type 5 has a row among the currencies but none among the items, so its name can come from
  // there alone.
  beforeEach(() => start({ itemtype: types([365]), virtualitem: { 5: { id: 5, name: 'KNB' } } }));

  test('keeps only the random properties that can be read, in their order', () => {
    const record: ItemRecord = {
      itemId: 5,
      type: typeId(365),
      ownerId: 7,
      flag: 2,
      amount: 1,
      position: 1,
      time: 0,
      equipLock: 0,
      param1: '',
      param2: '10-300',
      param4: '12-40',
    };
    const item = Item.fromAction(record);
    // The empty param1 and the absent param3 leave no gap: the pair of param4 comes second in the
    // list.
    expect(item.randompropertyList).toEqual([new RandomProperty(10, 300), new RandomProperty(12, 40)]);
    expect(item.name).toBe('p365');
  });

  test('of a type without a row can be asked everything', () => {
    // Type 123 stands in neither table. Questions about it must give an empty name, false or 0
    // instead of throwing.
    const item = Item.fromTypeId(123);
    expect([item.name, item.isEquip, item.isNormalYuanShen(), item.isProfileHead(), item.isSelfSystem(), item.fightPower]).toEqual([
      '',
      false,
      false,
      false,
      false,
      0,
    ]);
    expect(Item.fromTypeId(5).name).toBe('KNB');
  });

  test('taken over by a newer one keeps its owner and what screens attached', () => {
    const [old, fresh] = [Item.fromTypeId(typeId(365)), Item.fromTypeId(5)];
    Object.assign(old, { ownerid: 7, param2: 3 });
    Object.assign(fresh, { ownerid: 8, amount: 4, customRandomStr: ['x'], randompropertyList: [new RandomProperty(1, 1)] });
    old.copy(fresh);
    // The owner stays 7 although the newer item says 8, while amount and name follow the newer
    // one.
    expect([old.ownerid, old.param2, old.amount, old.name]).toEqual([7, 3, 4, 'KNB']);
    expect(old.customRandomStr).toBe(fresh.customRandomStr);
    // The list of random properties must be a new array, so that a later change to one item's list
    // does not reach the other. The strings above are shared by reference.
    expect(old.randompropertyList).not.toBe(fresh.randompropertyList);
  });
});

describe('the text form', () => {
  beforeEach(() => start({}));

  test('survives both ways, to whole seconds', () => {
    // The id lies above 32 bits, so reading it with bitwise arithmetic would spoil it. The time is
    // a whole number of seconds in milliseconds, as the text form keeps nothing finer.
    const item = Object.assign(Item.fromTypeId(980000715), { id: 2 ** 40 + 1, ownerid: 9, amount: 3, position: 1, flag: 2, time: 1_700_000_000_000 });
    item.randompropertyList = [new RandomProperty(10, 300)];
    const back = Item.fromBuf(ItemUtils.Encoder(item));
    for (const key of ['id', 'ownerid', 'itemTypeId', 'amount', 'position', 'flag', 'time', 'randompropertyList'] as const)
      expect(back[key]).toEqual(item[key]);
  });

  // In the second case the 0 is not used up: it ends the leading numbers and is then read as the
  // first half of the first pair, which gives [0, 2].
  test.each([
    ['three numbers before the pairs', '1 2 3 10 500', 3, [10, 500]],
    ['a zero ends them', '0 2 3 10', 0, [0, 2]],
    ['nothing more', '', 0, [0, 0]],
  ])('%s', (_name, rest, suit, pair) => {
    const item = Item.fromBuf(`5 7 980000715 1 0 0 0 0 0 0 0 0 0 0 ${rest}`);
    expect([item.id, item.ownerid, item.equipSuitFlag, [item.attribtype1, item.attribvalue1]]).toEqual([5, 7, suit, pair]);
  });

  // The pairs sit on both sides of a border, since the last level of a step still belongs to it:
  // 500 takes medicine 10 and 501 takes 11. Level 0 and levels past 2600 both come out at 20.
  test.each([
    [0, 20],
    [1, 10],
    [500, 10],
    [501, 11],
    [1000, 11],
    [1001, 12],
    [1200, 12],
    [1201, 13],
    [2600, 19],
    [2601, 20],
  ])('level %i takes EXP medicine %i', (level, last) => {
    expect(ItemUtils.expItemType(level)).toBe(960000000 + last);
  });
});

test('every equipment line answers its own test and no other line\'s', () => {
  const names = Object.keys(equipLines) as (keyof typeof equipLines)[];
  // Both ends of every line get a row. A line of a single place would give the same id twice,
  // which does no harm.
  start({ itemtype: types(...names.flatMap((name) => [[equipLines[name].first], [equipLines[name].last]] as [number][])) });
  for (const name of names) {
    for (const position of [equipLines[name].first, equipLines[name].last]) {
      const item = Item.fromTypeId(typeId(position));
      // An overlap shows as a second name and a wrong border as an absent one. Places between the
      // ends are not tried.
      expect(names.filter((test) => item[test]())).toEqual([name]);
    }
  }
  const counts = (test: 'isSelfSystem') => names.filter((name) => Item.fromTypeId(typeId(equipLines[name].first))[test]());
  // A new line that does not answer isSelfSystem has to be added here, in the order of equipLines.
  expect(names.filter((name) => !counts('isSelfSystem').includes(name))).toEqual(['isMaoDunEquip', 'isMibaoEquip', 'isPlayerEquip']);
});

describe('a worn piece gives', () => {
  const base = { atk: 100, def: 100, life: 1000 };

  test('its row, its specials and the light opened in its place', () => {
    const row = { ...base, attrtype: PropertyEnum.PROPERTY_ATK, attrnum: 100 };
    start({ itemtype: types([P.ITEMPOSITION_PUTI_BEGIN, row]), bodhiequipopenlight: { 51603: { id: 51603, baseadd: 1000, atk: 7, def: 7, life: 7 } } });
    const item = wear(typeId(P.ITEMPOSITION_PUTI_BEGIN));
    // Attack is 100 from the row and 100 from the special attribute.
    expect(values(item)).toEqual([200, 100, 1000]);
    parts[P.ITEMPOSITION_PUTI_BEGIN] = { param2: 3 };
    item.dataChanged();
    // The light grows the sum by 10% and then adds its own 7: 200 x 1.1 + 7 = 227, and life 1000 x
    // 1.1 + 7 = 1107.
    expect(values(item)).toEqual([227, 117, 1107]);
  });

  test('more as a divine weapon only when all twelve are worn', () => {
    const places = Array.from({ length: 12 }, (_, i) => P.ITEMPOSITION_GODWEAPONEQUIP_START + i);
    start({
      itemtype: types(...places.map((place) => [place, base] as [number, object])),
      godweapondragon: { 0: { id: 0, attr: 0 }, 2: { id: 2, attr: 5000 } },
    });
    // The first place stays empty for now, so pieces[0] is the one in the second place.
    const pieces = places.slice(1).map((place) => wear(typeId(place)));
    // The empty place gets its casting level as well, which shows that a level without a piece
    // does not count.
    for (const place of places) parts[place] = { param2: 2 };
    expect(pieces[0].def).toBe(100);
    wear(typeId(places[0]));
    pieces[0].dataChanged();
    // With all twelve worn the least level is 2, whose 5000 adds half: 100 x 1.5 = 150.
    expect(pieces[0].def).toBe(150);
  });

  test('a share of its set as a mini rare beast only when the set is whole', () => {
    const first = P.ITEMPOSITION_MINIKERUN2_SPE1 + 3;
    // The sets are 9, 8 and 9, and only suit 8 has a row, so a share appears only if the lowest
    // set is taken.
    start({
      itemtype: types([first, { ...base, equipsetid1: 9 }], [first + 1, { equipsetid1: 8 }], [first + 2, { equipsetid1: 9 }]),
      reelsuit: { 8: { id: 8, magic1_1: 77 } },
      magiceffecttype: { 77: { id: 77, param0: 1000 } },
    });
    const item = wear(typeId(first));
    wear(typeId(first + 1));
    // With the third place empty the group's set is 0 and nothing is added.
    expect(item.atk).toBe(100);
    wear(typeId(first + 2));
    Logics.commonLogic.minikerunEquipPill = [0, 2, 1];
    item.dataChanged();
    // The skill gives 1000 / 10,000 and the pills (50 x 2 + 100 x 1) / 10,000. Added together they
    // make 112; compounded they would make 112.2.
    expect(item.atk).toBeCloseTo(100 * (1 + 0.1 + 0.02));
  });

  test('life for realm gear of its colour as a spirit beast, up to its cap, and follows the common data', () => {
    // Pages have twelve places, so the fifth begins 48 after the first.
    const page5 = P.ITEMPOSITION_REALMEQUIPB1 + 48;
    const beast = typeId(P.ITEMPOSITION_LINGSHOUEQUIPB);
    start({
      itemtype: types([P.ITEMPOSITION_LINGSHOUEQUIPB], [page5], [page5 + 1], [page5 + 2, {}, 4], [page5 + 3], [page5 + 4]),
      spiritbeastequip: { [beast]: { id: beast, effecttype1: 2, effectvalueone1: 10, effectvaluetwo1: 305, effecttype2: 5, effectvalueone2: 2 } },
    });
    const item = wear(beast);
    for (const [place, colour] of [[0, 5], [1, 5], [2, 4]]) wear(typeId(page5 + place, colour));
    // Two pieces reach colour 5 and the one of colour 4 does not: 2 x 10 life.
    expect(item.life).toBe(20);
    for (const place of [3, 4]) wear(typeId(page5 + place));
    Logics.commonLogic.onQueryAllData('2-3|6');
    // Four pieces now qualify but 305 caps them at 3, hence 30 life; attack is 2 x 6. No
    // dataChanged is called, so the item has to notice both the gear and the common data itself.
    expect([item.life, item.atk]).toEqual([30, 12]);
  });

  test('nothing when it cannot be worn', () => {
    // The type has attributes but no place to be worn in, so they must not count towards its fight
    // power.
    start({ itemtype: { 980000715: { id: 980000715, name: 'x', ...base } } });
    expect(Item.fromTypeId(980000715).fightPower).toBe(0);
  });
});

test('records of the pool come back clean', () => {
  const cell = RenderData.request();
  const clean = {
    ...new RenderData(),
    id: 0,
    iconType: 'item',
    isDisable: false,
    isHover: false,
    isSelected: false,
    notClickTips: false,
    bubble: false,
    packageLock: false,
    notShowImgSkin: false,
  };
  // Every field is soiled by its name in a fresh record, so a field added to the class later is
  // tested as well.
  for (const name of Object.keys(clean) as (keyof RenderData)[]) Object.assign(cell, { [name]: name === 'cacheStatus' ? 1 : 'used' });
  RenderData.release(cell);
  // cacheStatus is set to 0 on this side and therefore not checked after the release.
  expect({ ...cell, cacheStatus: 0 }).toEqual(clean);
  const others = [{}, {}];
  // Plain objects that never came from the pool must pass without an error, and the array must
  // keep its length.
  RenderData.releaseList({ array: others });
  expect(others).toHaveLength(2);
});

test('a reward list uses its cells again and gives back those left over', () => {
  start({ itemtype: {} });
  const list = new ItemList();
  const { lent } = RenderData;
  ItemUtils.updateList(['11*2', '12*3', '13*4'], list);
  const first = list.getItem(0);
  ItemUtils.updateList(['980000715*5', '5'], list);
  expect((list.array as RenderData[]).map(({ id, amount }) => [id, amount])).toEqual([[980000715, 5], [5, 1]]);
  // The first cell is the same object as before. Three cells were lent and then one was given
  // back, so 2 remain out.
  expect([list.getItem(0) === first, RenderData.lent - lent]).toEqual([true, 2]);
});

test('the role counts as another only for an item of somebody else', () => {
  start({
    itemtype: types([365, { atk: 10, def: 10 }]),
    valdorprivilege: {
      2011: { id: 2011, needitem: 9, equipposition: 365, attrtype2: 12, attrvalue2: 5 },
      2012: { id: 2012, needitem: 9, equipposition: 365, attrtype2: 12, attrvalue2: 50 },
    },
  });
  // The role himself has flag 1, the first level only, while the item below carries flag 3, which
  // stands for both.
  Logics.gEquipActLogic.activationInfo = { 201: { comboType: 201, flag: 1 } };
  Game.player.id = 7;
  // Owner 0 counts as the role himself, like his own id 7: 10 + 5. For owner 8 the item's own flag
  // decides: 10 + 5 + 50.
  const sums = [0, 7, 8].map((ownerid) => Object.assign(Item.fromTypeId(typeId(365)), { ownerid, param0: { flag: 3 } }).def);
  // Each level adds to those before it.
  expect(sums).toEqual([15, 15, 65]);
});

test('of the gems in a piece that of the page counts for each of its levels, the others have a row for each', () => {
  const piece = new Item();
  piece.gems = { 101: { oGem: { atk: 10 }, level: 3 }, 102: { oGem: { atk: 7, life: 20 }, level: 3 }, 103: { oGem: null, level: 9 } };
  // Gem 101 counts three times, 3 x 10, and gem 102 once, 7, which makes 37 attack. The hole
  // without a gem adds nothing, not even its level 9.
  expect([Object.values(piece.getGemAttribute()), piece.getGemsLevel()]).toEqual([[37, 0, 20], 6]);
});

test('what is made needs a cell of the pack, but for gear with a store of its own, and for what a worn piece becomes', () => {
  testGame({ itemtype: {} });
  // The pack has no free cell throughout this test.
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  const lord = 100_000_000 + 100_000 * P.ITEMPOSITION_LORDEQUIPB + 1;
  Object.assign(Game.jsons, { itemtype: { [lord]: { id: lord, name: 'a', equipposition: P.ITEMPOSITION_LORDEQUIPB }, 7: { id: 7, name: 'b' } } });
  const made = ([itemtype, isInPlace]: readonly [number, boolean]): boolean =>
    new RecipeBook<RecipeRow>({ rows: () => [], isInPlace, times: () => 1, make() {} }).make({ id: 1, group: 1, itemtype });
  expect(([[7, false], [7, true], [lord, false]] as const).map(made)).toEqual([false, true, true]);
  // The spies sit on objects shared with the other tests and would go on answering there.
  vi.restoreAllMocks();
});

test('of what he holds the locked stacks cannot be spent, and whoever counts it hears when a stack has grown', () => {
  testGame({ itemtype: {} });
  const { itemPack } = Logics.itemLogic;
  const [free, locked] = [1, 2].map((id) => Object.assign(Item.fromTypeId(7, 3), { id }));
  locked.equipLockTime = 1;
  for (const item of [free, locked]) itemPack.put(item);
  const heard = { dataChanged: vi.fn() };
  // workOut notes what the calculation reads on behalf of heard, so that a later change can reach
  // it.
  const spendable = workOut(heard, () => itemPack.freeOf(7));
  itemPack.renew(Object.assign(Item.fromTypeId(7, 5), { id: 1 }));
  // The 3 was worked out before the stack grew to 5, and the change was told once. The locked
  // stack is in neither number.
  expect([spendable, heard.dataChanged.mock.calls.length, itemPack.freeOf(7)]).toEqual([3, 1, 5]);
  // So it is with what he wears.
  const { itemEquip } = Logics.itemLogic;
  [free, locked].forEach((item, place) => itemEquip.put(item, place + 1));
  // Worn things are counted by piece and not by amount, so stacks of several count as one each.
  expect([itemEquip.countOf(7), itemEquip.freeOf(7)]).toEqual([2, 1]);
});

test('an awakening, or a piece of an heirloom, is of use as long as its own is missing', () => {
  testGame({ itemtype: {} });
  // A bare item answers yes to one test, and its typeData is laid directly on the object, so no
  // table row is needed.
  const thing = (kind: 'isPutiEquipActItem' | 'isChuanShiFabaoClip', typeData: object): boolean =>
    stillActivates(Object.defineProperty(Object.assign(new Item(), { [kind]: () => true }), 'typeData', { value: typeData }));
  // The bits stand for steps counted from 1: 0b10 means that step 2 is done, so 40,002 is no
  // longer of use.
  vi.spyOn(Logics.partLogic, 'getEquipPart').mockReturnValue({ param1: 0b10 } as never);
  // Places are counted from 0 here but from 1 in the clip's param1: 302 is heirloom 3, place 1,
  // which is active.
  Logics.commonLogic.fabaoCsTypeInfoArr = { 3: { getClipIsActive: (place: number) => place === 1 } } as never;
  const awakenings = [1, 2, 3].map((step) => thing('isPutiEquipActItem', { qualityorder: 40_000 + step }));
  const clips = [1, 2, 3].map((place) => thing('isChuanShiFabaoClip', { param1: 300 + place }));
  vi.restoreAllMocks();
  expect([awakenings, clips]).toEqual([[true, false, true], [true, false, true]]);
});

test('what waits in letters is had already', () => {
  testGame({ itemtype: {} });
  tellNeed({}, (type) => (type === 7 ? 3 : undefined));
  const needed = [0, 2, 5].map((waiting) => {
    Logics.commonLogic.inLetters = { 7: waiting };
    return neededOf(7);
  });
  // 3 are needed; 2 waiting leave 1, and 5 waiting leave 0, not a negative number.
  expect(needed).toEqual([3, 1, 0]);
});

test('of EXP medicines he is told who buys more than he can still take today, with those that he has', () => {
  testGame({ itemtype: {} });
  const pill = 960_000_010;
  Logics.itemLogic.expUseNum = 3;
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(pill, 4), { id: 1 }));
  const told = [3, 4].map((count) => beyondToday([{ item: pill, num: 1 }, { item: 5, num: 100 }], count));
  // Exactly 3 passes without a word, 4 is told. The 100 of item 5 are no EXP medicines and do not
  // count.
  expect(told).toEqual([undefined, { buys: 4, takes: 3 }]);
});

test('of eaten pills the plain ones and the others give together what all of them give, each by its own number', () => {
  start({ itemtype: Object.fromEntries(pills.map((id, i) => [id, { id, name: 'Đan', atk: i + 1, def: 2, life: 3 }])) });
  // Each pill has a different count, 1, 11, 21 and so on, so a part that started counting at the
  // wrong pill would give other sums.
  const eaten = pills.map((_id, i) => 10 * i + 1);
  const [all, plain, others] = [pillGains(eaten), pillGains(eaten, 0, PLAIN), pillGains(eaten, PLAIN)];
  expect([all[0][1], all.at(-1)![1], [...plain, ...others]]).toEqual([1, 3 * eaten.at(-1)!, all]);
});

test('a set gives three attributes of either bonus, or as many as its line counts, by the lowest set that enough pieces reach', () => {
  const columns = (bonus: number, worth: number) =>
    Object.fromEntries([1, 2, 3, 4].flatMap((n) => [[`attrb${bonus}_${n}`, n], [`num${bonus}_${n}`, worth * n]]));
  start({ reelsuit: Object.fromEntries([1, 2].map((id) => [id, { id, name: 'Bộ', ...columns(1, 10 * id), ...columns(2, 100 * id) }])) });
  // All three pieces are needed, so the lowest set, 1, decides: 10, 20, 30 for the first bonus and
  // ten times that for the second.
  expect(([1, 2] as const).map((bonus) => setGains([2, 1, 2], 3, bonus))).toEqual([10, 100].map((worth) => [1, 2, 3].map((n) => [n, worth * n])));
  // Two pieces reach set 2, so the fourth attribute gives 4 x 20 = 80. It is there only because
  // the last argument asks for four.
  expect(setGains([2, 1, 2], 2, 1, 4)[3]).toEqual([4, 80]);
});
