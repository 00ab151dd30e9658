import { Events } from '#engine/Events';
import type { Rectangle } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { IconField } from '#game/mainscreen/functionTable';
import type { IconHostBase } from '#game/mainscreen/IconHostBase';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { screenRectangle } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileFunView } from './MobileFunView';
import { MobileMainView } from './MobileMainView';
import { MobileSkillView } from './MobileSkillView';
import { MobileSwitchView } from './MobileSwitchView';

/** What a phone's main screen has in place of the desktop's bars. */
export class MobileScreen {
  readonly strip = new MobileMainView();
  readonly skills = new MobileSkillView();
  readonly switchView = new MobileSwitchView();
  private readonly drawer: MobileFunView;
  /** Functions in the drawer in which something waits. */
  private readonly waiting = new Set<number>();

  /** The drawer holds the icons of these. */
  constructor(grid: IconHostBase, tools: IconHostBase) {
    this.drawer = new MobileFunView([grid, tools]);
  }

  show(): void {
    Game.uiSprite.addChildAt(this.skills, 0);
    Game.uiSprite.addChildAt(this.switchView, 1);
  }

  /** The drawer or the chat lies over the map. */
  get isLookedThrough(): boolean { return this.drawer.onStage || this.strip.isChatOpen; }

  /** What the open drawer covers. */
  get drawerAreas(): Rectangle[] { return this.drawer.onStage ? [screenRectangle(this.drawer.__imgBg1, Common.GLOBAL_UI_SCALE)] : []; }

  close(): void {
    if (this.drawer.parent) this.switchDrawer();
    this.strip.closeChat();
  }

  /** Skills or drawer: one of them is shown. */
  switchDrawer(): void {
    const opens = !this.drawer.parent;
    if (opens) Game.uiSprite.addChild(this.drawer);
    else this.drawer.removeSelf();
    this.skills.visible = this.switchView.visible = !opens;
  }

  /** The icons alone give way; what steers the role stays. */
  setCompact(isCompact: boolean): void {
    if (this.drawer.parent) this.switchDrawer();
    this.switchView.visible = !isCompact;
  }

  // ---- red dots ----

  /** Lets the drawer's own dot follow an icon in it. */
  follow(record: NotifyData): void {
    if (record.type !== IconField.tools && record.type !== IconField.grid) return;
    record.on(Events.change, this, () => this.setRedDot(record.funID, record.isShow && record.bubble === NotifyBubbleType.Notice));
  }

  setRedDot(funId: number, isOn: boolean): void {
    if (this.waiting.has(funId) === isOn) return;
    if (isOn) this.waiting.add(funId);
    else this.waiting.delete(funId);
    Common.evtMgr.dispatch(ModuleEvent.mobileFunViewRedDot);
  }

  hasRedDot(funId?: number): boolean {
    return funId === undefined ? this.waiting.size > 0 : this.waiting.has(funId);
  }
}
