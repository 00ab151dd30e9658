import type { BeastRow } from '#modules/godanimal/beasts';
import { firstBeastSkills, godBeasts, ownSkill, topDegree } from '../beasts';
import type { Rows } from './Tables';

/** God beasts. */
export const rows: Rows<BeastRow> = Object.fromEntries(godBeasts.map(([name, type], i) => [i + 1, {
  id: i + 1, name, type, rid3d: i + 1, maxlev: topDegree, skill1: i ? String(ownSkill(i + 1)) : firstBeastSkills.map(({ id }) => id).join('|'),
}]));
