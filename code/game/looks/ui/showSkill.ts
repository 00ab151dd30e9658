import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import type { SkillRow } from '#game/fight/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { RenderData } from '#game/ui/RenderData';
import type { SkillCellData, SkillIconRender } from '#game/ui/SkillIconRender';
import { SkillTips } from '#game/ui/tips/skill/SkillTips';
import type { SkillTipsData } from '#game/ui/tips/skill/SkillTipsItem';

/** Shows a skill that comes with something else in a cell, grey until it works or can be learned; `more` says what its tip tells besides. */
export function showSkill(cell: SkillIconRender, id: number, isActive: boolean, more: Partial<SkillTipsData & SkillCellData> = {}): SkillRow | undefined {
  const skill = SkillUtils.getSkillById(id);
  cell.visible = skill !== undefined;
  const data = {
    skill,
    isActive,
    tips: SkillTips,
    skillLev: SkillUtils.getSkillLevel(id) || 1,
    hideLevelTxt: !isActive,
    isShowFrame: skill?.skillborder === 1,
    ...more,
  };
  cell.dataSource = assign(cell.dataSource ?? new RenderData(), { id, isDisable: !isActive && !more.isShowWarning, data });
  cell.refresh();
  // A tip that a press has opened tells of the new level.
  Common.tipsManager.update(cell, 'dataSource');
  return skill;
}
