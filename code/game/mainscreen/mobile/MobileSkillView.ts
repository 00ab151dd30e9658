/*
 * Shows the player's skills on seven buttons and casts the one that is pressed. Each button holds
 * one RenderData as long as the view lives: changeSkill writes into it, press gets its id from it,
 * and onDestroy hands it back. buttonSlots tells which key a button stands for; the shared slots
 * all lead to the last button.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { buttonSlots, shared } from '#game/fight/phoneKeys';
import { Logics } from '#game/Logics';
import { SkillSweep } from '#game/mainscreen/SkillSweep';
import { DialogUtils } from '#game/module/DialogUtils';
import { RenderData } from '#game/ui/RenderData';
import { MobileSkillViewUI } from '#layouts/skill/MobileSkillViewUI';

/** The skills under the right thumb. */
export class MobileSkillView extends MobileSkillViewUI {
  private readonly buttons = [this.__render1, this.__render2, this.__render3, this.__render4, this.__render5, this.__render6, this.__render7];
  private readonly sweeps = this.buttons.map((button) => {
    const sweep = button.addChild(new SkillSweep());
    sweep.size(button.width, button.height);
    return sweep;
  });

  constructor() {
    super();
    this.scale = 0.85;
    Common.layoutMgr.register(this, { x: 30, y: 30 }, 'abs', 'rb', 'rb');
    for (const button of this.buttons) {
      button.dataSource = RenderData.request();
      // The id is read at the press, not here, as changeSkill puts other skills on the same button
      // later.
      button.on(Events.click, this, () => this.press(button.dataSource.id ?? 0));
    }
    // Newly learned skills fly to their buttons.
    buttonSlots([]).forEach((slot, i) => Common.hotSpotManager.registerHotspot(`skill_bind${slot}`, this.buttons[i]));
    for (const slot of shared) Common.hotSpotManager.registerHotspot(`skill_bind${slot}`, this.__render7);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.changeSkill);
  }

  /** Puts the player's skills on the buttons. */
  private changeSkill(): void {
    const keys = Logics.skillLogic.keySkills;
    const slots = buttonSlots(keys);
    this.buttons.forEach((button, i) => {
      const id = keys[slots[i]] || 0;
      // An id holds type and level: 104002 gives type 104, level 2. An empty place has id 0, hence
      // type 0 and level 1, and is locked unless it is the first button.
      const type = Math.trunc(id / 1000);
      assign(button.dataSource, { id, data: { type, level: id % 1000 || 1, isLock: !id && i > 0 } });
      this.sweeps[i].show(type);
      button.refresh();
    });
    this.__imgAttack.visible = !this.__render1.dataSource.id;
  }

  protected override onDestroy(): void {
    for (const { dataSource } of this.buttons) RenderData.release(dataSource);
    super.onDestroy();
  }

  private press(skillId: number): void {
    // An empty place leads to where it is filled.
    if (!skillId) return void DialogUtils.show(GameFunNumber.SKILL_BASE);
    Logics.battleLogic.playSkill(skillId);
    Logics.godAnimalBattleLogic.attack();
  }
}
