/*
 * Keeps a player's balance of points apart from what he gained today. Gains and spending both go
 * through `cultivate`, which then sends him the new balance with his rebirth count.
 */
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { GiftAnswer, RebirthAction } from '#modules/reincarnation/pellets';
import { levelsOf } from './levels';
import type { Player } from './Player';

const held = (player: Player) => player.memory('cultivation', () => ({ points: 0 }));
const today = (player: Player) => player.daily('cultivation', () => ({ gained: 0 }));

export const cultivationOf = (player: Player): number => held(player).points;
export const cultivatedToday = (player: Player): number => today(player).gained;

/** Cultivation comes, or is spent; the player learns of it at once. */
export function cultivate(player: Player, points: number): void {
  // Spending is a negative number and leaves the day's gain alone: from nothing, +50 and then -20
  // make 30 held, 50 gained today.
  held(player).points += points;
  if (points > 0) {
    today(player).gained += points;
    player.world.happens('enriched', player, ItemResource.XIUWEI, points);
  }
  // Must follow the sum above, since the answer reads the balance afresh.
  tellCultivation(player);
}

export function tellCultivation(player: Player): void {
  player.answer(RebirthAction.state, [cultivationOf(player), levelsOf(player.saved).rebirth]);
}

export function tellCultivatedToday(player: Player): void {
  player.answer(ActionId.sendReinGiftQuery, [GiftAnswer.today, cultivatedToday(player)]);
}
