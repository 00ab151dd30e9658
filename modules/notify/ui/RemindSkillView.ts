/*
 * Shows the skill that mainID names and waits for a press or for the end of its count. A press
 * accepts with the reminder's default answer, while the count hands over a callback of its own.
 */
import { assign } from '#engine/assign';
import { skills } from '#game/fight/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import type { RemindData } from '#game/remind/RemindData';
import { RenderData } from '#game/ui/RenderData';
import { SkillTips } from '#game/ui/tips/skill/SkillTips';
import { RemindSkillViewUI } from '#layouts/notify/RemindSkillViewUI';
import { accept, refuse } from './answers';
import { tellAct } from './countDown';

const STAYS_S = 15;

/** A skill can be learned. Pressed anywhere but on its cross it leads on; left alone it may do so by itself. */
export class RemindSkillView extends RemindSkillViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    const id = this.data?.mainID ?? 0;
    const row = skills.row(id);
    this.__imgTitle.skin = 'remind/img_tcbt_kxxjn.png';
    this.__lblName.text = row?.name ?? '';
    // If a skill of the same type is learned already, its oskill is drawn; the name above still
    // comes from the row.
    const skill = Logics.skillLogic.skillsLearned[SkillUtils.getSkillType(id)]?.oskill ?? row;
    this.__skill.dataSource = assign(new RenderData(), { data: { skill, isActive: true, tips: SkillTips, notClick: true } });
    this.__skill.refresh();
    this.onClick(this, ({ target }) => (this.__close.contains(target) ? refuse(this) : accept(this)));
    // At zero tellAct acts only when isNeedAutoCallBack is true; callbackT then goes before
    // callback.
    this.countSeen(STAYS_S, (left) => tellAct(this, left, () => accept(this, this.data.callbackT ?? this.data.callback)));
  }
}
