import { Common } from '#game/Common';
import { SkillStringTable } from '#game/fight/SkillStringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import { ModuleEvent } from '#game/ModuleEvent';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { SkillDialogUI } from '#layouts/skill/SkillDialogUI';
import { SkillView } from './SkillView';

const [skillTab, heartTab] = SkillStringTable.TAB_NAMES;

/** The player's skills, and a page that the lore of the heart lends as soon as somebody keeps it. */
export class SkillDialog extends SkillDialogUI<number> {
  override _need3D = true;

  private readonly pages = new HubPages(this, [
    { name: skillTab.name, page: SkillView, when: () => Game.player.level >= skillTab.needlev, dot: () => Logics.skillLogic.isCan },
    {
      name: heartTab.name, page: { feature: 'skill', open: ModuleEvent.toopenxinfaview, show: ModuleEvent.toshowxinfaview },
      when: () => Game.player.level >= heartTab.needlev && Common.evtMgr.isHeard(ModuleEvent.toopenxinfaview), dot: () => Logics.skillLogic.xinFaWarning,
    },
  ] satisfies HubPage[], this.__tabList.of(HubTabRender, 'selectable'), { area: this.__content });

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.skillsChecked, () => this.pages.refresh());
    this.pages.open();
    this.reOpen();
  }

  /** A link of the chat may lead to the other page. */
  reOpen(): void {
    if (Number(this.data)) this.__tabList.selectedIndex = Number(this.data);
  }
}
