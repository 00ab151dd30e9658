import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes } from '#game/items/itemTables';
import { neededOf } from '#game/items/needs';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { type Fragments, lookFragments, lookOf, titleFragments } from '#game/looks/fragments';
import { heldAmount, heldText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { VIEWTYPE } from './activityKinds';
import { CarnivalActivity, carnivalTurns } from './carnival';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { type CommonActivityRewardData, rangeOf } from './CommonActivityRewardData';
import { isMet } from './gates';
import { forItems, forKnbByCard, inKnb, sells } from './sales';
import { count, counts, fromEnd, num, one, pairs, pairsOf, skip, unlessLast, type Word } from './words';

const { content: first } = numbers.recharging;

/** Content types of shops that events open; `carnivalDay` has no page, its answers tell the day. */
export const ShopContent = {
  carnival: 180,
  traces: 181,
  treasures: 182,
  loop: 183,
  tokens: 184,
  union: 185,
  unlocked: 186,
  paired: 187,
  carnivalDay: 179,
  realm: first + 1,
  beasts: first + 2,
} as const;

const KNB = (): number => ItemResource.SPECIAL_EMONEY;

// ---- Fragments, as many as the player can still use

/** The one row of the carnival whose dot calls. */
const CALLS = 2;
const isCarnival = ({ fun }: CommonActivityMainData): boolean => fun === GameFunNumber.HXCARNIVAL;
const present = ({ items }: CommonActivityRewardData): number => Logics.commonLogic.hxkh_getItem(items[0]?.item ?? 0);
/** What the look of a row lacks to its last star. */
const piecesFor = (row: CommonActivityRewardData): number | undefined => (lookOf(present(row)) ? lookFragments(lookOf(present(row))).lacks : undefined);

const EXCHANGE = { asks: 'Bạn có chắc muốn tốn %1 để đổi không?', and: ' và ', limit: 'Giới hạn đổi: %1/%2' };

const TO_LAST_STAR = { lacks: 'Đầy Sao còn thiếu %1 Mảnh', none: 'Max Sao' };

sells(ShopContent.carnival, {
  asks: forItems, exchange: 'Đổi', panel: 'huaxingcarnival.HxCarnivalShopView',
  read: [unlessLast(counts()), skip],
  follows: (record): Partial<CommonActivityMainData> => (isCarnival(record) ? { myvalue: heldAmount(Number(record.param)) } : {}),
  confirms: (price) => StringUtils.format(EXCHANGE.asks, price.map(({ item, num }) => `${Item.fromTypeId(item).name}*${num}`).join(EXCHANGE.and)),
  need: piecesFor, needs: TO_LAST_STAR,
  row: {
    // That of the carnival has no limit, whatever its rows say: each turn brings other looks.
    limit: ({ num: limit, maindata }) => (maindata.id === CarnivalActivity.exchange ? -1 : limit || -1),
    note(row) {
      const { limit, hasNum } = row;
      if (limit > 0) return StringUtils.format(EXCHANGE.limit, heldText(hasNum < limit, hasNum), limit);
      const lacks = piecesFor(row);
      return lacks ? StringUtils.format(TO_LAST_STAR.lacks, lacks) : undefined;
    },
    gives: (row) => [{ item: lookFragments(lookOf(present(row))).item || present(row), num: row.items[0]?.amount ?? 1 }],
    calls: (row) => !isCarnival(row.maindata) || row.index === CALLS,
  },
});

/** So many of a turn are on sale once more. */
const LOOKS = 4;
/** Turns of the carnival whose looks and title are on sale once more. */
interface Traces {
  turn1: number;
  turn2: number;
  turn3: number;
}

/** What the row of a place offers: four looks of the first turn, four of the second, the title of the third. */
function traced({ turn1, turn2, turn3 }: Traces, index: number): { look: number } | { title: number } | undefined {
  const place = index - 1;
  const turn = carnivalTurns.row([turn1, turn2, turn3][Math.floor(place / LOOKS)] ?? 0);
  if (!turn) return undefined;
  if (place === 2 * LOOKS) return { title: (turn.item8 ?? 0) % 1000 };
  const look = lookOf([turn.item1, turn.item3, turn.item4, turn.item10][place % LOOKS] ?? 0);
  return look ? { look } : undefined;
}

function traceOf({ maindata, index }: { maindata: Traces; index: number }): Fragments | undefined {
  const trace = traced(maindata, index);
  return trace && ('look' in trace ? lookFragments(trace.look) : titleFragments(trace.title));
}

/** A single field tells that nothing is on sale. */
const turn = (name: keyof Traces): Word => ({
  ...num(name),
  read: (record, fields, at, rows) => num(name).read(record, fields.length > 1 ? fields : ['0', '0', '0'], at, rows),
});

sells<Traces>(ShopContent.traces, {
  asks: ({ condition, giftcondition }) => ({ price: inKnb(condition), gate: giftcondition ? { giftcondition: '5', giftcondition2: giftcondition } : {} }),
  trades: true, coin: KNB,
  state: () => ({ turn1: 0, turn2: 0, turn3: 0 }),
  read: (['turn1', 'turn2', 'turn3'] as const).map(turn),
  need: (row) => traceOf(row)?.lacks ?? 0, needs: TO_LAST_STAR,
  row: {
    limit: () => -1,
    shown: (row) => traceOf(row) !== undefined,
    gives: (row) => [{ item: traceOf(row)?.item ?? 0, num: 1 }],
  },
});

/** Two items that the server names: some rows sell them. */
interface Named {
  itemtype1: number;
  itemtype2: number;
}

/** The last two rows sell what the server names, whatever they say themselves; nothing while it names nothing. */
function treasure(row: CommonActivityRewardData & { maindata: Named }): number {
  const { itemtype1, itemtype2 } = row.maindata;
  const rows = row.maindata.rewards();
  if (row === rows.at(-1)) return itemtype2;
  if (row === rows.at(-2)) return itemtype1;
  return row.items[0]?.item ?? 0;
}

/** Who gets the card's price sees what the others pay. */
const fullPrice = ({ condition }: CommonActivityRewardData): number => Number(condition) || 0;

sells<Named>(ShopContent.treasures, {
  asks: ({ id, condition, condition1, giftcondition, giftcondition2 }) =>
    forKnbByCard({ id, condition, condition2: condition1, giftcondition, giftcondition2 }),
  coin: KNB, isGateOptional: true,
  state: () => ({ itemtype1: 0, itemtype2: 0 }),
  read: [count('myvalue'), counts(), num('itemtype1'), num('itemtype2')],
  need: (row) => neededOf(treasure(row)), was: fullPrice,
  row: {
    shown: (row) => (treasure(row) ? undefined : false),
    gives: (row) => (treasure(row) ? [{ item: treasure(row), num: row.items[0]?.amount ?? 1 }] : []),
  },
});

sells(ShopContent.loop, {
  asks: forKnbByCard,
  trades: true, coin: KNB,
  read: [count('myvalue'), counts()],
  need: ({ items }) => neededOf(items[0]?.item ?? 0), was: fullPrice,
});

/** Goods of the divine realm. */
sells(ShopContent.realm, { asks: forKnbByCard, coin: KNB, was: fullPrice, read: [count('myvalue'), counts()] });

// ---- Shards of rare beasts, which the server names

/** The beast that shards wake; 0 for all else. */
export const beastOf = (typeId: number): number => Number(itemTypes.row(typeId)?.linktype?.split('-')[1]) || 0;

const shard = ({ viewType, viewvalue, maindata }: CommonActivityRewardData & { maindata: Named }): number => (
  viewType === VIEWTYPE.KERUNSUIPIAN ? maindata[Number(viewvalue) === 1 ? 'itemtype1' : 'itemtype2'] : 0
);

sells<Named>(ShopContent.beasts, {
  asks: forKnbByCard, coin: KNB, isGateOptional: true,
  state: () => ({ itemtype1: 0, itemtype2: 0 }),
  read: [count('myvalue'), counts(), num('itemtype1'), num('itemtype2')],
  // None for a beast that the player cannot have yet.
  need: (row) => (shard(row) ? (neededOf(shard(row)) ?? 0) : undefined), was: fullPrice,
  row: {
    // What the beast lacks is their only limit.
    limit: (row) => (row.viewType === VIEWTYPE.KERUNSUIPIAN ? -1 : row.times),
    gives: (row) => (shard(row) ? [{ item: shard(row), num: row.items[0]?.amount ?? 1 }] : row.items.map(({ item, amount }) => ({ item, num: amount }))),
  },
});

// ---- For an item of the event

export const forSuit = (text: string, suit: number): string => text.split('|')[suit - 1] ?? text.split('|')[0];
/** Some goods and prizes are another thing for each suit that the player stands at: the row's `tag` tells which suit is meant. */
export const pickForSuit = (text: string, { tag }: { tag: number }): string =>
  tag ? forSuit(text, tag === 1 ? Logics.commonLogic.actKrSuit : Logics.commonLogic.actKrTitleSuit) : text;

const tokenOf = ({ items1 }: CommonActivityMainData): number => rewardsOf(items1)[0]?.item ?? 0;

/** Paid with an item of the event. */
sells(ShopContent.tokens, {
  asks: forItems, trades: true, coin: tokenOf,
  limits: { 1: 'Hạn Mua Ngày: %1 lần', 2: 'Giới hạn mua sự kiện: %2' },
  read: [unlessLast(counts()), skip],
  follows: (record): Partial<CommonActivityMainData> => ({ myvalue: heldAmount(tokenOf(record)) }),
  banner: { values: ({ myvalue }) => myvalue },
  row: { pick: pickForSuit },
});

// ---- Exchanges behind conditions

/** Rows of this rank name rebirths at which their limit counts once; at all others three times. */
const BY_REBIRTH = 1;
const OFTEN = 3;

export function unionLimit({ limitvalue, rank, giftcondition }: { limitvalue?: number; rank?: number; giftcondition?: string }, rebirth: number): number {
  const isOften = rank === BY_REBIRTH && giftcondition && !String(giftcondition).split('|').includes(String(rebirth));
  return limitvalue ? limitvalue * (isOften ? OFTEN : 1) : -1;
}

sells<{ reinLev: number }>(ShopContent.union, {
  asks: forItems, trades: true, coin: KNB,
  limits: { 1: 'Hạn Mua Ngày: %1 lần', 2: 'Hạn Mua HĐ: %1 lần' },
  shelves: [{ name: 'Đổi Hiếm' }, { name: 'Đổi Kim Thân' }, { name: 'Đổi Trang Bị' }],
  state: () => ({ reinLev: 0 }),
  // The player may have been reborn since the last answer.
  follows: ({ reinLev }) => ({ reinLev: Math.max(reinLev, Logics.commonLogic.getReinLevel()) }),
  ask: [1],
  read: { 1: [pairsOf(({ limitvalue }) => Boolean(limitvalue)), fromEnd('reinLev', 2)], else: [one()] },
  row: {
    limit: (row) => unionLimit(row, row.maindata.reinLev),
    shown: ({ rank, condition1, maindata }) => (rank === BY_REBIRTH ? isMet(condition1) : maindata.reinLev >= (Number(condition1) || 0)),
  },
});

/** Here these go by the activity's value. */
const byValue: readonly number[] = [VIEWTYPE.TASKID1, VIEWTYPE.SELECTBOX];

sells(ShopContent.unlocked, {
  asks: forItems, trades: true, coin: KNB,
  shelves: [{ name: 'Tiệm Cảnh Giới', newestFirst: true }, { name: 'Tiệm Nhẫn Thần', newestFirst: true }, { name: 'Tiệm Hiếm' }],
  ask: [1],
  read: { 1: [pairs()], else: [one()] },
  row: {
    limit: ({ limitvalue }) => limitvalue || -1,
    // What the player has not unlocked is not laid out yet.
    shown({ condition1, viewType, viewvalue, maindata }) {
      if (!isMet(condition1)) return false;
      return byValue.includes(viewType) ? maindata.myvalue >= rangeOf(viewvalue)[0] : undefined;
    },
    // Goods wait to be found.
    calls: () => false,
  },
});
