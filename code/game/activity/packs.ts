import { itemTypes, virtualItems } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { heldText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { GainKind } from './activityKinds';
import { cellsFor } from './CommonActivityRewardData';
import { type Content, content, PACKS_PAGE, type RowRules } from './contentTypes';
import { forMoney, type Priced } from './sales';
import { count, counts } from './words';

/** What stands for a thing that the event chooses: "S*2". */
export const SLOT = /^S(\*\d+)?$/;
const isKnown = (entry: string): boolean => SLOT.test(entry) || rewardsOf(entry).every(({ item }) => itemTypes.row(item) ?? virtualItems.row(item));

/** Whether a pack says what lies in it. */
export const holdsThings = ({ items, itemsStr }: Priced): boolean => {
  const entries = String(itemsStr ?? items ?? '').split(',').filter(Boolean);
  return entries.length > 0 && entries.every(isKnown);
};

/** What a pack costs in money. One without things, price or product is not sold. */
export const packPrice =
  (...columns: Parameters<typeof forMoney>) =>
  (row: Priced): { amount: number; gift: number } | undefined =>
    holdsThings(row) ? forMoney(...columns)(row) : undefined;

interface Limited { num: number; hasNum: number }

const outOf = (words: string, { num: limit, hasNum }: Limited, count: number): string =>
  limit > 0 ? StringUtils.format(words, heldText(hasNum < limit, count), limit) : '';
/** How often a pack can still be had, and how often at all. */
export const packsLeft = (words: string, pack: Limited): string => outOf(words, pack, Math.max(0, pack.num - pack.hasNum));
/** How often a pack was bought, and how often it can be. */
export const packsBought = (words: string, pack: Limited): string => outOf(words, pack, pack.hasNum);

type Pack<State extends object> = Parameters<NonNullable<RowRules<State>['words']>>[0];

export interface Packs<State extends object> extends Pick<
  Content<State>,
  'read' | 'tabs' | 'state' | 'told' | 'shown' | 'follows' | 'lines' | 'banner' | 'packs' | 'activities' | 'skins'
> {
  /** What its button says, with the price. */
  buy: string;
  /** How often it can still be had, and how often at all; its rows may say it themselves. */
  left?: string;
  money?: ReturnType<typeof packPrice>;
  /** What an order of it is called, where that is not the pack's name; '' for its price. */
  orderName?(pack: Pack<State>): string;
  /** Free cells that each of them asks for, whatever it holds. */
  cells?: number;
  /** Which of them is a present, and what its button says. */
  free?: { label: string; is(pack: Pack<State>): boolean };
  row?: RowRules<State>;
}

/** Packs for real money, side by side, each so many times. */
export function packs<State extends object = object>(
  type: number,
  { buy, left = '', money = packPrice('condition1'), orderName, cells, free, row, ...words }: Packs<State>,
): void {
  content<State>(type, {
    read: [count('myvalue'), counts()], money, panel: PACKS_PAGE,
    row: {
      shown: (pack) => (money(pack) || free?.is(pack) ? undefined : false),
      words: (pack) => pack.name,
      note: (pack) => packsLeft(left, pack),
      offer: (pack) => ({
        cells: cells ?? cellsFor(pack.getItems()),
        ...(free?.is(pack) ? { label: free.label, send: () => pack.ask(GainKind.free, 0) } : { label: StringUtils.format(buy, money(pack)?.amount ?? 0) }),
        ...(orderName && money(pack) && { money: { ...money(pack)!, label: orderName(pack) } }),
      }),
      ...(free && { reached: free.is }),
      ...row,
    },
    ...words,
  });
}
