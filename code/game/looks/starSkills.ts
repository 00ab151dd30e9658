import { SystemConst } from '#game/data/SystemConst';
import type { LineSkill } from './LookLine';

/** Skills that come with stars, or with what a collection calls them: grey until then, with the one that each needs. */
export function starSkills(skills: readonly { id: number; star: number }[], own: number | undefined, unit = 'Sao'): LineSkill[] {
  return skills.map(({ id, star }) => {
    const isActive = own !== undefined && own >= star;
    const reached = Math.min(own ?? 0, star);
    const colour = isActive ? SystemConst.SYSTEM_COLOR_GREEN_STRING : SystemConst.SYSTEM_COLOR_RED_STRING;
    return { id, isActive, note: isActive ? '' : `${star} ${unit}`, needDesc: `Cần đạt ${star} ${unit} (<font color='${colour}'>${reached}/${star}</font>)` };
  });
}
