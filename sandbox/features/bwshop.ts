/*
 * Sells goods for points beside the treasure hunt, and one pack a day for real payment. Each draw
 * of the hunt earns points, and the hunt's pool level decides what they buy. The day's pack is
 * tied to the treasures activity, whose first reward row serves as the mark that it was bought.
 */
import { HuntContent } from '#game/activity/hunts';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { dayPrizes, goodsAt, OverlordContent, pointsItem, soldOn } from '#modules/bwshop/contents';
import { activityOf, indexOf } from '#game/activity/activityTables';
import { activities, type ActivityRow, servedBy } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { Product } from '../server/purchases';
import type { World } from '../server/World';
import { overlordPoint } from '../tables/itemtype.recharging';

const [hunt, treasures, days] = [297, 300, 301];

/** What the level of the player's hunt sells. */
function goodsFor(player: Player, row: ActivityRow) {
  // The pool level is asked from the code that serves the hunt, with the player's own count; where
  // it tells none, level 1 applies.
  const { poollev = 1 } = (servedBy(player.world, HuntContent.overlord).tells?.(player, activities.counted(player, hunt), hunt) ?? {}) as { poollev?: number };
  return goodsAt(poollev, indexOf(row.id));
}
const rowOf = (world: World): ActivityRow => activities.rewards(world, treasures)[0];

/** The shops beside the overlord's hunt. */
export const feature: Feature = {
  icons: { [`item/${overlordPoint}`]: ['imperial-crown', 'red'] },

  drew(player, count, fun) {
    // Draws of other hunts bring nothing; ten draws of this one bring ten points.
    if (fun === GameFunNumber.BWTREASURE) player.bag.award([overlordPoint, count]);
  },

  activities: {
    [OverlordContent.points]: {
      price: (player, row, count) => [[pointsItem(activityOf(row.id)), count * (goodsFor(player, row)?.points ?? 0)]],
      gives: (player, row) => goodsFor(player, row)?.items ?? [],
      // Without goods the price falls to 0 and the list of items is empty, so the refusal is what
      // stops an empty purchase.
      refuses: (player, row) => (goodsFor(player, row) ? undefined : 'Cấp kho này chưa bày hàng'),
    },
  },

  // What was sold yesterday is not sold today, whatever still stands on a screen.
  products: () => Object.fromEntries(dayPrizes.rows().map(({ prize, itemgiftid3, item3 }): [number, Product] => [itemgiftid3, {
    price: prize, gives: () => item3, runs: (world) => activities.runs(world, treasures) && soldOn(activities.day(world, days))?.itemgiftid3 === itemgiftid3,
    // All packs share this one mark, so buying any of them closes the others as well.
    refuses: (player) => (activities.timesTaken(player, rowOf(player.world)) ? 'Hôm nay đã mua gói này' : undefined),
  }])),
  bought(player, product) {
    // Purchases of other products pass through here too and must not set the mark.
    if (!dayPrizes.rows().some(({ itemgiftid3 }) => itemgiftid3 === product)) return;
    activities.take(player, rowOf(player.world));
    activities.tell(player, treasures);
  },
};
