import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { HOVER_ONLY, LateTip, type TipClass } from '#game/managers/TipsManager';
import { RenderData } from '#game/ui/RenderData';
import type { TipTarget } from '#game/ui/TipsBase';
import { MainSkillRenderUI } from '#layouts/mainscreen/MainSkillRenderUI';
import { SkillSweep } from './SkillSweep';

/** What a skill does: its script comes when the pointer first rests on a key. */
const skillTips = new LateTip(() => new Promise((come, fail) => {
  Common.moduleMgr.getScreen('skill', 'SkillTips', (tips) => (tips ? come(tips as TipClass) : fail(new Error('no SkillTips'))));
}));

/** The socket of a skill key; the record's `id` is the skill's, `param2` the key's name. */
export class MainSkillRender extends MainSkillRenderUI {
  private readonly skill = new RenderData();
  private readonly sweep = this.addChildAt(new SkillSweep(), 1);

  constructor() {
    super();
    this.sweep.size(this.width, this.height);
    this.__skill.dataSource = this.skill;
    this.on(Events.click, this, () => this.skill.id && Logics.battleLogic.playSkill(this.skill.id));
    // Its tip leaves the other keys free.
    assign<TipTarget>(this.__skill, { inRow: true });
    Common.tipsManager.register(this.__skill, skillTips, 'dataSource', HOVER_ONLY);
  }

  override draw(): void {
    super.draw();
    const { id = 0, param2 } = this.dataSource;
    this.skill.id = id;
    this.skill.data = { skill: SkillUtils.getSkillById(id), isActive: true };
    this.__skill.refresh();
    // A key without a skill steps back.
    this.__skill.alpha = this.__lblKey.alpha = id ? 1 : 0.5;
    this.__lblKey.text = String(param2 ?? '');
    this.sweep.show(Math.floor(id / 1000));
  }
}
