import type { BeastRow } from '#modules/godanimal/beasts';
import { firstBeastSkills, godBeasts, ownSkill, topDegree } from '../beasts';
import type { Rows } from './Tables';

/** Of the many that each of them could be, these have the colours of their names. */
const models = [1, 51, 24, 50, 49, 6, 21, 30, 9];

/** God beasts. */
export const rows: Rows<BeastRow> = Object.fromEntries(godBeasts.map(([name, type], i) => [i + 1, {
  id: i + 1, name, type, rid3d: models[i], maxlev: topDegree, skill1: i ? String(ownSkill(i + 1)) : firstBeastSkills.map(({ id }) => id).join('|'),
}]));
