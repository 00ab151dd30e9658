import { STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

const type = 5350;
const highest = 10;
/** The stars that a level of the skill asks for: one rebirth, three, six, ten ... */
export const opensAt = (level: number): number => (STARS * level * (level + 1)) / 2;
export const skillIds = Array.from({ length: highest }, (_, i) => 1000 * type + i + 1);

/** The skill that rebirths open. */
export const rows = Object.fromEntries(skillIds.map((id, i) => {
  const rises = 5 * (i + 1);
  return [id, { id, type, rid: type, level: i + 1, maxlev: highest, name: 'Luân Hồi Ấn', opentype: opensAt(i + 1), desc: `Mỗi trận một lần, gục xuống rồi lại đứng lên với ${rises}% HP.`, passive: { rises } }];
})) as unknown as Rows<SkillRow>;
