import { ItemPosition } from '#game/items/ItemPosition';
import { ActionId } from '#game/net/ActionId';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { packIsFull } from '../server/refusals';
import { gearType, rankFor } from '../tables/itemtype.gear';

const giftOfChoice = 970_011_901;
const expPills = 960_000_010;

/** What monsters leave behind, and who may pick it up. */
export const feature: Feature = {
  actions: {
    [ActionId.pickupMap]: (player, [id]) => {
      const { room, bag, world } = player;
      const drop = room?.drops.get(id);
      if (!drop || !room?.onlookers(drop).includes(player)) return;
      if (drop.owner !== player.id && world.nowMs < drop.freeAtMs) player.tip('Vật phẩm này thuộc về người khác');
      else if (!bag.give(drop.type, drop.amount)) player.tip(packIsFull);
      else room.take(drop);
    },
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    const isBoss = victim.table.sort === 3;
    const lay = (type: number) => victim.room?.drop(victim, type, 1, killer.id);
    const place = ItemPosition.ITEMPOSITION_WRISTBANDS + Math.floor(Math.random() * 12);
    if (isBoss || Math.random() < 0.4) lay(gearType(place, rankFor(victim.level) + (isBoss ? 1 : 0)));
    if (isBoss) lay(giftOfChoice);
    if (isBoss || Math.random() < 0.1) lay(expPills);
  },

  cheats: {
    drop: { about: 'mã vật phẩm, số lượng, chủ (0: ai cũng nhặt được, 1: của mình, khác: của người khác)', run: (player, [type, amount = 1, owner = 1]) => void player.room?.drop({ column: player.column + 3, row: player.row }, type, amount, owner === 1 ? player.id : owner) },
  },
};
