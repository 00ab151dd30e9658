import type { Offer } from '#game/activity/claim';
import { Logics } from '#game/Logics';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { RechargeStringTable as T } from './RechargeStringTable';

/** What an offer for real money is made of. Prices are in K Xu, each worth 100 KNB. */
export interface Sold {
  price: number;
  /** What the payment knows it by. */
  product: number;
  label?: string;
  title?: string;
  /** KNB that its first purchase brings on top; where it is sold once a day, the first of each day. */
  award?: number;
  /** What it gives besides, as "id*count,id*count". */
  items?: string;
  /** How often it can be had: in a day, or at all. 0 is without limit. */
  daily?: number;
  once?: boolean;
  /** The product that must have been bought before. */
  after?: number;
  /** Free cells that it needs in the pack. */
  cells?: number;
  /** A mark in its corner: a picture of the common folder. */
  tag?: string;
  /** Paid by the platform alone, never with spirit jade. */
  isDirect?: boolean;
}

/** An offer as pages show and sell it. */
export interface MoneyOffer extends Offer {
  title: string;
  price?: undefined;
  money: NonNullable<Offer['money']>;
  bonus: string;
  items: string;
  limit: string;
  tag?: string;
}

export function moneyOffer({
  price,
  product,
  award,
  daily,
  once,
  after,
  cells,
  tag,
  isDirect,
  items = '',
  title = StringUtils.format(T.gold, digits(100 * price)),
  label = StringUtils.format(T.money, price),
}: Sold): MoneyOffer {
  const bought = Logics.rechargeLogic.bought(product);
  const { today = 0, ever = 0 } = bought ?? {};
  // Where purchases are not told, nobody can stop him: he reads what it asks for before he pays.
  const promise = bought ? T.extraGold : after ? T.extraInOrder : T.firstExtra;
  return {
    title, items, tag, cells,
    money: { amount: price, gift: product, label, isDirect },
    bonus: award && !Logics.rechargeLogic.isFirstOver(product, daily === 1) ? StringUtils.format(promise, digits(award)) : '',
    // Who has bought none today has no limit before him.
    limit: daily && today ? StringUtils.format(T.leftToday, today, daily) : '',
    isGone: bought && ((once && ever > 0) || today >= (daily || Infinity)),
    refusal: after && Logics.rechargeLogic.bought(after)?.ever === 0 ? T.buyInOrder : undefined,
    send() {},
  };
}

/** Tables may name several products, "|" between them: the first one is sold. */
export const firstOf = (products: string): number => Number(products.split('|')[0]);
