import { activityRows } from '#game/activity/activityTables';
import { forMoney, type Priced } from '#game/activity/sales';
import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { growing, type Grown } from '#game/items/growing';
import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes } from '#game/items/itemTables';
import { recipes } from '#game/items/recipes';
import { type Reward, rewardsOf } from '#game/items/rewards';

// What the sales hold, for the client and for the local server.

// ---- Experience

export const expPacks = table('expflashbuy', {
  id: num,
  price: maybeNum,
  giftid: maybeNum,
  item1: text,
  item2: text,
  item: text,
  backgroundname: maybeText,
  giftbagname: maybeText,
});
type ExpPack = ReturnType<typeof expPacks.rows>[number];
const [LOW, MIDDLE] = [1500, 1800];

/** Its contents go by the player's level. */
export const expThings = ({ item1, item2, item }: ExpPack, who: Grown): Reward[] => growing(who.level <= LOW ? item1 : who.level <= MIDDLE ? item2 : item, who);

/** The first gift is free; the others have a price and a product. */
export const FREE = 1;
export const isSold = ({ id, price, giftid, item }: ExpPack): boolean =>
  rewardsOf(item).every(({ item: type }) => type > 0) && (id === FREE || Boolean(price && giftid));

// ---- EXP pearls, for KNB

export const pearls = table('exppearlshow', { id: num, items: text, price: num });

// ---- An offer of twelve hours: gear for a place, or the next of what is worn

export const CHANCE = { products: [1330, 1331, 1332], prices: [100, 198, 68], knb: 20_000, exp: 5, hours: 12 } as const;

export interface Chance {
  /** The worn piece that it is about; 0: gear for `position`. */
  piece: number;
  position: number;
  /** What the next piece is made by. */
  recipe: number;
}

/** What each of its products brings now; nothing: it is not sold. */
export function chanceThings({ piece, position, recipe }: Chance, who: Grown): Readonly<Record<number, Reward[]>> {
  if (!piece) {
    const gear = 100_000_000 + 100_000 * position + 5000;
    return {
      [CHANCE.products[0]]: [
        { item: gear, num: 1 },
        { item: ItemResource.SPECIAL_EMONEY, num: CHANCE.knb },
        ...growing([{ item: ItemResource.SPECIAL_EXP, num: CHANCE.exp }], who),
      ],
    };
  }
  const { itemtype = 0, needitem2 = 0, needcount2 = 0 } = recipes.row(recipe) ?? {};
  const things = [[CHANCE.products[1], itemtype, 1], [CHANCE.products[2], needitem2, needcount2]] as const;
  return Object.fromEntries(things.filter(([, item]) => item).map(([product, item, amount]) => [product, [{ item, num: amount }]]));
}

// ---- Spirit beasts: eight slots, each with four qualities, for KNB and for money

export const slots = table('spiritbeastactivities', {
  id: num,
  openrealm: num,
  leftprice: text,
  fullprice: maybeText,
  rightprice: maybeText,
  leftitem: maybeText,
  rightitem: text,
});
export type Slot = ReturnType<typeof slots.rows>[number];
export const QUALITIES = ['Vàng', 'Đỏ', 'Hồng', 'Màu'] as const;
const FIRST_PRODUCT = 403;
/** What a quality of a slot costs in money is paid for by. */
export const productOf = (slot: number, quality: number): number => FIRST_PRODUCT + QUALITIES.length * (slot - 1) + quality;
export const entryOf = (list: string | undefined, quality: number): number => Number(list?.split('-')[quality]) || 0;
/** KNB; less while the discount runs. */
export const knbOf = ({ leftprice, fullprice }: Slot, quality: number, isCheap: boolean): number =>
  entryOf(isCheap ? leftprice : (fullprice ?? leftprice), quality);

/** Which qualities of a slot were bought, for KNB and for money: a bit each. */
export interface Bought {
  knb: number;
  money: number;
}
/** How many were bought; they go in order. */
export const countOf = (mask: number): number => QUALITIES.filter((_, quality) => mask & (1 << quality)).length;
const LAST = 1 << (QUALITIES.length - 1);
export const isComplete = ({ knb, money }: Bought): boolean => (knb & money & LAST) !== 0;
/** So many qualities of a slot can be sold by now: as many as the one before it has sold. */
export const capOf = (before: Bought | undefined): number => (before ? Math.max(countOf(before.knb), countOf(before.money)) : QUALITIES.length);
/** A piece of a spirit beast is put on only over a lesser one. */
export function isOutgrown(type: number, gear: Gear): boolean {
  const piece = itemTypes.row(type);
  return piece !== undefined && !equipLines.isLingShouEquip.follows(piece, gear.worn(piece.equipposition ?? 0));
}

// ---- Skill books: one at a discount, others for nothing, step by step

export const BOOK = 980_000_362;
/** While this activity runs, the book is cheaper. Its row names both prices, and is there before and after it. */
export const BOOK_DISCOUNT = numbers.giftPacks.activity + 13;
export const bookOffer = (): Priced => activityRows.row(100 * BOOK_DISCOUNT + 1) ?? { id: 0 };
export const [cheapBook, usualBook] = [forMoney('condition1'), forMoney('openvalue2', 'openvalue')];

export const bookSteps = table('sendskillbook', {
  id: num,
  rewards: text,
  type: maybeNum,
  vlaue: maybeNum,
  req: maybeNum,
  describe: text,
  function: maybeText,
});
/** Of ten rows the last digit is the step. */
export const stepOf = ({ id }: { id: number }): number => id % 10;
/** What a step's task counts. */
export const BookTask = { level: 1, recharged: 2 } as const;
