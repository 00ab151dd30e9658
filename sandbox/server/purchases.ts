import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import type { Sold } from '#game/recharge/moneyOffer';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { agreedPrice } from '../priceList';
import type { Player } from './Player';
import type { World } from './World';

/** How often a player has bought a product. */
interface Purchases {
  today: number;
  ever: number;
}

/** Something sold for money, or for the spirit jade that stands for it. Whatever pays, it comes the same way, and features hear `bought`. */
export interface Product {
  /** In K Xu; any amount where it is not told. Who pays less gets the KNB for his money alone. */
  price?: number;
  /** How often it can be had: in a day, and at all. */
  daily?: number;
  ever?: number;
  /** Whether it is on sale now. */
  runs?(world: World): boolean;
  /** Why this player cannot have it now. */
  refuses?(player: Player): string | undefined;
  /** What it brings besides its KNB, as "id*count,id*count"; `before` counts the purchases until now. */
  gives?(before: Purchases, player: Player): string;
  /** Pays for later offers: it brings no KNB by itself, and jade does not buy it. */
  isPrepaid?: boolean;
}

export type Products = Readonly<Record<number, Product>>;

/** KNB of a K Xu. */
export const perUnit = 100;
const jade = 960_000_403;
const knb = 5;

/**
 * Offers as the client describes them, so that price, limit and gifts stand once:
 *
 *     products: () => sold(helpOffers(), { runs: (world) => activities.runs(world, 677) }),
 */
export function sold(offers: readonly Sold[], more: Partial<Product> = {}): Products {
  return Object.fromEntries(offers.map(({ product, price, daily, once, after, award, items = '' }): [number, Product] => [product, {
    price, daily, ever: once ? 1 : undefined,
    refuses: (player) => (after && !purchases(player, after).ever ? 'Vui lòng mua theo thứ tự' : undefined),
    gives: ({ today, ever }) => [items, award && !(daily === 1 ? today : ever) ? `${knb}*${award}` : ''].filter(Boolean).join(','),
    ...more,
  }]));
}

export const purchases = (player: Player, product: number): Purchases => ({ today: today(player)[product] ?? 0, ever: ever(player)[product] ?? 0 });

const ever = (player: Player): Record<number, number> => player.memory('products', () => ({}));
const today = (player: Player): Record<number, number> => player.daily('products', () => ({}));

export function tellPurchases(player: Player): void {
  player.answer(ActionId.queryBought);
  for (const product of Object.keys(ever(player)).map(Number)) {
    const { today: now, ever: all } = purchases(player, product);
    player.answer(ActionId.queryBought, [product, now, all]);
  }
}

/** Whether a product is sold at this moment; players who are away may pay for it too. */
export const isOnSale = (world: World, id: number): boolean => allOf(world)[id]?.runs?.(world) !== false;

/** Jade for so many KNB pays for a product. What cannot be had takes none. */
export function payWithJade(player: Player, amount: number, id: number): void {
  const product = allOf(player.world)[id];
  if (!product) return player.tip('Gói này không tồn tại');
  if (product.isPrepaid) return player.tip('Gói này không thanh toán bằng Linh Ngọc');
  const isPriceRight = amount > 0 && (product.price === undefined || amount === perUnit * product.price);
  if (!isPriceRight) return player.tip('Giá của gói đã thay đổi');
  const refusal = refusalOf(player, id, product, isOnSale(player.world, id));
  if (refusal) return player.tip(refusal);
  if (player.bag.take(jade, Math.ceil(amount / perUnit))) deliver(player, amount, id, product);
  else player.tip('Không đủ Linh Ngọc');
}

/** Why money brings a player no more than its KNB. What nobody knows brings these, too. */
export function orderRefusal(player: Player, money: number, id: number, wasOnSale = isOnSale(player.world, id)): string | undefined {
  const product = allOf(player.world)[id];
  return product && ((product.price ?? 0) > money ? 'Số tiền chưa đủ cho gói này' : refusalOf(player, id, product, wasOnSale));
}

/** Money has come in, which is not given back: for what can no longer be had it brings its KNB. `wasOnSale`: when it was paid. */
export function payWithMoney(player: Player, money: number, id: number, wasOnSale = isOnSale(player.world, id)): void {
  const product = allOf(player.world)[id];
  const refusal = orderRefusal(player, money, id, wasOnSale);
  if (product && !refusal) return deliver(player, perUnit * money, id, product);
  recharge(player, perUnit * money);
  if (refusal) player.tip(`${refusal}: tiền đã đổi thành ${perUnit * money} KNB`);
}

/** KNB come in for money, or for the jade that stands for it. */
export function recharge(player: Player, amount: number): void {
  player.setAttributes({ [PlayerAttrib.ATTRIB_EMONEY]: player.attribute(PlayerAttrib.ATTRIB_EMONEY) + amount, ...paid(player, amount) });
  player.world.happens('recharged', player, amount);
}

/** What he has paid so far: by its change the client knows that there is something to ask. */
const paid = (player: Player, amount: number) => ({ [PlayerAttrib.ATTRIB_PAYAMOUNT]: player.attribute(PlayerAttrib.ATTRIB_PAYAMOUNT) + amount });

function refusalOf(player: Player, id: number, { daily = Infinity, ever: most = Infinity, refuses }: Product, runs: boolean): string | undefined {
  const before = purchases(player, id);
  if (!runs) return 'Gói này đã ngừng bán';
  return before.today >= daily || before.ever >= most ? 'Đã mua hết lượt gói này' : refuses?.(player);
}

/** The one way in which anything that was paid for comes. What finds no room comes by mail. */
function deliver(player: Player, amount: number, id: number, { isPrepaid, gives }: Product): void {
  const gifts = gives?.(purchases(player, id), player) ?? '';
  // First: what is bought once is not bought again, whatever its delivery sets off.
  for (const counts of [ever(player), today(player)]) counts[id] = (counts[id] ?? 0) + 1;
  player.changed();
  if (isPrepaid) {
    player.setAttributes(paid(player, amount));
    player.world.happens('did', player, 'prepaid', amount);
  } else recharge(player, amount);
  player.bag.award(...rewardsOf(gifts).map(({ item, num }) => [item, num] as const));
  player.world.happens('bought', player, id);
}

/** What all features sell. */
const allOf = (world: World): Products => world.shared('products', () => {
  const all: Record<number, Product> = {};
  for (const { products = {} } of world.features) {
    for (const [id, product] of Object.entries(typeof products === 'function' ? products(world) : products)) {
      const price = agreedPrice(Number(id));
      if (id in all) console.error(`product ${id} is sold by two features: the second is lost`);
      else if (product.price && price === undefined) console.error(`product ${id} is not sold: it has no place in sandbox/priceList.ts`);
      else all[Number(id)] = { ...product, price: product.price && price };
    }
  }
  return all;
});
