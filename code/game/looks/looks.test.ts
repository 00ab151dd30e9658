/*
 * Runs the rules for growing looks against the local server's tables, first as one sweep over many
 * kinds of collection and then as single cases with hand-made rows. The game set up in `beforeAll`
 * is shared, so a case that swaps `Game.jsons` keeps the former object and puts it back at its
 * end. `Collected` is driven from both sides: `put` plays what the server tells, while the
 * callbacks handed to it take the requests that would go out. Timing matters in the cases about a
 * new login and quick presses, where the order of calls is what is tested.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ownGear } from '#game/items/SlotStep';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { costs, isMoney } from '#game/shop/costs';
import { listedSuits, looks, veins, veinStep } from './divineLooks';
import { heads } from '#modules/profilehead/heads';
import { titles } from '#modules/profiletittle/titles';
import { swords } from '#modules/flysword/swords';
import { beasts } from '#modules/godanimal/beasts';
import { gradesWith } from './grades';
import { mountStars, mountSteps } from '#modules/ride/mounts';
import { cast, starred } from '#modules/dragonring/rings';
import { bodiesFor } from '#modules/jinshenequip/bodies';
import { pillsFor } from '#modules/legendpill/pills';
import { lines } from '#modules/skin/lines';
import { snakeFor } from '#modules/snakeequip/snake';
import { rows as skinunreallevel } from '#sandbox/tables/skinunreallevel';
import { rows as gradeItems } from '#sandbox/tables/itemtype.grades';
import { rows as deputybodylev } from '#sandbox/tables/deputybodylev';
import { rows as divineringcastuplev } from '#sandbox/tables/divineringcastuplev';
import { rows as divineringpartstar } from '#sandbox/tables/divineringpartstar';
import { rows as snakeyearsupstar } from '#sandbox/tables/snakeyearsupstar';
import { rows as pills } from '#sandbox/tables/itemtype.pills';
import { rows as legendpillstar } from '#sandbox/tables/legendpillstar';
import { rows as growingItems } from '#sandbox/tables/itemtype.growing';
import { rows as feijiantype } from '#sandbox/tables/feijiantype';
import { rows as feijianupstar } from '#sandbox/tables/feijianupstar';
import { rows as beastItems } from '#sandbox/tables/itemtype.beasts';
import { rows as swordItems } from '#sandbox/tables/itemtype.swords';
import { rows as mountItems } from '#sandbox/tables/itemtype.mounts';
import { rows as ridingtype } from '#sandbox/tables/ridingtype';
import { rows as ridinglevelattr } from '#sandbox/tables/ridinglevelattr';
import { rows as ridingstarattr } from '#sandbox/tables/ridingstarattr';
import { rows as statue } from '#sandbox/tables/statue';
import { rows as statueupstar } from '#sandbox/tables/statueupstar';
import { rows as itemtype } from '#sandbox/tables/itemtype';
import { rows as bodyItems } from '#sandbox/tables/itemtype.bodies';
import { rows as lookItems } from '#sandbox/tables/itemtype.looks';
import { rows as skinItems } from '#sandbox/tables/itemtype.skins';
import { rows as wingtype } from '#sandbox/tables/wingtype';
import { rows as godarmstype } from '#sandbox/tables/godarmstype';
import { rows as fashiontype } from '#sandbox/tables/fashiontype';
import { rows as halotype } from '#sandbox/tables/halotype';
import { rows as hxwingtype } from '#sandbox/tables/hxwingtype';
import { rows as hxfashiontype } from '#sandbox/tables/hxfashiontype';
import { rows as hxgodarmstype } from '#sandbox/tables/hxgodarmstype';
import { rows as wingunreal } from '#sandbox/tables/wingunreal';
import { rows as godarmsunreal } from '#sandbox/tables/godarmsunreal';
import { rows as fashionunreal } from '#sandbox/tables/fashionunreal';
import { rows as halounreal } from '#sandbox/tables/halounreal';
import { rows as skinunreal } from '#sandbox/tables/skinunreal';
import { rows as skinunrealstar } from '#sandbox/tables/skinunrealstar';
import { rows as title } from '#sandbox/tables/title';
import { rows as titleupstar } from '#sandbox/tables/titleupstar';
import { rows as touxiang } from '#sandbox/tables/touxiang';
import { rows as vlchangeshapespiritroot } from '#sandbox/tables/vlchangeshapespiritroot';
import { Collected } from './Collected';
import { addGains, type CollectionForm, firstStar, stepOf, topOf } from './collection';
import { Pellets } from './Pellets';
import { hasPrize } from './rareBeasts';

const skinForms = Object.fromEntries(Object.entries(lines).map(([name, { form }]) => [name, form]));
/**
 * The keys become the names of the sweep's cases. The cast drops the row and owner types that
 * differ from form to form, since the sweep needs nothing but ids, stars, prices and gains. Grades
 * get a lift of 0, so their sums come from their own rows alone.
 */
