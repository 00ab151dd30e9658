/*
 * Joins the shared line growth to the spirits' degree table, for whichever gear is given, and lets
 * a spirit grow only while its core is worn.
 */
import type { Gear } from '#game/items/growthSteps';
import { lineGrowth } from '#game/items/lineGrowth';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { spiritDegrees } from '#game/looks/spirits';
import { YuanShenEquipStringTable } from './YuanShenEquipStringTable';

/**
 * Spirit 9 at degree 12 has the key 9012, so degrees must stay below 1000.
 */
export const degreeKey = (spirit: number, degree: number): number => 1000 * spirit + degree;

/** A spirit grows with its core in its place. */
export const coreRefusal = (spirit: number, gear: Gear): string | undefined => (gear.worn(spirit) ? undefined : YuanShenEquipStringTable.needsCore);

export const spiritsFor = (gear: Gear) => ({
  ...lineGrowth(spirits, gear, { steps: spiritDegrees, key: degreeKey }),
  // Standing after the spread, this replaces any refusal that the line growth brings.
  refusal: (spirit: number, _step: object, whose: Gear) => coreRefusal(spirit, whose),
});
