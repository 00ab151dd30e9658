/*
 * Fills a cell with the skill of a look's veins and returns level and text, so that a caller can
 * write them elsewhere too. The level is worked out from the player's own record, the skill and
 * its growth from the look's first vein row.
 */
import { skills } from '#game/fight/skills';
import { showSkill } from '#game/looks/ui/showSkill';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { MessageUtils } from '#game/utils/MessageUtils';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { hxModule } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { veins, veinStep } from '#game/looks/divineLooks';

/** Shows the skill that a look's four veins wake together; gives back what it does now, or will do. */
export function showVeinSkill(cell: SkillIconRender, look: number): { level: number; desc: string } {
  const level = veinStep(look, hxModule.looks.own(look));
  const { showskill = 0, suitaddattr = 0 } = veins.row(10 * look + 1) ?? {};
  // The value grows evenly: at(3) formats three times the suitaddattr of at(1).
  const at = (step: number): string =>
    StringUtils.format(MessageUtils.formatString(skills.row(showskill)?.desc), percent(suitaddattr * step), '');
  // At level 0 this tells what level 1 will give, and nextDesc stays empty so that it isn't told
  // twice.
  const currDesc = level ? at(level) : `${HXTabString.onceActive}: ${at(1)}`;
  const nextDesc = level ? at(level + 1) : '';
  showSkill(cell, showskill, level > 0, { skillLev: level, currDesc, nextDesc, showNeedDesc: false });
  return { level, desc: nextDesc ? `${currDesc}<br/><font color='#a4a4a4'>Lv.${level + 1}: ${nextDesc}</font>` : currDesc };
}
