import { getClass } from '#engine/ClassRegistry';
import { Dialog } from '#engine/Dialog';
import { Ease } from '#engine/Ease';
import type { ViewLoadList } from '#engine/EngineViewBase';
import { Events, type PointerEvent } from '#engine/Events';
import type { HandlerLike } from '#engine/Handler';
import type { Point, Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { flyTargetOf } from './flyTarget';
import { SisterEvent } from './SisterEvent';
import './screenServices';

/** How long a dialog takes to fly out of its button or back into it. */
const FLY_MS = 300;

/**
 * Base of all windows. The dialog manager opens them by class; `data` is what they are opened with. A subclass fills itself
 * in `onEnable`, after the base's, and starts what it needs there through `listen`, `onClick`, `every` and their kin, which
 * end by themselves.
 */
export class DialogBase<Data = unknown> extends Dialog<Data> {
  /** Timer task of a close that was put off; -1 none. */
  _delayClose = -1;
  _isDragMoving = false;
  /** The opening, effect included, is over. */
  _onOpened = false;
  /** Height of the strip at the top by which the dialog is dragged. */
  _dragAreaHeight = 45;
  /** The dialog shows 3D figures, in `_scene3D`. */
  _need3D = false;
  /** Side beside its sister: 1 right, -1 left, 0 the side left over. */
  _sisterPosition = 0;
  _sisterOffsetY = 0;
  // Read by the dialog manager.
  _staying = false;
  _closeOther = true;
  _toTop = true;
  _isLock = false;
  _isneedEffect = true;
  _isNeedMidNightClose = false;
  _isInTurn = false;

  /** Tabs that stand outside of its frame. */
  readonly beside: Sprite[] = [];

  /** The 3D panel, when `_need3D` is set. */
  _scene3D: UIScene3D | null = null;
  _dragEnable = true;
  /** Function whose button the dialog flies from; the registered one when not set. */
  _flyfunID: number | undefined;
  _effectTween: Tween | null = null;
  /** The resources of `_showLoadUI` have been asked for. */
  _initLoad = false;
  #showLoad: ViewLoadList | null = null;
  #sister: DialogBase | null = null;
  #grip: Point | null = null;
  /** Where the effect ends: the dialog's own place. */
  #place: Point = { x: 0, y: 0 };
  /** 1 but beside a sister, where both would not fit. */
  #size = 1;
  /** The 3D panel has come before all that the first opening brought. */
  #isRaised = false;

  // ---- life ----

  protected override onAwake(): void {
    super.onAwake();
    if (this._need3D) this.#makeScene();
    this.on(Events.dragMove, this, this.onDragMove);
    this.on(Events.mouseDown, this, this.onMouseDown);
    this.on(Events.mouseUp, this, this.onMouseUp);
  }

  /** Resources that load at each opening and are released at each closing, whether the dialog is kept or not. */
  get _showLoadUI(): ViewLoadList {
    return (this.#showLoad ??= this.makeLoadList());
  }

  protected override onEnable(): void {
    super.onEnable();
    if (this._initLoad || !this.#showLoad?.length) return;
    this._initLoad = true;
    this.#showLoad.startLoad();
  }

  /** Opens this very instance, for dialogs made with `new`. */
  showDialog(): void {
    Common.dlgMgr.show(this);
  }

  override onOpened(param?: Data): void {
    super.onOpened(param);
    this._onOpened = true;
    const scene = this._scene3D;
    if (scene?.addToTop && !this.#isRaised) this.addChild(scene);
    this.#isRaised = true;
    if (this.isPopupCenter) this.center();
    this.event(SisterEvent.SisterOpened);
  }

  protected override onDisable(): void {
    // It comes back as it stood, not as the flight has left it.
    this.#endEffect();
    super.onDisable();
  }

  override onClosed(type?: string): void {
    super.onClosed(type);
    this._onOpened = false;
    this.event(SisterEvent.SisterClosed);
    this.#showLoad?.destroy(this.autoDestroyAtClosed);
    this._initLoad = false;
    const sister = this.#sister;
    if (!sister?.isPopup) return;
    if (this.needCloseSister) Common.dlgMgr.close(sister);
    else if (sister.isPopupCenter) centerByLayer(sister);
  }

  override destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    this.#endEffect();
    super.destroy(destroyChildren);
    this._scene3D?.destroy();
    this._scene3D = null;
    // A destroyed dialog is nobody's sister.
    if (this.#sister) {
      this.#sister.offAllCaller(this);
      if (this.#sister.#sister === this) this.#sister.#sister = null;
      this.#sister = null;
    }
  }

  // ---- place ----

  /** Puts the dialog into the middle of the screen, beside its sister when both are open. */
  center(): void {
    if (!this.isPopupCenter) return;
    const sister = this.#sister;
    if (!sister?.isPopup || (this._onOpened && sister._onOpened)) centerByLayer(this);
  }

  override get lastingScale(): number { return this.#size; }

  /** What is seen of it, and has to find room on a phone. */
  get seenArea(): Rectangle { return { x: 0, y: 0, width: this.width, height: this.height }; }

  /** Shows it smaller or larger than it is made, or as it is. */
  fit(size: number): void {
    this.#size = size;
    if (!this._effectTween) this.scale = size;
  }

  /** Dialogs with a 3D panel fit it to their new place here. */
  updateViewport(): void {}

  /** Closes a question once `isOver` of its `data` says that there is nothing left to ask about. Kept drawn, it follows that. */
  protected endWithCause(): void {
    if ((this.data as { isOver?(): boolean } | undefined)?.isOver?.()) this.close();
  }

  // ---- sisters ----

  /** The dialog that stands beside this one: a second window that belongs to it, or the one it belongs to. */
  get sister(): DialogBase | null { return this.#sister; }
  set sister(next: DialogBase | null) {
    const before = this.#sister;
    if (before && before !== next) {
      before.off(SisterEvent.SisterOpened, this, this.center);
      before.off(SisterEvent.SisterClosed, this, this.center);
      if (this.needCloseSister && before.isPopup) Common.dlgMgr.close(before);
    }
    this.#sister = next;
    if (next) {
      next.on(SisterEvent.SisterOpened, this, this.center);
      next.on(SisterEvent.SisterClosed, this, this.center);
    } else {
      this.center();
    }
  }

  /** Whether closing this dialog closes its sister. Secondary dialogs answer false. */
  get needCloseSister(): boolean { return true; }

  /** Whether the escape key closes this dialog. Those that need an answer say no. */
  get canEscape(): boolean { return true; }

  override get maskPartner(): Dialog | null { return this.#sister; }

  // ---- effect ----

  override popupEffect: HandlerLike = (_dialog: Dialog, done: () => void) => this.#flyFrom(this.#middle, done, Ease.backOut);
  override closeEffect: HandlerLike = (_dialog: Dialog, done: () => void) => this.#flyTo(this.#middle, done);

  override beforeEffect(opening: boolean): void {
    if (!this._isneedEffect) {
      this.popupEffect = this.closeEffect = null;
    } else if (this.popupEffect && this.closeEffect) {
      this.setFlyTarget();
    }
    // The effect needs the place that it ends at.
    if (!opening || !this.isPopupCenter) return;
    if (!this.#sister?.isPopup) this.center();
    else if (this.#sister._onOpened) centerByLayer(this);
  }

  /** Lets the dialog fly out of its function's button and back; without one the effects stay as they are. */
  setFlyTarget(): void {
    const target = this.getFlyTarget();
    if (!target?.parent) return;
    const center = target.localToGlobal({ x: half(target.width), y: half(target.height) });
    const from = { x: Math.floor(center.x / Common.GLOBAL_UI_SCALE), y: Math.floor(center.y / Common.GLOBAL_UI_SCALE) };
    this.popupEffect = (_dialog: Dialog, done: () => void) => this.#flyFrom(from, done);
    this.closeEffect = (_dialog: Dialog, done: () => void) => this.#flyTo(from, done);
  }

  getFlyTarget(): Sprite | null {
    return flyTargetOf(this);
  }

  get #middle(): Point {
    return { x: this.x + (this.width / 2 - this.pivotX) * this.#size, y: this.y + (this.height / 2 - this.pivotY) * this.#size };
  }

  #flyFrom(from: Point, done: () => void, ease = Ease.strongOut): void {
    this.#endEffect();
    this.#place = { x: this.x, y: this.y };
    const { x, y } = this.#place;
    this.pos(from.x, from.y);
    this.scale = 0;
    this.#fly({ x, y, scaleX: this.#size, scaleY: this.#size }, ease, done);
  }

  #flyTo(to: Point, done: () => void): void {
    this.#endEffect();
    this.#place = { x: this.x, y: this.y };
    this.#fly({ x: to.x, y: to.y, scaleX: 0, scaleY: 0 }, Ease.strongOut, done);
  }

  #fly(values: Record<string, number>, ease: typeof Ease.linear, done: () => void): void {
    const tween = Tween.to(this, values, FLY_MS, ease, () => {
      this.#endEffect();
      done();
    });
    this._effectTween = tween;
    // Frames stand still while the page is hidden, timers go on.
    Common.timMgr.setTimeout(this, () => { if (!this.destroyed) tween.complete(); }, FLY_MS);
  }

  /** Stops a flight; the dialog stands where it belongs, in full size. */
  #endEffect(): void {
    const tween = this._effectTween;
    if (!tween) return;
    tween.clear();
    this._effectTween = null;
    this.pos(this.#place.x, this.#place.y);
    this.scale = this.#size;
  }

  // ---- dragging ----

  protected onMouseDown(event: PointerEvent): void {
    // What takes the pointer itself is no place to drag by.
    if (!this._dragEnable || event.target !== this) return;
    const at = this.globalToLocal({ x: event.stageX, y: event.stageY });
    if (at.y < this._dragAreaHeight) this.#grip = { x: event.stageX, y: event.stageY };
  }

  protected onDragMove(event: PointerEvent): void {
    const { parent } = this;
    const grip = this.#grip;
    if (!grip || !parent) return;
    const from = parent.globalToLocal({ ...grip });
    const to = parent.globalToLocal({ x: event.stageX, y: event.stageY });
    // The head stays within reach, whatever way it is pulled.
    const screen = parent.globalToLocal({ x: stage.width, y: stage.height });
    const corner = parent.globalToLocal({ x: 0, y: 0 });
    const left = this.x - this.pivotX;
    const top = this.y - this.pivotY;
    const x = clamp(left + to.x - from.x, corner.x + 100 - this.width, screen.x - 100);
    const y = clamp(top + to.y - from.y, corner.y, screen.y - this._dragAreaHeight);
    this._isDragMoving = true;
    this.pos(x + this.pivotX, y + this.pivotY);
    this.#grip = { x: event.stageX, y: event.stageY };
    Common.evtMgr.dispatch(ModuleEvent.ecommon_target_moved, this);
    this.updateViewport();
  }

  protected onMouseUp(): void {
    this.#grip = null;
    this._isDragMoving = false;
  }

  #makeScene(): void {
    const Panel = getClass('UIScene3D') as (new () => UIScene3D) | undefined;
    if (!Panel) return;
    // Pages that open with the window find their places in it.
    this._scene3D = this.addChild(new Panel());
    this._scene3D.size(this.width, this.height);
  }
}

function centerByLayer(dialog: DialogBase): void {
  Common.layerMgr.center(dialog, { offsetX: 0, offsetY: 0, width: Game.scaleWidth, height: Game.scaleHeight });
}

const clamp = (value: number, least: number, most: number): number => Math.max(least, Math.min(most, value));

/** Half of a difference in whole pixels; an odd one drops the half pixel, downwards also below 0. */
function half(difference: number): number {
  return Math.trunc(difference) >> 1;
}
