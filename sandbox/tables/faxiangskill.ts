import { PropertyEnum } from '#game/data/PropertyEnum';
import { beastItems, firstBeastSkills, godBeasts, skillTop, skillWorth } from '../beasts';

const all = godBeasts.flatMap((_beast, i): { id: number }[] => (i
  // Every second level asks for items, the others for the beast's own level.
  ? Array.from({ length: skillTop }, (_, n) => ({
    id: 1000 * (i + 1) + 100 + n + 1, ...(n % 2 ? { type: 2, cond1: beastItems.skill, cond2: 3 * n } : { type: 1, cond1: 10 * (n + 1) }), effecttype: 2, param1: PropertyEnum.PROPERTY_ATK, param2: skillWorth(i + 1, n + 1),
  }))
  : firstBeastSkills.map((_skill, n) => ({ id: 1000 + 100 * (n + 1) + 1, type: 2, cond1: beastItems.skill, cond2: n + 1 }))));

/** What skills of god beasts cost and add. */
export const rows = Object.fromEntries(all.map((row) => [row.id, row]));
