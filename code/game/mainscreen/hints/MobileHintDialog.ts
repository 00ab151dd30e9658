/*
 * Lists the open sources among the cells it is given and stands where the player pressed, or at
 * the place passed in. All of its work is done once in onEnable: rows first, then the height from
 * them, then the position, which needs that height to stay on the screen. A press outside closes
 * it.
 */
import { Events, type PointerEvent } from '#engine/Events';
import type { Point } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isSourceOpen, type Source } from '#game/module/sources';
import type { RenderData } from '#game/ui/RenderData';
import { MobileHintDialogUI } from '#layouts/mobilemain/MobileHintDialogUI';
import { MobileHintRender } from './MobileHintRender';

const ROW = 50;
const EDGES = 25;
/** Below the upper edge of the task tracker. */
const besideTasks: Readonly<Record<number, number | undefined>> = { [Fun.MAINTASK]: 50, [Fun.MOXIUTASK]: 100 };

/** Ways to get what is missing; opened with cells of them, the function that asks and the place on the screen, else where the player has pressed. */
export class MobileHintDialog extends MobileHintDialogUI<readonly [cells: readonly RenderData[], funId: number, at?: Point] | undefined> {
  override _closeOther = false;
  override isModal = false;
  override isPopupCenter = false;
  override _isneedEffect = false;
  override _dragEnable = false;
  private readonly ways = this.__list.of(MobileHintRender);

  protected override onEnable(): void {
    super.onEnable();
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.contains(target)) this.close(); });
    // Opened without data, it has no rows and a function id that besideTasks does not know.
    const [cells, funId, at] = this.data ?? [[], 0];
    this.ways.array = cells.filter(({ data }) => isSourceOpen(data as Source));
    this.__list.height = ROW * this.ways.array.length;
    this.height = this.__imgbg.height = this.__list.height + EDGES;
    const { x, y } = at ?? stage.pointer;
    // Pushed back from the right and lower edges: 200 wide on a screen of 1000, a press at x 900
    // puts it at 800.
    this.pos(Math.min(x, Game.scaleWidth - this.width), Math.min(y, Game.scaleHeight - this.height));
    const below = besideTasks[funId];
    const { taskPanel } = Logics.taskLogic;
    // Asked for by one of the two task functions, it stands beside the tracker instead, if that is
    // on the stage.
    if (below !== undefined && taskPanel?.onStage) Common.layoutMgr.register(this, { x: 0, y: below }, 'abs', 'lt', 'rt', taskPanel);
    this.whileShown(() => this.__list.release());
  }
}
