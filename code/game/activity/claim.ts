import { Logics } from '#game/Logics';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { beyondToday, neededOf, needless, nothingNew } from '#game/items/needs';
import { type Reward, rewardsOf } from '#game/items/rewards';
import type { AskKey } from '#game/module/askMode';
import { askPlayer, openShared } from '#game/module/screens';
import { choose, once } from '#game/net/once';
import { DaBaoBiStringTable } from '#game/player/DaBaoBiStringTable';
import { can, type Cost, type Refusal, shortOf } from '#game/shop/costs';
import { ShopStringTable } from '#game/shop/ShopStringTable';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import type { CommonBatchBuyData } from '#game/ui/buy/CommonBatchBuyData';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';

const { CLAIM, ROW } = ActivitiesStringTable;

/** Something to be taken or bought, and all that stands between it and the player. What is not said is not asked. */
export interface Offer {
  /** Free cells that it needs in the pack. */
  cells?: number;
  /** What it brings: what the player has already he is told before he pays. Told where neither its `items` nor its price say it. */
  brings?: readonly Reward[];
  /** So many things in it never lie together: of several pieces each needs cells of its own. */
  loose?: number;
  /** It was taken as often as it can be. */
  isGone?: boolean;
  /** How often it can still be had. */
  left?: number;
  /** Why it cannot be had now. */
  refusal?: Refusal;
  /** Its time is over, and it was not taken: no goal any more. */
  isMissed?: boolean;
  /** Leads a player who cannot have it now to where he meets what it asks for. */
  leads?(): void;
  /** What one of it costs in the game. */
  price?: readonly Cost[];
  /** The price of a unit before, while it is cheaper now. */
  origPrice?: number;
  /** Real money, in K Xu, and the product that is paid for; `isDirect`: never with spirit jade. */
  money?: { amount: number; gift: number; label?: string; isDirect?: boolean };
  /** Something better is offered before real money is spent: `pay` when the player still wants this. */
  better?(pay: () => void): void;
  /** What makes it cheaper, or possible at all. */
  gate?: Gate;
  /** What it costs in the game in place of its money: the player is asked which he wants, in words of its own where it has any. Its gate must be met for it. */
  instead?: { price: readonly Cost[]; gate?: Gate; question?: string };
  /** Sold by the handful: the player is asked how many he wants, so many of it at most. */
  batch?: { item: number; num: number; most: number };
  /** Names the question before KNB are spent, so that the player can switch it off. */
  ask?: AskKey;
  /** Other words for that question. With them it is put before anything else is spent, too. */
  question?: string;
  /** What its button says, in place of the price or the usual words. */
  label?: string;
  /** The same as it stands by then: what has become dearer while the player was asked is not bought. */
  now?(): Offer | undefined;
  /** What sells it has ended; followed. */
  isOver?(): boolean;
  send(count: number): void;
}

export interface Gate {
  isMet: boolean;
  /** "Thẻ Vàng": what is asked for. */
  name: string;
  /** Stands at what is not to be had without it, where it tells more than the name. */
  progress?: string;
  /** Its name with how far the player is, where he comes to it step by step. */
  counted?: string;
  /** The price without it. */
  fullPrice?: readonly Cost[];
  /** Without it the full price is taken, and nobody asks. */
  isOptional?: boolean;
  /** Leads to where it can be had. */
  open(): void;
  /** Other words for the question which price it shall be. */
  question?: Partial<PriceQuestion>;
}

/** What it costs as things stand now; nothing when it is not to be had without its gate. */
export const priceNow = ({ gate, price = [] }: Pick<Offer, 'gate' | 'price'>): readonly Cost[] | undefined => (gate && !gate.isMet ? gate.fullPrice : price);

/** Whether it can be had at once and without real money: what red dots ask. */
export function isReady(offer: Offer): boolean {
  const price = priceNow(offer);
  return !offer.isGone && (offer.left ?? 1) > 0 && !offer.money && can(offer.refusal) && price !== undefined && !shortOf(price);
}

