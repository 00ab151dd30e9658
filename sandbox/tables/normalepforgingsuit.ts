import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { Rows } from './Tables';

/** Rewards for twelve places blessed alike, one for each grade of five levels. */
export const rows: Rows = Object.fromEntries(Array.from({ length: 8 }, (_, i) => {
  const id = i + 1;
  return [id, { id, needlev: 5 * i + 100 * (5 * i + 5), neednum: 60, attrtype1: A.PROPERTY_ATK, neednum1: 400 * id, attrtype2: A.PROPERTY_PHYDEF, neednum2: 200 * id, attrtype3: A.PROPERTY_LIFE, neednum3: 4000 * id }];
}));