const forms = {
  looks,
  swords,
  titles,
  heads,
  ...skinForms,
  mountSteps,
  mountStars,
  beasts,
  grades: gradesWith(() => 0),
  legendPills: pillsFor(ownGear),
  bodies: bodiesFor(ownGear),
  ringStars: starred,
  ringCasts: cast,
  snake: snakeFor(ownGear),
} as unknown as Record<string, CollectionForm>;
/**
 * These are spread into the game's tables as they are, so a key has to be the name of its table.
 */
const skinTables = {
  feijiantype,
  feijianupstar,
  ridingtype,
  ridinglevelattr,
  ridingstarattr,
  statue,
  statueupstar,
  wingtype,
  godarmstype,
  fashiontype,
  halotype,
  hxwingtype,
  hxfashiontype,
  hxgodarmstype,
  wingunreal,
  godarmsunreal,
  fashionunreal,
  halounreal,
  legendpillstar,
  deputybodylev,
  divineringpartstar,
  divineringcastuplev,
  snakeyearsupstar,
};

beforeAll(() => {
  // The item rows are merged from several parts, and for an id found in two of them the later part
  // wins. The sweep looks up its prices here, so a material left out would be reported as a fault.
  testGame({
    skinunreal,
    skinunrealstar,
    skinunreallevel,
    vlchangeshapespiritroot,
    title,
    titleupstar,
    touxiang,
    ...skinTables,
    itemtype: { ...itemtype, ...lookItems, ...skinItems, ...mountItems, ...beastItems, ...swordItems, ...gradeItems, ...growingItems, ...pills, ...bodyItems },
  });
  Object.assign(Game, { webParam: { channelKey: 0 } });
  // The cases with `inivisible` count on this day: 3 is already open, 4 is not yet.
  vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(3);
});
// Clearing forgets the recorded calls but leaves the mocked getter in place, so the server day
// stays 3 for the following tests.
afterEach(() => vi.clearAllMocks());

test.each(Object.entries(forms))('all %s of the local server can be had, raised to the top, and are worth it', (_name, form) => {
  const faults: string[] = [];
  for (const row of form.rows.rows()) {
    // Starting below zero lets a first star that adds nothing pass, as 0 is more than -1; from
    // then on a star has to add more than the one before.
    let power = -1;
    for (let star = firstStar(form, row.id); star <= Math.min(20, topOf(form, row)); star++) {
      const price = costs(stepOf(form, row.id, star));
      // An empty price is accepted only at star 0 of a form that gives the row for free. Otherwise
      // what is asked for must be a known item or a kind of money.
      if ((!price.length && !(star === 0 && form.isFree?.(row.id))) || price.some(({ item }) => !itemTypes.row(item) && !isMoney(item)))
        faults.push(`${row.id} star ${star} costs ${JSON.stringify(price)}`);
      // Values of all attributes go into one plain sum, without weights. It shows that a star adds
      // more in total, not that no single attribute falls.
      let sum = 0;
      addGains(form, row.id, { star }, (_type, value) => { sum += value; });
      if (sum <= power) faults.push(`${row.id} star ${star} adds ${sum} after ${power}`);
      // The sum is kept even after a fault, so a star is measured against its direct predecessor:
      // 5, 4, 6 reports only the 4.
      power = sum;
    }
  }
  // Without the check on the number of rows an empty table would pass, as the loop would find
  // nothing to fault.
  expect([form.rows.rows().length > 0, faults]).toEqual([true, []]);
});

test.each([
  { name: 'from its day on', row: { inivisible: 3 }, listed: true },
  { name: 'not before', row: { inivisible: 4 }, listed: false },
  { name: 'of another publisher', row: { platform: 7 }, listed: false },
  { name: 'in a group that its number is not of', row: { color: 2 }, listed: false },
  { name: 'without a model', row: { rid3d: 0 }, listed: false },
  { name: 'only for those who own it', row: { inivisible: 0 }, listed: false },
])('a look is seen $name, and only then has a red dot', ({ row, listed }) => {
  const before = Game.jsons;
  // Row 102 becomes the whole table, so a count of 1 below can only mean this look.
  Object.assign(Game, { jsons: { ...before, skinunreal: { 102: { ...skinunreal[102], ...row } } } });
  const own = new Collected(looks, { raise() {}, wear() {} });
  // The material is there in the unlisted cases too, so an empty `ready()` comes from the look
  // being hidden and not from an empty pack.
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(970_020_102), { id: 9, amount: 3 }));
  expect([own.listed().length, own.ready().length]).toEqual(listed ? [1, 1] : [0, 0]);
  Object.assign(Game, { jsons: before });
});

test('suits are seen from their day on, in the order of their ranks', () => {
  const before = Game.jsons;
  const rows = { 1: { id: 1, rank: 3, inivisible: 3 }, 2: { id: 2, rank: 2, inivisible: 4 }, 3: { id: 3, rank: 1 } };
  Object.assign(Game, { jsons: { ...before, skinsuitskill: rows } });
  // Row 2 falls out because it opens on day 4, and row 3, which names no day, counts as open.
  // Ranks 1 and 3 remain, which gives the ids 3 and 1.
  expect(listedSuits().map(({ id }) => id)).toEqual([3, 1]);
  Object.assign(Game, { jsons: before });
});

