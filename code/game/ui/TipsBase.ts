import { EngineViewBase } from '#engine/EngineViewBase';
import type { PointerEvent } from '#engine/Events';
import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import './screenServices';

/** What a target may ask of its tip's place. */
export interface TipTarget extends Sprite {
  /** The target stands in a row: its tip would hide the next one, so it stands below, or above in the lower half of the screen. */
  inRow?: boolean;
}

/** Base of the tips that show while the pointer rests on something, or after a click. */
export class TipsBase extends EngineViewBase {
  /** The tip goes along with the pointer. */
  _needMouseTrick = false;
  /** The tip may be placed again; not when a click opened it. */
  _adjustPos = true;
  override autoDestroyAtClosed = true;
  _target: Sprite | null = null;
  _content: unknown = null;
  _isclick = false;

  override get comesBack(): boolean { return !this.autoDestroyAtClosed; }
  get target(): Sprite | null { return this._target; }
  get needMouseTrick(): boolean { return this._needMouseTrick && this._adjustPos; }

  override get isPopup(): boolean {
    return super.isPopup && this.onStage;
  }

  show(target: Sprite | null, isclick = false, content?: unknown): void {
    if (!this.needShow(target, content)) return;
    this._target = target;
    this._content = content;
    this._isclick = isclick;
    this._adjustPos = !isclick;
    const { container } = Common.tipsManager;
    // The chat lies above the tips of all other screens.
    if (target && Game.uiTopSprite.contains(target)) Game.uiTopSprite.addChild(this);
    else if (isclick) {
      container.addChild(this);
      container.mouseEnabled = true;
      container.size(5, 5);
    } else {
      container.size(Game.viewWidth, Game.viewHeight);
      container.addChild(this);
    }
  }

  /** Subclasses refuse a tip here. */
  needShow(_target: Sprite | null, _content: unknown): boolean {
    return true;
  }

  /** The target has something else to tell while the tip stands. */
  update(content: unknown): void {
    this._content = content;
    if (this.isPopup) this.keepDrawn(this.fill);
  }

  /** Shows what the tip has to tell: when it comes, with each new content, and when a value that it tells changes. */
  protected fill(): void {}

  close(): void {
    this.removeSelf();
    if (this.autoDestroyAtClosed) this.destroy();
  }

  mouseTrackHandler(_event?: PointerEvent): void {
    if (this.needMouseTrick && this.isPopup) this.syncPosition();
  }

  protected override onEnable(): void {
    super.onEnable();
    // The place goes by the size that it has in the end.
    this.callLater(this.syncPosition);
    this.keepDrawn(this.fill);
  }

  protected override onDisable(): void {
    if (this._viewCreated) {
      frames.clearAll(this);
      Common.timMgr.clearAll(this);
      this._target = null;
      this._content = null;
    }
    super.onDisable();
  }

  /** Places the tip beside its target or the pointer, whole on the screen. Call it again when its size has changed. */
  syncPosition(): void {
    const { pointer } = stage;
    const target = this._target;
    const width = this.width * this.scaleX;
    const height = this.height * this.scaleY;
    const place = !this._needMouseTrick && target
      ? besideTarget(target, width, height, Common.GLOBAL_UI_SCALE)
      : { x: besidePointer(pointer.x, width), y: pointer.y - height / 2 };
    const y = Math.max(0, Math.min(Math.max(place.y, 0), Game.scaleHeight - height - 10));
    this.pos(Math.floor(place.x), Math.floor(y));
  }
}

function besidePointer(pointerX: number, width: number): number {
  const x = Math.max(pointerX, 0);
  if (x <= Game.scaleWidth - width) return x;
  return pointerX - width < 0 ? Game.scaleWidth - width - 5 : pointerX - width;
}

function besideTarget(target: TipTarget, width: number, height: number, scale: number): { x: number; y: number } {
  const corner = target.localToGlobal({ x: 0, y: 0 });
  const left = corner.x / scale;
  const targetWidth = target.width * (target.scaleX || 1);
  const targetHeight = target.height * (target.scaleY || 1);
  if (target.inRow) {
    const top = corner.y / scale;
    const x = Math.min(left + (targetWidth - width) / 2, Game.scaleWidth - width - 5);
    return { x: Math.max(x, 0), y: top > Game.scaleHeight / 2 ? top - height - 4 : top + targetHeight + 4 };
  }
  let x = Math.max(left + targetWidth, 0);
  if (x > Game.scaleWidth - width) {
    x = left - width;
    if (x < 0) x = Game.scaleWidth - width - 5;
  }
  return { x, y: corner.y / scale + (targetHeight - height) / 2 };
}
