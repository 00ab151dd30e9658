/*
 * Sells investments that are activities themselves: a row's condition1 is the product number and
 * its param1 the price. A purchase is refused while an earlier round still has gifts to take; once
 * bought, the deeds are reset for a new round and the client is told.
 */
import { assign } from '#engine/assign';
import { activityOf } from '#game/activity/activityTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { activities, type ActivityRow } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { Product } from '../server/purchases';
import type { World } from '../server/World';

/**
 * Number turns empty text into 0, so rows lacking a product number or a price are not for sale.
 */
const soldIn = (world: World): ActivityRow[] =>
  activities.all(world).filter(({ fun, condition1, param1 }) => fun === GameFunNumber.CZTZACTIVITY && Number(condition1) && Number(param1));

/** Whether all that an investment brings was taken: then one can invest again. */
function isOver(player: Player, activity: number): boolean {
  return activities.rewards(player.world, activity).every((row) => activities.timesTaken(player, row));
}

/** Investments: paid once, they bring something on seven days. */
export const feature: Feature = {
  functions: { CZTZACTIVITY: { name: 'Đầu Tư', place: 'offers', level: 15, icon: ['minerals', 'gold'] } },
  products: (world) => Object.fromEntries(soldIn(world).map(({ id, param1, condition1 }): [number, Product] => [Number(condition1), {
    price: Number(param1), runs: () => activities.runs(world, activityOf(id)),
    // Without begun there was no purchase yet, and the first one passes whatever isOver says.
    refuses: (player) => (activities.counted(player, activityOf(id)).begun && !isOver(player, activityOf(id)) ? 'Đầu tư này còn quà chưa nhận' : undefined),
  }])),
  bought(player, product) {
    const main = soldIn(player.world).find(({ condition1 }) => Number(condition1) === product);
    if (!main) return;
    const deeds = activities.counted(player, activityOf(main.id));
    // Emptying taken opens the new round's gifts, while myvalue carries on over the rounds: a
    // second purchase takes it from 1 to 2.
    assign(deeds, { begun: player.world.today, taken: {}, myvalue: deeds.myvalue + 1 });
    player.changed();
    activities.tell(player, activityOf(main.id));
  },
};
