import { ownGear } from '#game/items/gearOf';
import type { Gear } from '#game/items/growthSteps';
import { ItemPosition } from '#game/items/ItemPosition';

/** The levels of the mini rare beasts' last special pieces, one on each page, add up. */
export function miniBeastLevel(gear: Gear = ownGear): number {
  return [0, 6, 12].reduce((sum, page) => sum + (gear.worn(ItemPosition.ITEMPOSITION_MINIKERUN2_SPE6 + page)?.param1 ?? 0), 0);
}
