import type { Asked, Priced } from '#game/activity/sales';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';

/*
 * What the rows of timed activities cost, by content type: the server's own reading of their columns. The client has another one, so that a
 * wrong price shows. A content that is missing here is not sold.
 */

type Column = 'condition' | 'condition1' | 'condition2' | 'giftcondition' | 'openvalue' | 'openvalue2';

const { SPECIAL_EMONEY: KNB, SPECIAL_BLACKDIAMOND: DIAMONDS } = ItemResource;
const money = (item: number, amount: string | undefined) => (Number(amount) > 0 ? [{ item, num: Number(amount) }] : []);

/** KNB by the first of the columns that says something; without the card or recharge that opens the price `full` is taken. */
const inKnb =
  (columns: readonly Column[], full?: Column, gate: (row: Priced) => Asked['gate'] = () => ({})) =>
  (row: Priced): Asked => ({
    price: money(KNB, row[columns.find((column) => Number(row[column])) ?? columns[0]]),
    fullPrice: full && row[full] ? money(KNB, row[full]) : undefined,
    gate: gate(row),
  });
const byCard = ({ giftcondition, giftcondition2 }: Priced) => ({ giftcondition, giftcondition2 });
/** A card has another number here. */
const cardOfChoice: Readonly<Record<string, string>> = { 1: '1', 2: '1', 3: '3', 4: '4' };
/** The only one of its kind that takes KNB, and the one whose rows are boxes with locks: they take keys. */
const [datedForKnb, lockedBoxes] = [326, 173];
const numberOf = ({ id }: Priced): number => Math.floor(id / 100);
const free: Asked = { price: [], gate: {} };
const forThings = ({ items1, items2 }: Priced): Asked => ({ price: [items1, items2].flatMap((things) => rewardsOf(things ?? '')), gate: {} });

export const asksByContent: Readonly<Record<number, ((row: Priced) => Asked) | undefined>> = {
  2: inKnb(['condition'], 'condition2', byCard),
  173: forThings, 180: forThings, 184: forThings, 185: forThings, 186: forThings,
  176: ({ items1, condition }) => ({ price: [{ item: Number(items1), num: Number(condition) }], gate: {} }),
  // Of black diamonds a row tells how many; each kind of card has a number there.
  188: ({ items1 = '', condition2 }) => ({
    price: money(DIAMONDS, items1.split('*')[1]),
    gate: { giftcondition: [undefined, '1', '3', '4'][Number(condition2) || 0] },
  }),
  136: (row) => (numberOf(row) === datedForKnb ? inKnb(['condition'], 'condition2', byCard)(row) : free),
  // Without a card's price there is one for all.
  189: (row) => (row.condition2 && row.giftcondition
    ? inKnb(['condition2'], 'condition', ({ giftcondition = '' }) => ({ giftcondition: cardOfChoice[giftcondition] }))(row)
    : inKnb(['condition'])(row)),
  190: inKnb(['condition'], undefined, byCard),
  // "what goes in=what comes out"
  192: ({ items = '' }) => ({ price: rewardsOf(String(items).split('=')[0]), gate: {} }),
  196: (row) => (numberOf(row) === lockedBoxes ? forThings({ ...row, items2: '' }) : inKnb(['condition'])(row)),
  1701: ({ condition }) => ({ price: [{ item: 990_000_100, num: Number(condition) }], gate: {} }),
  1706: inKnb(['condition2', 'condition'], 'condition', ({ condition1, giftcondition2 }) => ({ giftcondition: condition1, giftcondition2 })),
  195: inKnb(['giftcondition']),
  // After so much recharged in the day.
  181: inKnb(['condition'], undefined, ({ giftcondition }) => (giftcondition ? { giftcondition: '5', giftcondition2: giftcondition } : {})),
  182: inKnb(['condition1'], 'condition', byCard),
  183: inKnb(['condition2', 'condition'], 'condition', byCard),
  2901: inKnb(['condition2', 'condition'], 'condition', byCard),
  2902: inKnb(['condition2', 'condition'], 'condition', byCard),
  3806: inKnb(['condition2', 'condition'], 'condition', byCard),
  3808: inKnb(['condition']), 1704: inKnb(['condition']),
  // What names 2 is sold from the next day on, whatever cards there are.
  4204: inKnb(['openvalue2'], undefined, (row) => (row.giftcondition === '2' ? {} : byCard(row))),
  4205: inKnb(['openvalue']), 4343: inKnb(['openvalue']),
};
