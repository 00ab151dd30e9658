/*
 * Draws a skill of a look as active or still locked. It compares the star of the look with the
 * star that the skill needs, and from that one answer come the colour, the cover and the text.
 */
import { SystemConst } from '#game/data/SystemConst';
import { skills } from '#game/fight/skills';
import { showSkill } from '#game/looks/ui/showSkill';
import { StringUtils } from '#game/utils/StringUtils';
import { HxSkillRenderUI } from '#layouts/hxui/HxSkillRenderUI';
import { HXTabString } from '../HXStringTable';

/** A skill of a look, and the star that the look has; -1 for none. */
interface LookSkill {
  id: number;
  star: number;
}

export class HxSkillRender extends HxSkillRenderUI<LookSkill> {
  override draw(): void {
    super.draw();
    const { id, star } = this.dataSource;
    const { needlevel = 0 } = skills.row(id) ?? {};
    // A skill that names no star needs 0, which a look at star 0 meets; the -1 of a look that is
    // not owned does not.
    const isActive = star >= needlevel;
    const colour = isActive ? SystemConst.SYSTEM_COLOR_GREEN_STRING : SystemConst.SYSTEM_COLOR_RED_STRING;
    showSkill(this.__skill, id, isActive, { needDesc: StringUtils.format(HXTabString.needStar, colour, needlevel), nextDesc: HXTabString.noNext });
    this.__img.visible = !isActive;
    this.__skilltxt.text = isActive ? '' : StringUtils.format(HXTabString.star, needlevel);
  }
}
