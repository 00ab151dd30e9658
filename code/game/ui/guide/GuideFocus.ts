import { HTMLDivCustom } from '#core/HTMLDivCustom';
import { assign } from '#engine/assign';
import { Sprite, type Point, type Rectangle } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { GuideFrame } from './GuideFrame';

const FRAMES = 4;
const NEXT_MS = 150;
const RUN_MS = 1800;
/** Room around a text, which has no edge of its own. */
const TEXT_EDGE = 10;

/** Draws the eye to a part of the screen: frames run onto it from the edges, one after the other. */
export class GuideFocus extends Sprite {
  /** Frames of the present run; 0 between runs. */
  private _index = 0;
  private readonly _rectStart: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  /** The target's corner on the stage, as it was at the start. */
  private readonly corner: Point = { x: 0, y: 0 };

  constructor() {
    super();
    this.mouseEnabled = false;
  }

  /** A call during a run does nothing. */
  focusTo(target: Sprite): void {
    if (this._index > 0 || !target.parent) return;
    Game.dlgSprite.addChild(this);
    assign(this.corner, target.parent.localToGlobal({ x: target.x - target.pivotX * target.scaleX, y: target.y - target.pivotY * target.scaleY }));
    assign(this._rectStart, this.toOwn({ x: 0, y: 0 }, { x: Game.viewWidth, y: Game.viewHeight }));
    Common.timMgr.setTimeout(this, this.finish, RUN_MS);
    this.addFrame(target);
  }

  protected override onDisable(): void {
    super.onDisable();
    Common.timMgr.clearAll(this);
    this._index = 0;
  }

  private finish(): void {
    this.removeSelf();
    this.removeChildren(true);
  }

  private addFrame(target: Sprite): void {
    this._index += 1;
    if (this._index < FRAMES) Common.timMgr.setTimeout(this, this.addFrame, NEXT_MS, target);
    if (target.destroyed || !target.parent) return;
    // How large it stands on the stage, whatever layers hold it.
    const from = target.localToGlobal({ x: 0, y: 0 });
    const to = target.localToGlobal({ x: target.width, y: target.height });
    const end = this.toOwn(this.corner, { x: this.corner.x + to.x - from.x, y: this.corner.y + to.y - from.y });
    const edge = target instanceof HTMLDivCustom ? TEXT_EDGE : 0;
    this.addChild(new GuideFrame()).startAni(this._rectStart, { x: end.x - edge, y: end.y - edge, width: end.width + 2 * edge, height: end.height + 2 * edge });
  }

  /** A rectangle of the stage in the units of this layer. */
  private toOwn(from: Point, to: Point): Rectangle {
    const a = this.globalToLocal({ ...from });
    const b = this.globalToLocal({ ...to });
    return { x: a.x, y: a.y, width: b.x - a.x, height: b.y - a.y };
  }
}
