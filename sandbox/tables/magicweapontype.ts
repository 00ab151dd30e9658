/*
 * Makes one row per treasure, numbered from 1 in the order of `treasureFacts`.
 */
import type { treasures } from '#game/actors/actorTables';
import { furtherSkill, mainSkills, treasureFacts } from '../treasures';
import type { RowFor, Rows } from './Tables';

/** Magic treasures by kind. */
export const rows: Rows<RowFor<typeof treasures>> = Object.fromEntries(treasureFacts.map(([name, color, opentype, openstar], i) => {
  const id = i + 1;
  const skills = i ? [furtherSkill(id, 1), furtherSkill(id, 2)] : mainSkills.map((_skill, place) => 5002 + place);
  // `skill1` holds ids of level 1 joined by bars; for the main treasure it begins 5002001|5003001.
  return [id, { id, name, color, scale: 1, skill1: skills.map((type) => 1000 * type + 1).join('|'), opentype, openstar, rid3d: 100 + id }];
}));
