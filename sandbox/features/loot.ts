import { ItemPosition } from '#game/items/ItemPosition';
import { ActionId } from '#game/net/ActionId';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { gearType, rankFor } from '../tables/itemtype.gear';

/** What monsters leave behind, and who may pick it up. */
export const feature: Feature = {
  actions: {
    [ActionId.pickupMap]: (player, [id]) => {
      const { room, bag, world } = player;
      const drop = room?.drops.get(id);
      if (!drop || (drop.owner !== player.id && world.nowMs < drop.freeAtMs)) return;
      room?.take(drop);
      bag.give(drop.type, drop.amount);
    },
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    const isBoss = victim.table.sort === 3;
    if (!isBoss && Math.random() > 0.4) return;
    const place = ItemPosition.ITEMPOSITION_WRISTBANDS + Math.floor(Math.random() * 12);
    victim.room?.drop(victim, gearType(place, rankFor(victim.level) + (isBoss ? 1 : 0)), 1, killer.id);
  },
};
