/*
 * Lets a player pay to awaken a step of a bodhi place he wears, and lets bosses drop what an
 * awakening needs. The steps done are kept as bits of param1 in the player's growth. Whatever can
 * refuse is asked before the bag pays; only then is the bit written, the player marked as changed
 * and the client answered.
 */
import { putiAwakenings } from '#game/items/activationTables';
import { awakeningsDone } from '#game/items/lines/isPutiEquip';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { BodhiawakeStringTable } from '#modules/bodhiawake/BodhiawakeStringTable';
import { chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { growthOf } from '../server/growth';
import { asks } from '../server/requests';
import { askedBy } from '../server/tablePrices';

/** Awakenings of bodhi places. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [position, step] }) => {
      if (act !== Act.EquipForgeAction_BodhiEquipAwaken) return;
      // Place and step share one row id: place 3, step 2 is row 302. Without the range test, step
      // 101 of place 2 would reach row 301, which belongs to place 3.
      const row = step >= 1 && step <= 6 ? putiAwakenings.row(100 * position + step) : undefined;
      if (!row) return;
      const { places } = growthOf(player.saved);
      const { param1, param2 } = places[position] ?? { param1: 0, param2: 0 };
      if (!player.bag.worn(position)) return player.tip(BodhiawakeStringTable.notWorn);
      if (awakeningsDone(param1).includes(step)) return player.tip(BodhiawakeStringTable.awakened);
      if (!player.bag.pay(askedBy(row))) return;
      // Step 3 adds bit 2, so a param1 of 1 becomes 5; earlier steps and param2 carry over.
      places[position] = { param1: param1 | (1 << (step - 1)), param2 };
      player.changed();
      player.send(Commands.MSG_EQUIPFORGE, forgeAction, forgeAction.make({ act, data0: position, data1: step }));
    }),
  },

  spoilsOf: 'PUTIEQUIP',
  fell(_monster, lay, isBoss) {
    const row = isBoss && chance(0.5) ? oneOf([...putiAwakenings.rows()]) : undefined;
    if (row?.needitem) lay(row.needitem);
  },
};