/**
 * Takes or buys something: room in the pack, what must be had first, the balance and the question, in this order; then the
 * request goes out. Every button of the activities and of all shops does it this way. The row changes with the answer.
 * `chosen`: the player has seen the price and is not asked about it again; runs when the request has gone out. What could
 * be had as the button was drawn may only stand there by now.
 */
export function claim(offer: Partial<Offer>, count = 1, chosen?: () => void): void {
  if (offer.isGone) return void can(CLAIM.gone, 'tell');
  if (offer.left !== undefined && offer.left < count)
    return void can(!offer.left && typeof offer.refusal === 'string' ? offer.refusal : ShopStringTable.noneLeft, 'tell');
  if (offer.leads && !can(offer.refusal)) return offer.leads();
  // Its table names no price, or no product.
  if (offer.money && !(offer.money.amount > 0 && offer.money.gift > 0)) return void can(CLAIM.unsold, 'tell');
  if (!can(offer.refusal, 'tell')) return;
  if (!hasRoom(offer, count)) return;
  const brings = bringsOf(offer);
  const nothing = nothingNew(brings);
  if (nothing) return void can(nothing, 'tell');
  const doubt = doubtAbout(brings, count);
  if (doubt) askPlayer(doubt, (yes) => void (yes && payFor(offer, count, chosen)), untilOver(offer));
  else payFor(offer, count, chosen);
}

/** What the player should know before he pays: some of it he has, or cannot use today. */
function doubtAbout(brings: readonly Reward[], count: number): string | undefined {
  const had = needless(brings);
  if (had.length) return StringUtils.format(CLAIM.had, had.map(({ item }) => Item.fromTypeId(item).name).join(', '));
  const [{ item, num } = { item: 0, num: 0 }] = brings;
  const needed = brings.length === 1 ? neededOf(item) : undefined;
  if (needed !== undefined && num * count > needed) return StringUtils.format(CLAIM.surplus, needed, Item.fromTypeId(item).name, num * count);
  const pills = beyondToday(brings, count);
  return pills && StringUtils.format(CLAIM.pills, pills.takes, pills.buys);
}

/** What the player pays for: goods name what they are, parts of a page and offers for money what they hold. */
function bringsOf({
  brings,
  money,
  price,
  itemTypeId,
  num = 1,
  items = [],
}: Partial<Offer> & { itemTypeId?: number; num?: number; items?: string | readonly Reward[] }): readonly Reward[] {
  if (brings) return brings;
  if (!money && !price?.length) return [];
  return itemTypeId ? [{ item: itemTypeId, num }] : typeof items === 'string' ? rewardsOf(items) : items;
}

function payFor(offer: Partial<Offer>, count: number, chosen?: () => void): void {
  const { gate } = offer;
  if (!gate || gate.isMet) return pay(offer, offer.price ?? [], count, chosen);
  if (gate.isOptional && gate.fullPrice) return pay(offer, gate.fullPrice, count, chosen);
  if (!gate.fullPrice) return askPlayer(StringUtils.format(CLAIM.gate, gate.name), (yes) => void (yes && gate.open()), untilOver(offer));
  const { fullPrice } = gate;
  const [low, full] = [offer.price ?? [], fullPrice].map((price) => digits(amountOf(price, count)));
  openShared('PriceQuestionDialog', {
    content: StringUtils.format(CLAIM.twoPrices, gate.name, low), btndownstr: StringUtils.format(CLAIM.lacking, gate.name),
    okstr: StringUtils.format(CLAIM.price, low), okHandler: () => gate.open(),
    cancelstr: StringUtils.format(CLAIM.price, full), closeHandler: () => send(offer, fullPrice, count, chosen),
    ...untilOver(offer), ...gate.question,
  } satisfies PriceQuestion);
}

