/*
 * Shows and changes what is done for the player: picking up, range, resolving, fighting and the
 * skills to cast. A tick on a box goes into the logic, is saved and then read back into all the
 * boxes, so a refused or coupled choice is seen at once. The skills come a page at a time from
 * SKILL_LIST, whose first list holds all of them and whose second the chosen ones. Events that
 * change the settings, the card or the fight redraw the boxes or the status while the panel is
 * open.
 */
import { assign } from '#engine/assign';
import type { CheckBox } from '#engine/CheckBox';
import { Events, type PointerEvent } from '#engine/Events';
import { HookRange } from '#game/fight/HookLogic';
import { SkillUtils } from '#game/fight/SkillUtils';
import { resolvesByItself, setAutoResolve } from '#game/items/setAutoResolve';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { type SkillCellData, SkillIconRender } from '#game/ui/SkillIconRender';
import { SkillTips } from '#game/ui/tips/skill/SkillTips';
import type { SkillTipsData } from '#game/ui/tips/skill/SkillTipsItem';
import { HookSetPanelUI } from '#layouts/systemset/HookSetPanelUI';

const PAGE = 5;

/** What the game does for the player: which skills it casts, what it picks up and what it resolves. */
export class HookSetPanel extends HookSetPanelUI {
  private readonly skills = this.__listSkill.of(SkillIconRender);
  private page = 0;

  protected override onEnable(): void {
    super.onEnable();
    const { autoFightLogic, hookLogic, messageLogic, vipCardLogic } = Logics;
    const { hookSet } = hookLogic;
    const hearBox = (box: CheckBox, tick: (isOn: boolean) => void): void => void this.hear(box, Events.change, (isOn: boolean) => {
      tick(isOn);
      hookLogic.save();
      this.showBoxes();
    });
    // Picking up over the whole screen needs picking up at all: switching this off clears the
    // other, and switching the other on sets the mask to 1.
    hearBox(this.__cbAutoPick, (isOn) => {
      hookSet.autoPickUpMask = Number(isOn);
      if (!isOn) hookSet.pickInFullScreen = false;
    });
    hearBox(this.__cbPickFull, (isOn) => {
      // This return leaves the tick function alone: hearBox still saves and redraws, and showBoxes
      // takes the mark off again, as the setting was not changed.
      if (isOn && !vipCardLogic.mayPickAll) return messageLogic.showSystemTips('ĐQ Vàng được nhặt toàn màn hình');
      hookSet.pickInFullScreen = isOn;
      if (isOn) hookSet.autoPickUpMask = 1;
    });
    hearBox(this.__cbRange, (isOn) => { hookSet.hookRange = HookRange[isOn ? 'everywhere' : 'near']; });
    hearBox(this.__cbAutoRec, setAutoResolve);
    for (const [button, isOn] of [[this.__btnFight, true], [this.__btnNotFight, false]] as const) {
      this.onClick(button, () => {
        autoFightLogic.autoFight = isOn;
        hookLogic.save();
        this.showStatus();
      });
    }
    // The step is not checked against the ends. The two buttons are disabled there by turn, which
    // keeps the page in range.
    for (const [button, step] of [[this.__btnLeft, -1], [this.__btnRight, 1]] as const) this.onClick(button, () => this.turn(this.page + step));
    this.hear(this.skills, Events.click, this.chooseSkill);
    this.listen(ModuleEvent.hookSetChange, this.showBoxes);
    // A card that begins or ends changes what he may choose.
    this.listen(ModuleEvent.vipCardInfoChange, this.showBoxes);
    this.listen(ModuleEvent.auto_fight_star, this.showStatus);
    this.listen(ModuleEvent.auto_fight_end, this.showStatus);
    // The cells' data was requested from RenderData, so it is released when the panel goes, as it
    // is before each new page.
    this.whileShown(() => this.skills.release());
    this.showBoxes();
    this.showStatus();
    this.turn(0);
  }

  private showBoxes(): void {
    const { autoPickUpMask, hookRange, pickInFullScreen } = Logics.hookLogic.hookSet;
    this.__cbAutoPick.selected = autoPickUpMask === 1;
    this.__cbPickFull.selected = pickInFullScreen;
    this.__cbRange.selected = hookRange >= HookRange.everywhere;
    this.__cbAutoRec.selected = resolvesByItself();
  }

  private showStatus(): void {
    const { autoFight } = Logics.autoFightLogic;
    this.__lblStatus.text = autoFight ? '状态：自动战斗' : '状态：不自动战斗';
    this.__btnFight.disabled = autoFight;
    this.__btnNotFight.disabled = !autoFight;
  }

  private turn(page: number): void {
    const { hookLogic, skillLogic } = Logics;
    const [all, chosen] = hookLogic.SKILL_LIST;
    this.page = page;
    this.skills.release();
    // Page 1 holds the entries 5 to 9: slice(5, 10). A last page may be shorter.
    this.skills.array = all.slice(PAGE * page, PAGE * (page + 1)).map((type) =>
      assign(RenderData.request(), {
        id: type,
        isDisable: !skillLogic.skillsLearned[type],
        data: {
          skill: SkillUtils.getSkillByType(type),
          isActive: true,
          isShowFrame: chosen.includes(type),
          tips: SkillTips,
          notClick: true,
        } satisfies SkillCellData & SkillTipsData,
      }),
    );
    this.__btnLeft.disabled = page === 0;
    // With 10 skills page 1 is the last, since 5 * 2 >= 10; with 11 there is a page 2.
    this.__btnRight.disabled = PAGE * (page + 1) >= all.length;
  }

  /** A press on a skill lets him cast it by himself, or no longer. */
  private chooseSkill({ target }: PointerEvent): void {
    // The cell that contains the pressed part has the same index as its data. A press between the
    // cells finds none and changes nothing.
    const type = this.skills.array.find((_, i) => this.skills.getCell(i)?.contains(target))?.id;
    if (!type) return;
    const { hookLogic } = Logics;
    hookLogic.chooseSkill(type, !hookLogic.SKILL_LIST[1].includes(type));
    // The same page is built again, for the frame around a skill is worked out from the chosen
    // list there.
    this.turn(this.page);
  }
}
