import { maybeNum, num, table } from '#game/data/table';
import type { Gear } from '#game/items/growthSteps';
import { lineGrowth } from '#game/items/lineGrowth';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { YuanShenEquipStringTable } from './YuanShenEquipStringTable';

/** Degrees of the spirits, by 1000 x the place of the core + degree. */
export const degrees = table('yuanshen', {
  id: num,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  attrtype1: maybeNum,
  attrvalue1: maybeNum,
  attrtype2: maybeNum,
  attrvalue2: maybeNum,
  attrtype3: maybeNum,
  attrvalue3: maybeNum,
  needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum,
});

export const degreeKey = (spirit: number, degree: number): number => 1000 * spirit + degree;

/** A spirit grows with its core in its place. */
export const coreRefusal = (spirit: number, gear: Gear): string | undefined => (gear.worn(spirit) ? undefined : YuanShenEquipStringTable.needsCore);

export const spiritsFor = (gear: Gear) => ({
  ...lineGrowth(spirits, gear, { steps: degrees, key: degreeKey }),
  refusal: (spirit: number, _step: object, whose: Gear) => coreRefusal(spirit, whose),
});
