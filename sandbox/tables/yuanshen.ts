/*
 * Builds fifty degrees for each spirit, with attributes, percentages and material cost all in
 * proportion to the degree. `degreeKey` makes both the row's key and its `id`, so the two agree.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemResource } from '#game/items/ItemResource';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import type { spiritDegrees } from '#game/looks/spirits';
import { degreeKey } from '#modules/yuanshenequip/spirits';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const HIGHEST = 50;
/** Each tenth degree asks for money besides. */
const STEP = 10;

/** Degrees of the primordial spirits: 1000 x place of the core + degree. */
export const rows: Rows<RowFor<typeof spiritDegrees>> = Object.fromEntries(spirits.flatMap(({ id: spirit }) => Array.from({ length: HIGHEST }, (_, i) => {
  const degree = i + 1;
  const id = degreeKey(spirit, degree);
  // Degree 20 gives atk 12000 and 400 of each percentage, for 20 materials and 10 x 20 = 200 of
  // the money; degree 21 takes materials alone.
  return [id, {
    id, atk: 600 * degree, def: 600 * degree, life: 6000 * degree,
    attrtype1: A.PROPERTY_ATK_PER, attrvalue1: 20 * degree, attrtype2: A.PROPERTY_PHYDEF_PER, attrvalue2: 20 * degree, attrtype3: A.PROPERTY_LIFE_PER, attrvalue3: 20 * degree,
    needitem1: materialOf('isYuanShenEquip', 1), neednum1: degree, ...(degree % STEP === 0 && { needitem2: ItemResource.SPECIAL_TONGBAO, neednum2: STEP * degree }),
  }];
})));
