import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { RenderData } from '#game/ui/RenderData';
import { MainSkillViewUI } from '#layouts/mainscreen/MainSkillViewUI';
import type { HotKeyBinder } from './HotKeyBinder';
import { MainSkillRender } from './MainSkillRender';

/** The slot of the space bar, which flying icons look for by its key. */
const SPACE_SLOT = 4;
const SPACE_SPOT = -17;

/** The skill keys of the desktop. */
export class MainSkillView extends MainSkillViewUI {
  hotKeyBinder: HotKeyBinder | null = null;
  private readonly keys = this.__list.of(MainSkillRender);

  constructor() {
    super();
    const { PROF_MAIGC } = Logics.skillLogic;
    this.keys.array = StringTable.SKILL_STRING.map((label, slot) => {
      const type = PROF_MAIGC[slot];
      return assign(new RenderData(), { id: type ? 1000 * type + 1 : 0, param2: label });
    });
  }

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.initSkill);
    this.callLater(this.registerSpots);
  }

  /** Puts the player's skills on the keys. */
  initSkill(): void {
    const skills = Logics.skillLogic.keySkills;
    this.keys.array.forEach((record, slot) => {
      record.id = skills[slot] || 0;
      this.hotKeyBinder?.bind(slot, record.id);
    });
    this.keys.refresh();
  }

  /** Newly learned skills fly to their keys. */
  private registerSpots(): void {
    this.keys.array.forEach((_record, slot) => {
      const cell = this.keys.getCell(slot);
      if (!cell) return;
      Common.hotSpotManager.registerHotspot(`skill_bind${slot}`, cell);
      if (slot === SPACE_SLOT) Common.hotSpotManager.registerHotspot(`skill_bind${SPACE_SPOT}`, cell);
    });
  }
}
