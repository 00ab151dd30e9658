import { ItemResource } from '#game/items/ItemResource';
import { itemTypeRow } from '#game/items/itemTables';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { type Cost, isMoney, type Refusal, shortOf } from '#game/shop/costs';
import { following, type Goods } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import { GIDFCONDITIONTYPE, LIMTTTYPE } from './activityKinds';
import { type Gate, type Offer, priceNow } from './claim';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { cellsFor, type CommonActivityRewardData, looseIn } from './CommonActivityRewardData';
import { type Content, content, type RowRules } from './contentTypes';
import { gateOf } from './gates';
import { toldTimeLeft } from './timeLeft';

/** What rows say of their price, on the client and on the local server. */
export interface Priced {
  id: number;
  /** The client's rows call it `itemsStr`. */
  items?: unknown;
  itemsStr?: string;
  condition?: string;
  condition1?: string;
  condition2?: string;
  giftcondition?: string;
  giftcondition2?: string;
  items1?: string;
  items2?: string;
  openvalue?: string;
  openvalue2?: string;
}

/** What a row asks for: its price, that without its gate, and the gate, where the usual columns do not tell it. */
export interface Asked {
  price: readonly Cost[];
  fullPrice?: readonly Cost[];
  gate?: { giftcondition?: string; giftcondition2?: string };
}

export const inKnb = (price: string | undefined): readonly Cost[] => (Number(price) ? [{ item: ItemResource.SPECIAL_EMONEY, num: Number(price) }] : []);

/** What a card or a recharge can make cheaper. */
const opening: readonly number[] = [GIDFCONDITIONTYPE.type1, GIDFCONDITIONTYPE.type3, GIDFCONDITIONTYPE.type4, GIDFCONDITIONTYPE.type5];

/** A gate that nobody can meet leaves the full price. */
function gated(price: readonly Cost[], fullPrice: readonly Cost[] | undefined, { giftcondition, giftcondition2 }: Priced): Asked {
  if (Number(giftcondition) && !opening.includes(Number(giftcondition))) return { price: fullPrice ?? price, gate: {} };
  return { price, fullPrice, gate: { giftcondition, giftcondition2 } };
}

/** For KNB; where a card or a recharge makes it cheaper, `condition2` is the full price. */
export const forKnb = (row: Priced): Asked => gated(inKnb(row.condition), row.condition2 ? inKnb(row.condition2) : undefined, row);

/** For KNB, the full price first: `condition2` is that of the card. */
export const forKnbByCard = (row: Priced): Asked => gated(inKnb(row.condition2 || row.condition), inKnb(row.condition), row);

/** For what the row names. */
export const forItems = ({ items1, items2 }: Priced): Asked => ({ price: rewardsOf([items1, items2].filter(Boolean).join(',')), gate: {} });

/** For real money, where a row has price and product: the columns that name them. */
export const forMoney =
  (product: 'condition1' | 'condition2' | 'openvalue2', price: 'condition' | 'openvalue' | 'openvalue2' = 'condition') =>
  (row: Priced): { amount: number; gift: number } | undefined =>
    Number(row[price]) > 0 && Number(row[product]) > 0 ? { amount: Number(row[price]), gift: Number(row[product]) } : undefined;

type Row<State> = CommonActivityRewardData & { readonly maindata: CommonActivityMainData & State };

interface Sold<State extends object> {
  asks(row: Priced): Asked;
  /** How many more of it the player can use. */
  need?(row: Row<State>): number | undefined;
  /** Says how many that are, with "%1" in their place, and that the player needs no more. */
  needs?: { lacks: string; none: string };
  /** Why it is not for the player yet. */
  refusal?(row: Row<State>): Refusal | undefined;
  /** The price before, where it is cheaper now. */
  was?(row: Row<State>): number;
  /** Free cells that it needs, where its items do not tell them. */
  cells?(row: Row<State>): number;
  /** What the player is asked whose gate is not met, where the usual words do not fit. */
  question?(row: Row<State>): Gate['question'];
  /** What the player is asked before he spends it, in place of the usual words for KNB. */
  confirms?(price: readonly Cost[], row: Row<State>): string | undefined;
  /** Whose gate is not met pays the full price without a question. */
  isGateOptional?: boolean;
  /** Whether the player is asked how many he wants. */
  isBatch?(row: Row<State>): boolean;
  /** Bought by the request of the shops, in place of a claim. */
  trades?: boolean;
  /** In its shop an arrow marks a piece that betters the worn one. */
  marksBetter?: boolean;
  /** There how often something can still be had, in words of its own: by the day (1), or in the event (2). %1 is what is left, %2 what was bought and of how many. */
  limits?: Readonly<Record<number, string | undefined>>;
  /** What goes in stands beside what comes out; the word on its button. */
  exchange?: string;
  /** Tabs of its shop: the `rank` of a row, from 1, tells its own. `newestFirst`: the last rows come first. */
  shelves?: readonly { name: string; newestFirst?: boolean }[];
}

/** So many at once. */
const MOST = 999;

const roomFor = (items: readonly Reward[]): Pick<Offer, 'cells' | 'loose'> => ({ cells: cellsFor(items), loose: looseIn(items) });

