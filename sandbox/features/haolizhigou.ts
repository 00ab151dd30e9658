/*
 * Offers one gift for direct purchase on a single server day and keeps the clients informed of it.
 * `tell` sends the end of the sale and his purchases at login, at midnight, when the sale begins
 * and after he has bought. Shop and message both ask `runs`, so what is shown as on sale is what
 * can be bought.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ActionId } from '#game/net/ActionId';
import { VipCardType } from '#game/player/VipCardType';
import type { Feature } from '../server/Feature';
import { flashSales } from '../server/flashSales';
import type { Player } from '../server/Player';
import { purchases } from '../server/purchases';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import { gifts } from '../server/yields';

const { XUNDAIPRICE: price, XUNDAIZHIGOUID: product } = VipCardType;
/** The server's day on which it is sold. */
const day = 7;
/**
 * The same day stands for first and last.
 */
const windowOf = (world: World) => flashSales.window(world, GameFunNumber.HAOLIZHIGOU, [day, day]);
const runs = (world: World): boolean => flashSales.isOn(world, windowOf(world));

/** Until when it is sold, and whether he has it. */
function tell(player: Player): void {
  // An end of 0 tells the client that nothing is on sale now.
  const { world } = player;
  player.answer(ActionId.monthAndSeasonCard, [3, runs(world) ? longDate(windowOf(world).to) : 0, purchases(player, product).ever]);
}

/** The direct-buy gift: one for each player. */
export const feature: Feature = {
  functions: { HAOLIZHIGOU: { name: 'Quà Hời Giới Hạn', place: 'offers', level: 10, icon: ['present', 'gold'] } },
  products: { [product]: { price, ever: 1, runs, gives: () => gifts.seventhDay } },
  actions: { [ActionId.loginOK]: tell },
  midnight: ({ players }) => players.forEach(tell),
  begun(world, fun) {
    if (fun === GameFunNumber.HAOLIZHIGOU) world.players.forEach(tell);
  },
  // Hears of other products too, hence the check.
  bought(player, bought) {
    if (bought !== product) return;
    tell(player);
    player.answer(ActionId.toSendVipCardActions, [1]);
  },
};
