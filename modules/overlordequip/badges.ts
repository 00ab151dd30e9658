import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { lineGrowth, pillWorth } from '#game/items/lineGrowth';

/** Gold badges raise what the worn pieces give, but none of their sets and stars. */
export const badgesFor = (gear: Gear) => lineGrowth([{ id: 1, name: 'Kim Huy', type: 5, places: equipLines.isOverlordEquip, pill: ItemConst.BAWANGBADGE, worth: pillWorth.badge }], gear);
