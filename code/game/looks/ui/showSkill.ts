import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import type { SkillRow } from '#game/data/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { CommonTips } from '#game/ui/tips/CommonTips';

/** Shows a skill in a cell, grey until it works; who rests on it reads what it does, and what it waits for. */
export function showSkill(cell: SkillIconRender, id: number, isActive: boolean, ...lines: string[]): SkillRow | undefined {
  const row = SkillUtils.getSkillById(id);
  cell.visible = row !== undefined;
  cell.dataSource = Object.assign(cell.dataSource ?? new RenderData(), { id });
  cell.gray = !isActive;
  cell.refresh();
  Common.tipsManager.register(cell, CommonTips, [`<font color='#fc9010'>${row?.name ?? ''}</font>`, ...(lines.length ? lines : [row?.desc ?? ''])].join('<br/>'));
  return row;
}
