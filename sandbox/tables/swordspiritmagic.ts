import { soulSkillId, soulSkillLevels, swordItems } from '../swords';

/** The soul's skill. */
export const rows = Object.fromEntries(Array.from({ length: soulSkillLevels }, (_, i) => [i + 1, { id: i + 1, skill: soulSkillId(i + 1), needitem: swordItems.skill, needitemnum: 5 * (i + 1) }]));