/** The rules of rows that are sold. */
export function saleRow<State extends object>(
  { asks, need, needs, refusal, was, cells, question, confirms, isGateOptional, isBatch, trades, exchange }: Sold<State>,
  rules: RowRules<State> = {},
): RowRules<State> {
  const isSoldOut = ({ limit, hasNum }: Row<State>): boolean => limit !== -1 && hasNum >= limit;
  const leftOf = ({ limit, hasNum }: Row<State>, needed: number): number => Math.min(limit === -1 ? Infinity : Math.max(0, limit - hasNum), needed);
  const neededFor = (row: Row<State>): number => need?.(row) ?? Infinity;
  const offer = (row: Row<State>): Partial<Offer> => {
    const { price, fullPrice, gate = row } = asks(row);
    const closed = gateOf(gate, fullPrice);
    const needed = neededFor(row);
    const left = leftOf(row, needed);
    // Rows are counted all the time, and an object that begins with a spread takes ten times as long.
    return {
      price,
      ...(cells ? { cells: cells(row) } : roomFor(row.getItems())),
      gate: closed && { isOptional: isGateOptional, question: question?.(row), ...closed },
      refusal: needed ? refusal?.(row) : (needs?.none ?? refusal?.(row)),
      left: left === Infinity ? undefined : left,
      origPrice: was?.(row),
      ask: row.maindata.fun + row.maindata.id,
      ...(confirms && { question: confirms(price, row) }),
      ...(isBatch?.(row) && { batch: { ...row.getItems()[0], most: Math.min(left, MOST) } }),
      ...(trades && { send: (amount) => row.trade(amount) }),
    };
  };
  return {
    reached(row) {
      const price = priceNow(offer(row));
      return price !== undefined && !shortOf(price);
    },
    offer,
    note: (row) => (needs && need?.(row) ? StringUtils.format(needs.lacks, need(row)) : undefined),
    // What money buys without end would call for ever.
    calls(row) {
      const { price } = asks(row);
      return !price.length || price.some(({ item }) => !isMoney(item)) || leftOf(row, neededFor(row)) < Infinity;
    },
    ...(exchange && {
      done: isSoldOut,
      parts: (row: Row<State>) => [{ items: asks(row).price, isGone: isSoldOut(row) }, { ...row.offer(), items: row.getItems(), label: exchange }],
    }),
    ...rules,
  };
}

/**
 * A content whose rows are sold, each for what `asks` reads in its columns; the local server reads them in words of its own. With a
 * `coin`, what is mostly paid there, its page is a shop where one chooses how many; lines with a button each else.
 *
 *     sells(184, { asks: forItems, coin: tokenOf, read: [counts()] });
 */
export function sells<State extends object = object>(
  type: number,
  {
    asks,
    need,
    needs,
    refusal,
    was,
    cells,
    question,
    confirms,
    isGateOptional,
    isBatch,
    trades,
    exchange,
    marksBetter,
    limits,
    coin,
    shelves = [],
    row,
    ...words
  }: Sold<State> & Content<State> & { coin?(record: CommonActivityMainData): number },
): void {
  content<State>(type, {
    ...(coin && {
      panel: 'common.GoodsView',
      data: (record: CommonActivityMainData) =>
        ({
          coin: coin(record),
          note: record.desc,
          time: () => toldTimeLeft(record),
          shelves: shelvesOf(record, shelves).map(({ name }) => name),
          goods: () =>
            shelved(
              [...record.rewards()].sort((a, b) => a.sort - b.sort),
              shelvesOf(record, shelves),
            ).flatMap((row) => following(() => goodsOf(row, { needs, marksBetter, limits })) ?? []),
        }) satisfies Shop,
    }),
    ...(exchange && { heads: ['Giao nộp', 'Đổi lấy'] }),
    row: saleRow({ asks, need, needs, refusal, was, cells, question, confirms, isGateOptional, isBatch, trades, exchange }, row),
    ...words,
  });
}

/** A shop whose rows name no shelf has none. */
const shelvesOf = <Shelf>(record: CommonActivityMainData, shelves: readonly Shelf[]): readonly Shelf[] =>
  record.rewards().some(({ rank }) => rank) ? shelves : [];

const shelfOf = ({ rank }: CommonActivityRewardData): number => Math.max(0, rank - 1);

function shelved(rows: readonly CommonActivityRewardData[], shelves: readonly { newestFirst?: boolean }[]): readonly CommonActivityRewardData[] {
  return shelves.length ? shelves.flatMap(({ newestFirst }, i) => (newestFirst ? rows.toReversed() : rows).filter((row) => shelfOf(row) === i)) : rows;
}

/** A row as goods of a shop; none where the item does not exist. */
function goodsOf(
  row: CommonActivityRewardData,
  { needs, marksBetter, limits = ActivitiesStringTable.LEFT }: Pick<Sold<object>, 'needs' | 'marksBetter' | 'limits'>,
): Goods | undefined {
  row.maindata.follow();
  const [gift, ...others] = row.getItems();
  if (!gift || !row.checkCanView() || !itemTypeRow(gift.item)) return undefined;
  const offer = row.offer();
  const kind = row.limitType || (row.limitvalue ? LIMTTTYPE.inactivity : 0);
  // What the player can use no more of begins anew with no day.
  const limit = row.limit - row.hasNum === offer.left ? limits[kind]?.replace('%2', `${row.hasNum}/${row.limit}`) : needs?.lacks;
  const note = others.map(({ item, num }) => `+ ${itemTypeRow(item)?.name ?? ''}${num > 1 ? ` x${num}` : ''}`).join(' ');
  const asksMoneyFirst = priceNow(offer)?.every(({ item }) => item === ItemResource.SPECIAL_EMONEY);
  return {
    itemTypeId: gift.item,
    num: gift.num,
    note,
    calls: row.checkCanGain(),
    shelf: shelfOf(row),
    limit,
    asksMoneyFirst,
    marksBetter,
    ...offer,
    now: undefined,
  };
}
