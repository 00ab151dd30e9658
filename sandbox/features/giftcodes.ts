/*
 * Redeems the gift code whose key stands in the requested row of mixkey, and shows the player the
 * resulting text; an id without a key is ignored.
 */
import { ActionId } from '#game/net/ActionId';
import type { Feature } from '../server/Feature';
import { redeem } from '../server/giftCodes';

/** Gift codes of the game itself. */
export const feature: Feature = {
  functions: { ACTIVECODE: { name: 'Đổi Giftcode' } },

  actions: {
    [ActionId.useCDKey]: (player, [id]) => {
      const code = player.world.rows<{ key: string }>('mixkey')[id]?.key;
      if (code) player.tip(redeem(player, code).error);
    },
  },
};