function pay(offer: Partial<Offer>, price: readonly Cost[], count: number, chosen?: () => void): void {
  const { money, instead, better } = offer;
  if (money && instead) return askForMoney(offer, instead, money);
  if (money) {
    const { amount, gift, isDirect } = money;
    // An order has a name, also where the offer has none.
    const label = money.label || `${amount}${DaBaoBiStringTable.unit}`;
    const buy = (): void => Logics.daBaoBiLogic[isDirect ? 'payDirect' : 'toCharge'](amount, gift, label);
    return better ? better(buy) : buy();
  }
  const knb = amountOf(price, count);
  if (chosen || !(knb || (offer.question && price.length))) return send(offer, price, count, chosen);
  if (!can(shortOf(price, count), 'tell')) return;
  if (offer.batch) askHowMany(offer, offer.batch, price);
  else
    askPlayer(offer.question ?? StringUtils.format(CLAIM.spend, digits(knb)), (yes) => void (yes && send(offer, price, count)), {
      key: offer.ask,
      canSilence: true,
      ...untilOver(offer),
    });
}

function askHowMany(offer: Partial<Offer>, { item, num, most }: NonNullable<Offer['batch']>, price: readonly Cost[]): void {
  openShared('CommonBatchBuyDialog', {
    goodsType: item,
    goodsAmount: num,
    costType: ItemResource.SPECIAL_EMONEY,
    unitPrice: amountOf(price, 1),
    most,
    kind: 0,
    handler: (count: number) => void (hasRoom(offer, count) && send(offer, price, count)),
    ...untilOver(offer),
  } satisfies CommonBatchBuyData);
}

/** Money, or KNB: who lacks what the KNB ask for is led there. */
function askForMoney(
  offer: Partial<Offer>,
  { price, gate, question = CLAIM.twoWays }: NonNullable<Offer['instead']>,
  money: NonNullable<Offer['money']>,
): void {
  const isOpen = !gate || gate.isMet;
  openShared('PriceQuestionDialog', {
    content: StringUtils.format(question, digits(amountOf(price, 1)), money.amount),
    type: 1,
    arrive: isOpen,
    btndownstr: gate ? StringUtils.format(isOpen ? CLAIM.having : CLAIM.lacking, gate.name) : '',
    okstr: StringUtils.format(ROW.buy, digits(amountOf(price, 1))), okHandler: () => (isOpen ? send(offer, price, 1) : gate.open()),
    cancelstr: StringUtils.format(ROW.money, money.amount), closeHandler: () => pay({ ...offer, instead: undefined }, [], 1), ...untilOver(offer),
  } satisfies PriceQuestion);
}

/** With the event that sells something its questions end. What is to be had after its end is asked about as ever. */
const untilOver = ({ isOver }: Partial<Offer>): { isOver?: () => boolean } => (isOver && !isOver() ? { isOver } : {});

function hasRoom({ cells = 0, loose = 0 }: Partial<Offer>, count: number): boolean {
  const needed = cells + (count - 1) * loose;
  return !needed || Logics.itemLogic.checkPackageCount(needed, 'tell');
}

/** While the player was asked, the balance may have become another one. */
function send(offer: Partial<Offer>, price: readonly Cost[], count: number, sent?: () => void): void {
  if (!offer.send || !can(shortOf(price, count), 'tell')) return;
  if (offer.now && !offer.instead && !isCovered(offer.now(), price)) return void can(CLAIM.dearer, 'tell');
  const ask = (): void => offer.send!(count);
  const brings = bringsOf(offer).map(({ item }) => item);
  if (price.length) choose(ask, brings.length ? brings : undefined);
  else once(ask);
  sent?.();
}

/** Whether it costs no more than this: a card may have run out, or the day to which a price belongs. */
function isCovered(now: Offer | undefined, by: readonly Cost[]): boolean {
  return (now && priceNow(now))?.every(({ item, num }) => by.some((cost) => cost.item === item && cost.num >= num)) === true;
}

const amountOf = (price: readonly Cost[], count: number): number =>
  count * price.reduce((sum, { item, num }) => sum + (item === ItemResource.SPECIAL_EMONEY ? num : 0), 0);
