/*
 * Fills a bottle by kills and empties it for experience, a limited number of times a day. `killed`
 * counts up to `FULL` and then stops, so further kills are lost until the bottle is opened. The
 * kills stay from day to day; the claims are counted by the day.
 */
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { CARDS, Claim, FULL } from '#modules/expvase/bottle';
import { knbPrices, timesADay } from '../priceList';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import type { LevelRow } from '../tables/levupexp';
import { hasCard } from './account';

const bottle = (player: Player) => player.memory('expvase', () => ({ kills: 0 }));
const today = (player: Player) => player.daily('expvase', () => ({ claims: 0 }));
/**
 * Each card he holds adds its own times to the base: with 3 to begin with, a card worth 2 makes 5.
 */
const timesOf = (player: Player): number => CARDS.reduce<number>((sum, [card, times]) => sum + (hasCard(player, card) ? times : 0), timesADay.bottleOpened);

/** Ten kills fill a bottle with experience. */
export const feature: Feature = {
  functions: {
    PRAY: { name: 'Cầu Nguyện', place: 'gifts', level: 5, icon: ['round-potion', 'violet'] },
    EXPVASE: { name: 'Bình EXP', level: 5, icon: ['round-potion', 'violet'] },
  },
  daily: { EXPVASE: { desc: 'Mở Bình EXP đã đầy', exp: 20, times: 3, done: (player) => today(player).claims } },

  killed(killer, victim) {
    if (!(killer instanceof Player && victim instanceof Monster) || bottle(killer).kills >= FULL) return;
    bottle(killer).kills += 1;
    killer.changed();
  },

  actions: {
    [ActionId.toQueryExpBottle]: tell,
    [ActionId.toAwardExp]: (player, [, kind]) => {
      const day = today(player);
      const refusal = day.claims >= timesOf(player) ? 'Hôm nay đã hết lượt mở Bình' : bottle(player).kills < FULL ? 'Bình chưa đầy' : undefined;
      if (refusal) return player.tip(refusal);
      // The price is taken last, when nothing else can refuse him, so he does not pay for a bottle
      // that stays shut.
      if (kind === Claim.double && !player.bag.take(ItemResource.SPECIAL_EMONEY, knbPrices.expDoubled)) return player.tip('Không đủ KNB');
      day.claims += 1;
      bottle(player).kills = 0;
      player.changed();
      // The level's row sets the amount, and a row without `standardexp` brings 0.
      player.gainExp((player.world.rows<LevelRow>('levupexp')[player.level].standardexp ?? 0) * (kind === Claim.double ? 2 : 1));
    },
  },
};

function tell(player: Player): void {
  // The times left are held at 0, as the limit can fall below the day's claims if a card runs out.
  player.answer(ActionId.toQueryExpBottle, [1, Math.max(0, timesOf(player) - today(player).claims), bottle(player).kills, timesOf(player)]);
}
