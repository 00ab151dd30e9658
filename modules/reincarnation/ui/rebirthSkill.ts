import { skills } from '#game/fight/skills';
import { showSkill } from '#game/looks/ui/showSkill';
import { rebirths, STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { StringUtils } from '#game/utils/StringUtils';
import { ReincarnationStringTable } from '../ReincarnationStringTable';

/** Stands in the cell, grey, until the first one works. */
const FIRST = 5_350_001;
const [REACHED, MISSING] = ['#6bff1b', '#FF0000'];

/** Shows the skill that comes with so many stars. What it gives back tells what its next level asks for; nothing at the last one. */
export function showRebirthSkill(cell: SkillIconRender, star: number): string {
  const active = rebirths.row(star)?.skillid ?? 0;
  const id = active || FIRST;
  const [skill, next] = [skills.row(id), skills.row(id + 1)];
  const stars = (active ? next : skill)?.opentype ?? 0;
  const needDesc = next
    ? StringUtils.format(ReincarnationStringTable.rebirthNeeds, Math.floor(stars / STARS), star, stars, star >= stars ? REACHED : MISSING)
    : '';
  showSkill(cell, id, active > 0, {
    skillLev: skill?.level,
    hideLevelTxt: false,
    showNeedDesc: !active || next !== undefined,
    levInfo: active ? `${skill?.level}/${skill?.maxlev}` : '',
    needDesc,
  });
  return needDesc;
}
