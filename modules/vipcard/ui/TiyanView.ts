/*
 * Shows the time left of a trial in the corner, with a skill tip on its picture. `standAs` gets
 * the condition for standing there, and a click on the time or the picture opens the
 * SECONDRECHARGE screen. Each second `showTime` counts again from the server's clock. The end of
 * the trial changes only the text; the view removes itself when a card change finds the silver
 * card held.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { VipCardType } from '#game/player/VipCardType';
import { RenderData } from '#game/ui/RenderData';
import { SkillTips } from '#game/ui/tips/skill/SkillTips';
import type { SkillTipsData } from '#game/ui/tips/skill/SkillTipsItem';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { TiyanViewUI } from '#layouts/vipcard/TiyanViewUI';

/** What a trial lends. */
const SKILL = 4980;

/** Stands in the corner while a trial runs and after it, and leads to more of it. */
export class TiyanView extends TiyanViewUI {
  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'offer', { when: () => Logics.vipCardLogic.isTrialInCorner });
    Common.hotSpotManager.registerHotspot('tiyan', this, '', 1);
    for (const target of [this.__time, this.__img]) this.onClick(target, () => DialogUtils.show(GameFunNumber.SECONDRECHARGE));
    const skill = SkillUtils.getSkillByType(SKILL);
    // If no skill is found, `skill?.level` gives undefined instead of throwing.
    const tip = { skill, isActive: true, skillLev: skill?.level, showNeedDesc: false, hideLevelTxt: true } satisfies SkillTipsData;
    Common.tipsManager.register(this.__img, SkillTips, assign(new RenderData(), { data: tip }));
    // Undoes the registration above; the manager is shared and outlives this view.
    this.whileShown(() => Common.tipsManager.unregister(this.__img));
    // Who holds the silver card has anyway what the trial lends.
    this.listen(ModuleEvent.vipCardInfoChange, () => {
      if (Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD)) this.removeSelf();
    });
    this.every(1000, this.showTime);
  }

  private showTime(): void {
    // With 65,400 ms left this gives 65. Under one second it gives 0, and the text turns to
    // `takeSupport`; the timer runs on, so a later `endTime` brings the countdown back.
    const seconds = Math.floor((Logics.vipCardLogic.endTime - Common.timMgr.serverTime) / 1000);
    this.__time.text =
      seconds > 0 ? StringUtils.format(VipCardStringTable.left, TimeUtils.timeSecTostring(seconds)) : VipCardStringTable.takeSupport;
  }
}
