import { assign } from '#engine/assign';
import { Events, type PointerEvent } from '#engine/Events';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { ACTION, fillActions } from './fillActions';
import { ItemList } from './ItemList';
import { RenderData } from './RenderData';
import { ViewBase } from './ViewBase';

/** Something that can be done now. */
export interface MenuAction {
  name: string;
  /** False: it was refused, and the menu stays. */
  run(): unknown;
}

const EDGE = 4;
/** More of them are scrolled. */
const MOST_SHOWN = 8;
const BAR = { skin: 'common/vs_ggqp_ht1.png', width: 14 };
/** For fingers. */
const PHONE_SCALE = 1.5;

/**
 * A pop-up menu about a cell's record. Its opener sets `dataSource` and calls `openAt`; it goes by itself: after a choice, at a
 * press elsewhere, when a dialog opens, and with the screen on which it stands.
 */
export abstract class ActionMenuBase extends ViewBase {
  dataSource = new RenderData();
  private choices: readonly MenuAction[] = [];
  private readonly background = this.addChild(new Image());
  private readonly list = this.addChild(new ItemList());

  /** What is offered, from the top. */
  protected abstract actions(): readonly MenuAction[];

  /** The one that must be in sight. */
  protected get first(): number {
    return 0;
  }

  /** Opens in a screen where it was pressed, moved so that all of it can be seen. */
  openAt(screen: Sprite, { stageX, stageY }: Pick<PointerEvent, 'stageX' | 'stageY'>): void {
    if (stage.onMobile) this.scale = PHONE_SCALE;
    Common.tipsManager.closeAll();
    screen.addChild(this);
    const press = screen.globalToLocal({ x: stageX, y: stageY });
    const corner = screen.globalToLocal({ x: stage.width, y: stage.height });
    this.pos(Math.min(press.x, corner.x - this.width * this.scale), Math.min(press.y, corner.y - this.height * this.scale));
  }

  protected override onEnable(): void {
    super.onEnable();
    this.choices = this.actions();
    fillActions(this.list.pos(EDGE, EDGE / 2), this.choices, (index) => this.choose(index));
    const isLong = this.choices.length > MOST_SHOWN;
    this.size(ACTION.width + 2 * EDGE + (isLong ? BAR.width : 0), ACTION.height * Math.min(MOST_SHOWN, this.choices.length) + EDGE);
    if (isLong) {
      this.list.size(this.width - EDGE, this.height - EDGE).vScrollBarSkin = BAR.skin;
      this.list.scrollTo(this.first);
    }
    assign(this.background, { skin: 'common/tips_dk1.png', sizeGrid: '15,15,15,15' });
    this.background.size(this.width, this.height);
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.list.contains(target)) this.destroy(); });
    this.listen(ModuleEvent.opendlg, () => this.destroy());
  }

  protected override onDisable(): void {
    this.list.release();
    super.onDisable();
    this.destroy();
  }

  private choose(index: number): void {
    if (this.choices[index]?.run() !== false) this.destroy();
  }
}
