/*
 * Checks what pills, levels and stars of several gear lines add to the attributes, in sums that
 * can be worked out by hand. Each test fills the game tables first, through `start` where pieces
 * are worn and through `testGame` alone otherwise; `given` then turns the gains of one form into
 * six numbers in a fixed order. Tables and worn gear are shared state, so a form is asked only
 * after that setup.
 */
import { expect, test } from 'vitest';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { testGame, wear } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { broughtBy, type CollectionForm } from '#game/looks/collection';
import { starred } from '#modules/dragonring/rings';
import { heroesFor } from '#modules/fengshenequip/heroes';
import { bodies, bodiesFor } from '#modules/jinshenequip/bodies';
import { badgesFor } from '#modules/overlordequip/badges';
import { blessingsFor, snakeFor } from '#modules/snakeequip/snake';
import { EquipPartInfo } from './EquipPartInfo';
import { ItemConst as C } from './ItemConst';
import { ItemPosition as P } from './ItemPosition';
import type { Grown } from './lineGrowth';
import { ownGear } from './SlotStep';

/**
 * The place is part of the number, so pieces of different places do not share an id: place 12
 * gives 101201001.
 */
const typeOf = (position: number): number => 100_000_000 + 100_000 * position + 1001;

/** The pieces worn, by their places and what their types say. */
function start(pieces: Record<number, object>, more: Record<string, Record<number, object>> = {}): void {
  const types = Object.entries(pieces).map(([at, values]) => [typeOf(Number(at)), { id: typeOf(Number(at)), name: '', equipposition: Number(at), ...values }]);
  // The pieces are merged into the test's own itemtype rows, since a second itemtype would replace
  // the first and lose the pill.
  testGame({ ...more, itemtype: { ...more.itemtype, ...Object.fromEntries(types) } });
  for (const [id] of types) wear(Number(id));
}

/** Attack, defence, life, and the three percentages. */
function given(form: unknown, id: number, own: Grown): number[] {
  const sum = new Map<number, number>();
  const add = (type: number, value: number): void => void sum.set(type, (sum.get(type) ?? 0) + value);
  const { adds, brings } = form as CollectionForm;
  // Only `adds` hears of the pills eaten; `brings` is given the star alone.
  if (adds) adds(add, id, own, () => undefined);
  else for (const gain of brings!(id, own.star)) add(...gain);
  // Shares in 1/10000 can leave fractions, so the sums are rounded; an attribute that nothing
  // added counts as 0.
  return [A.PROPERTY_ATK, A.PROPERTY_PHYDEF, A.PROPERTY_LIFE, A.PROPERTY_ATK_PER, A.PROPERTY_PHYDEF_PER, A.PROPERTY_LIFE_PER].map((type) =>
    Math.round(sum.get(type) ?? 0),
  );
}

test('gold badges raise the overlord pieces by a hundredth each, and give their own', () => {
  start({ [P.ITEMPOSITION_LORDEQUIPB]: { atk: 1000, param1: 50 } }, { itemtype: { [C.BAWANGBADGE]: { id: C.BAWANGBADGE, name: '' } } });
  // Two badges give 3000 attack each, and 100/10000 each of the 1000 that the piece has: 6000 +
  // 1000 x 100 x 2 / 10000 = 6020.
  expect(given(badgesFor(ownGear), 1, { star: 0, eaten: 2 })).toEqual([6020, 6000, 60_000, 0, 0, 0]);
});

