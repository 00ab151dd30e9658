/*
 * Answers one act of the equip-forge command, which opens a place for a spirit in the player's
 * saved growth. The handler asks for refusals first, then for an item he must merely own, then
 * takes the price, and only then writes the zeroed place and echoes the position to the client.
 */
import { activateRefusal, wraithPlaces } from '#game/items/lines/isRingWraithsEquip';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import type { Feature } from '../server/Feature';
import { gearOf, growthOf } from '../server/growth';
import { asks } from '../server/requests';
import { askedBy } from '../server/tablePrices';

/** The places of the ring's spirits are activated before anything is worn there. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [position] }) => {
      if (act !== Act.EquipForgeAction_ActivateWraithsEquip) return;
      const refusal = activateRefusal(position, gearOf(player.saved, player.world));
      if (refusal) return player.tip(refusal);
      const row = wraithPlaces.row(position);
      const [has] = askedBy(row, 'needhaveitem*needhavenum');
      // This item is counted, not taken. A row that asks for none leaves has undefined, and the
      // check is skipped.
      if (has && player.bag.count(has.item) < has.num) return player.tip('Trong Ba Lô chưa có Giới Linh cần thiết');
      // Payment is the last thing that can stop the request, so nobody pays for a place he is then
      // refused.
      if (!player.bag.pay(askedBy(row, 'needexpenditem*needexpendnum'))) return;
      growthOf(player.saved).places[position] = { param1: 0, param2: 0 };
      player.changed();
      player.send(Commands.MSG_EQUIPFORGE, forgeAction, forgeAction.make({ act, data0: position }));
    }),
  },
};
