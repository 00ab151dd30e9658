import { Common } from '#game/Common';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { SkillTipsInfoItemUI } from '#layouts/skill/SkillTipsInfoItemUI';
import { suitPower } from './suitPower';

export interface SkillParagraph {
  title: string;
  desc?: string;
  /** Whose combat power is told, where it has one. */
  skillId?: number;
  itemResource?: number;
}

/** Skills of primitive gear sets: what they are worth is told with them. */
const SUIT = 4010;

/** One paragraph of a skill's tip. */
export class SkillTipsInfoItem extends SkillTipsInfoItemUI<SkillParagraph> {
  private resource = 0;

  constructor() {
    super();
    this.__btn.on('click', this, () => Logics.consumerGuideLogic.openItemResourceGuide(this.resource));
  }

  /** Shows it, and takes the height that it needs. */
  show({ title, desc = '', skillId = 0, itemResource = 0 }: SkillParagraph): void {
    const { __title, __divDesc, __btn, __fontFight, __img1 } = this;
    this.resource = itemResource;
    __title.text = title;
    __divDesc.innerHTML = desc.replaceAll('\n', '');
    const bottom = __divDesc.y + (desc ? __divDesc.contextHeight : 0);
    const power = SkillUtils.getSkillType(skillId) === SUIT && !Common.dlgMgr.getDialogByName('rank', 'RankDialog')?.isPopup ? suitPower(skillId % 10) : 0;
    __fontFight.visible = __img1.visible = power > 0;
    __fontFight.value = power;
    __fontFight.y = bottom;
    __img1.y = bottom + 1;
    __btn.visible = itemResource > 0;
    __btn.y = bottom - __btn.height + 3;
    this.height = power ? bottom + 35 : bottom + 10;
  }
}
