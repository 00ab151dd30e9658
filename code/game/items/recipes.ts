import { listOf } from '#engine/counts';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { type Cost, costs, isMoney, WORN } from '#game/shop/costs';
import { ItemPosition as P } from './ItemPosition';
import { homeOf } from './stores';

/** What can be made of what. Groups below 100 stand in the window for making, the others on the pages of their lines of gear. */
export const recipes = table('synthesis', {
  id: num,
  group: num,
  /** Its place in the group. */
  rank: maybeNum,
  /** The name of the group, in its first row. */
  name: maybeText,
  itemtype: maybeNum,
  needitem1: maybeNum,
  needcount1: maybeNum,
  needitem2: maybeNum,
  needcount2: maybeNum,
  needitem3: maybeNum,
  needcount3: maybeNum,
  needitem4: maybeNum,
  needcount4: maybeNum,
  needrealm: maybeNum,
  /** The tab of the window that shows the group. */
  sort: maybeNum,
  /** Recipes of a group that stand under one entry, and its name. */
  subgroupid: maybeNum,
  subgroupname: maybeText,
  /** "kind-…-place": the product is worn elsewhere than its type says. */
  param0: maybeText,
  param1: maybeText,
  /** Items that make the recipe known, "id-id". */
  param2: maybeText,
  desc: maybeText,
});
export type Recipe = RowOf<typeof recipes>;

/** Body gear, of the ordinary places and of the rarer ones. */
export const [ORDINARY, RARER] = [1, 2];

/** Groups from here on belong to lines of gear. */
const OF_LINES = 100;

/** In the window for making a recipe ends with its first empty pair. */
function upToGap(row: Recipe): object {
  const { needitem2, needitem3, needitem4 } = row;
  return { ...row, needitem3: needitem2 && needitem3, needitem4: needitem2 && needitem3 && needitem4 };
}

const known = new WeakMap<Recipe, readonly Cost[]>();

/** What a recipe takes, and where it lies: body gear is made of what is put away, all else also of what is worn. */
export function priceOf(row: Recipe): readonly Cost[] {
  let price = known.get(row);
  if (!price) {
    const stores = row.group === ORDINARY || row.group === RARER ? [P.ITEMPOSITION_NORMALPACK, P.ITEMPOSITION_STORAGE] : undefined;
    price = costs(row.group < OF_LINES ? upToGap(row) : row).map((cost) =>
      isMoney(cost.item) ? cost : { ...cost, stores: stores ?? [homeOf(cost.item), WORN], ...(row.group === ORDINARY && { anyOf: ofSameRank(cost.item) }) },
    );
    known.set(row, price);
  }
  return price;
}

/** The pieces of which a piece of body gear is made; other things are made of none. */
export function piecesFor(row: Recipe): readonly number[] {
  const [gear] = row.group === ORDINARY || row.group === RARER ? priceOf(row) : [];
  return gear ? (gear.anyOf ?? [gear.item]) : [];
}

/** The six ordinary pieces of a rank, whatever their place. */
function ofSameRank(typeId: number): number[] {
  const rank = typeId % 100_000;
  return listOf(6, (i) => bodyGear(P.ITEMPOSITION_WRISTBANDS + i, rank));
}

/** The type of a piece on the body. */
export function bodyGear(position: number, rank: number): number {
  return 100_000_000 + 100_000 * position + rank;
}
