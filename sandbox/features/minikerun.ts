/*
 * Handles pills that are eaten for growth and pieces of gear that arrive after a delay. The forge
 * command sends one act to the pill list and another to the timed gear. Eaten pills and worn
 * pieces meet in suppression, from which passive works out the guards of the player. Bosses of
 * this feature's spoils leave one pill chosen at random.
 */
import { equipLines } from '#game/items/equipLines';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeRequest } from '#game/net/ItemRecords';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { growingType } from '../gearLines';
import { oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { eatenOf, linePills, wornBy } from '../server/growth';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { timedGear } from '../server/timedGear';

const act = Act.EquipForgeAction_QueryMiniAnimalEquipPill;
/**
 * One call supplies both halves, the answer to the query and the effects of using the pills, so
 * they share the same list.
 */
const { tell, uses } = linePills(act, miniBeastPills);
const timed = timedGear('littlebeastfalls', Act.EquipForgeAction_TimedMiniKerunEquip, (position) => growingType(position, 'isMiniKerunEquip', 1));
const FALL_MS = 60_000;
const special = equipLines.isMiniKerunEquip.pages.first;
/** So many levels of suppression take a hundredth of each blow. */
const LEVELS = 5;

/** How far his little beasts suppress: by the last piece of each page, and by the rarest pill. */
function suppression({ saved, world }: Player): number {
  const worn = wornBy(saved, world);
  // Starts from the third entry of the eaten pills and adds param1 of three positions, six apart;
  // an empty one adds 0. With 5 eaten and pieces of 4 and 3, the sum is 12.
  return [0, 6, 12].reduce((sum, page) => sum + (worn.get(P.ITEMPOSITION_MINIKERUN2_SPE6 + page)?.param1 ?? 0), eatenOf(saved, miniBeastPills)[2]);
}

/** Pills of the little beasts, and pieces that come to them at their time. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, asked) => {
      // Other acts of the same command pass by without an answer from here.
      if (asked.act === act) tell(player);
      else if (asked.act === Act.EquipForgeAction_TimedMiniKerunEquip) timed.tell(player);
    }),
  },
  uses,
  // Rounded down, so a sum of 12 gives 2 guards, and the next one comes at 15.
  passive: (player) => ({ guards: Math.floor(suppression(player) / LEVELS) }),

  spoilsOf: 'MINIKERUN',
  fell(_monster, lay, isBoss) {
    if (isBoss) lay(oneOf(miniBeastPills), 1);
  },

  cheats: {
    littlebeastfall: {
      about: 'trang bị Tiểu Dị Thú đặc biệt thứ n (1-6) đến sau 60 giây',
      // Counting starts at 1, so n = 1 begins the first special piece itself; numbers outside 1 to
      // 6 do nothing.
      run: (player, [n = 1]) => { if (n >= 1 && n <= 6) timed.begin(player, special + n - 1, FALL_MS); },
    },
    littlebeastpills: {
      about: 'số Tiểu Dị Thú Đan mỗi loại',
      run: ({ bag }, [amount = 10]) => bag.award(...miniBeastPills.map((pill): [number, number] => [pill, amount])),
    },
  },
};
