import { gainsOf } from '#game/data/gains';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { lineGrowth, pillWorth } from '#game/items/lineGrowth';
import { between } from '#game/items/places';

const places = between(equipLines.isOverlordEquip);
/** A hundredth of what the worn pieces give. */
const SHARE = 0.01;

/** Gold badges raise all that the worn pieces give but Bá Thể, and none of their sets and stars. */
export const badgesFor = (gear: Gear) =>
  lineGrowth([{ id: 1, name: 'Kim Huy', type: 5, pill: ItemConst.BAWANGBADGE, worth: { ...pillWorth.badge, share: 0 } }], gear, {
    also: (_, { eaten }) =>
      places
        .flatMap((position) => gainsOf(gear.worn(position)))
        .filter(([type, value]) => type !== PropertyEnum.ROLE_PROPERTY_BATI && value > 0)
        .map(([type, value]) => [type, value * eaten * SHARE]),
  });