test('a new login takes nothing away that would seem to be gained anew; what is not told again is gone', () => {
  // The clock is faked before the collection exists, so that the wait after `renew` runs on test
  // time.
  vi.useFakeTimers();
  const own = new Collected(swords, { raise() {} });
  const [first, second] = swords.rows.rows();
  for (const { id } of [first, second]) own.put(id, { star: 1 });
  const before = own.total.fightPower;
  own.renew();
  // The power must be above 0 first, or two empty totals would count as unchanged.
  expect([before > 0, own.total.fightPower]).toEqual([true, before]);
  own.put(first.id, { star: 1 });
  // Only the first sword was told again, so once the wait is over the second one goes and takes
  // its power with it.
  pass(30_000, 1000);
  expect([own.own(first.id)?.star, own.own(second.id), own.total.fightPower < before]).toEqual([1, undefined, true]);
  vi.useRealTimers();
});

test('the four veins of a look wake their skill together: the least grown one decides', () => {
  const [first] = veins.rows();
  const look = Math.floor((first as unknown as { id: number }).id / 10);
  const grown = (...levels: number[]) => Object.fromEntries(levels.map((level, i) => [`lingmai${i + 1}`, level * first.suitstar])) as never;
  // Levels 3, 3, 3, 1 total more than 2, 2, 2, 2 and still give the lower step, so neither sum nor
  // average can decide. A look without veins is at step 0.
  expect([grown(3, 3, 3, 1), grown(2, 2, 2, 2), undefined].map((own) => veinStep(look, own))).toEqual([1, 2, 0]);
});

test('the prize of a beast waits from its last star on, until it is taken; a single pellet calls', () => {
  const before = Game.jsons;
  Object.assign(Game, { jsons: { ...before, rareanimalstype: { 101: { id: 101, maxlev: 2, showitem: '5*10' }, 102: { id: 102, maxlev: 2 } } } });
  const own = (star: number, isPrized = false) => ({ star, process: 0, skills: 0, isPrized });
  // With `maxlev` 2 the last star is 10 x 2 + 1 = 21, so star 20 is one short. Beast 102 names no
  // `showitem` and has nothing to wait for.
  expect([hasPrize(101, own(20)), hasPrize(101, own(21)), hasPrize(101, own(21, true)), hasPrize(102, own(21))]).toEqual([false, true, false, false]);
  Object.assign(Game, { jsons: before });
  const pellets = new Pellets([960_000_271, 960_000_272, 960_000_273], { joins: 'role', id: 1 });
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(960_000_272), { id: 77, amount: 1 }));
  // The kinds are places in the list above: the pack holds the second pellet, so place 1 waits and
  // place 0 does not.
  expect([0, 1].map((kind) => pellets.waits(kind))).toEqual([false, true]);
});

describe('a title', () => {
  const asked: unknown[][] = [];
  const collect = () => new Collected(titles, {
    raise: (...values) => void asked.push(['raise', ...values]),
    wear: (id) => void asked.push(['wear', id]),
    again: (id) => void asked.push(['off', id]),
  });
  let own = collect();
  beforeEach(() => {
    // The array is emptied in place, because the callbacks hold on to this very one. The new
    // `Collected` carries over no press from the test before.
    asked.length = 0;
    own = collect();
    own.put(1, { star: 2, equip: false });
  });
  const give = (typeId: number, amount: number): void => {
    const item = Object.assign(Item.fromTypeId(typeId), { id: typeId, amount });
    Logics.itemLogic.itemPack.put(item);
  };

  test('is paid with its token, or with two jades for each that is missing', () => {
    give(970_001_001, 3);
    give(980_000_930, 1);
    own.raise(1);
    // Neither of these two tries is sent: the first may not use jades, and the second finds one
    // jade where the single token still lacking takes two.
    own.raise(1, true);
    give(980_000_930, 2);
    // Two quick presses pay once.
    own.raise(1, true);
    own.raise(1, true);
    expect(asked.splice(0)).toEqual([['raise', 1, true]]);
  });

  test('that is worn is taken off by the same press', () => {
    // Title 2 is not owned, so this press sends nothing.
    own.wear(2);
    own.wear(1);
    own.put(1, { star: 2, equip: true });
    // The second of two quick presses does not put it on again.
    for (let press = 0; press < 2; press++) own.wear(1);
    // `worn()` still says 1, since a request alone changes nothing until the server's answer is
    // put in.
    expect([asked.splice(0), own.worn()]).toEqual([[['wear', 1], ['off', 1]], 1]);
  });

  test('has nine stars at the most: the row behind them wins the next title', () => {
    const before = Game.jsons;
    // The eleven rows have the keys 10 to 20, by 10 x title + star: 19 is star 9 of title 1, and
    // 20 is already star 0 of title 2.
    Object.assign(Game, { jsons: { ...before, titleupstar: Object.fromEntries(Array.from({ length: 11 }, (_, i) => [10 + i, { id: 10 + i }])) } });
    own.put(1, { star: 9, equip: false });
    expect([own.top(1), own.next(1)]).toEqual([9, undefined]);
    Object.assign(Game, { jsons: before });
  });
});