test("a hero's pills raise the pieces and the set of his page alone", () => {
  const first = P.ITEMPOSITION_FENGSHENEQUIP_BEGIN;
  // Eight pieces for a page of seven: the last lies on the next hero's page and must not count.
  // Seven give 7 x (20 + 5) = 175 attack, and the set's 25 make it 200.
  const pieces = Object.fromEntries(
    Array.from({ length: 8 }, (_, i) => [first + i, { atk: 20, attrtype: A.PROPERTY_ATK, attrnum: 5, def: 10, life: 100, equipsetid1: 12 }]),
  );
  // Three of these give 60 attack of their own and 200 x 100 x 3 / 10000 = 6 by their share, so
  // 66.
  const pill = { id: C.FENGSHENPELLET_START, name: '', param1: 100, life: 50, atk: 20, def: 10 };
  start(pieces, {
    itemtype: { [pill.id]: pill },
    reelsuit: { 12: { id: 12, attrb1_1: A.PROPERTY_ATK, num1_1: 25, attrb1_2: A.PROPERTY_PHYDEF, num1_2: 30, attrb1_3: A.PROPERTY_LIFE, num1_3: 100 } },
  });
  // 200, 100 and 800 together, of which each pill adds a hundredth.
  expect(given(heroesFor(ownGear), 1, { star: 0, eaten: 3 })).toEqual([66, 33, 174, 0, 0, 0]);
});

test('a golden body raises its fused pieces by level, pellets and set, and then by their grade', () => {
  const [{ fused, last }] = bodies;
  // Counted back from the last place the sets are 7, 5, 9 and 7. Only set 5 has a row below, so
  // only its skill can bring something.
  const special = Object.fromEntries([7, 5, 9, 7].map((equipsetid1, i) => [last - i, { equipsetid1 }]));
  start({ ...special, [fused[0]]: { atk: 1000 } }, {
    deputybodylev: { 1004: { id: 1004, add: 500 } }, itemtype: { [C.JINSHENPELLET_START]: { id: C.JINSHENPELLET_START, name: '' } },
    reelsuit: { 5: { id: 5, magic1_1: 77_001 } }, magiceffecttype: { 77_001: { id: 77_001, name: '', param0: 100 } },
  });
  // What a place has grown is kept by its number, apart from the type rows that `start` builds, so
  // it is put in by hand.
  Logics.partLogic.equipPart[fused[0]] = Object.assign(new EquipPartInfo(fused[0]), { param1: 3 });
  // The piece has 1320 attack with it.
  expect(given(bodiesFor(ownGear), 1, { star: 4, eaten: 2 })).toEqual([6000 + 320, 6000, 60_000, 0, 0, 0]);
});

test("the snake's second blessing raises the percentages of the gear, not those of its pills", () => {
  start(
    { [P.ITEMPOSITION_SNAKE_BEGIN]: { attrtype: A.PROPERTY_LIFE_PER, attrnum: 500 } },
    {
      itemtype: { [C.SNAKEPELLET_START]: { id: C.SNAKEPELLET_START, name: '' } },
      goldensnakeblessing: { 102: { id: 102, effectvalue: 2000 }, 202: { id: 202, effectvalue: 2000 } },
    },
  );
  // The 500 of the worn piece is absent, as a snake pill has a share of 0; each of the two pills
  // brings 100 to every percentage.
  expect(given(snakeFor(ownGear), 1, { star: 0, eaten: 2 })).toEqual([20_000, 20_000, 200_000, 200, 200, 200]);
  // Index 5 is the life percentage. The second blessing at level 2 is row 202, and 2000/10000 of
  // the worn 500 makes 100.
  expect([1, 2].map((blessing) => given(blessingsFor(ownGear), blessing, { star: 2, eaten: 0 })[5])).toEqual([0, 100]);
});

test("a star of the divine ring gives its skill's attribute too, which its page does not count; a level without a row gives nothing", () => {
  testGame({
    divineringpartstar: { 301: { id: 301, atk: 5, magic: 8 } },
    magiceffecttype: { 8: { id: 8, name: '', power: 4 } },
    otherattrib: { 4: { id: 4, attribtype1: A.PROPERTY_LIFE, attribvalue1: 9 } },
  });
  // Star 1 of part 3 is row 301: 5 attack, and skill 8 leads through its power 4 to 9 life. Star 0
  // finds no row 300.
  expect([0, 1].map((star) => given(starred, 3, { star, eaten: 0 }).slice(0, 3))).toEqual([[0, 0, 0], [5, 0, 9]]);
  expect(broughtBy(starred, 3, 1)).toEqual([[A.PROPERTY_ATK, 5]]);
});
