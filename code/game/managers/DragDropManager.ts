import { Events, Key, type KeyEvent, type PointerEvent } from '#engine/Events';
import { runHandler, type HandlerLike } from '#engine/Handler';
import { MOUSE } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { RenderBase } from '#game/ui/RenderBase';

/** Asked and told by a list on whose cells something may be dropped; cells are found through their `owner`. */
interface DropOwner {
  acceptDrag?: HandlerLike;
  acceptDrop?: HandlerLike;
  /** The drag that began here ended over no cell. */
  releaseDrag?: HandlerLike;
}

/** A list cell: the only thing that takes drops. */
interface Cell extends Sprite {
  owner: DropOwner | null;
  dataSource: unknown;
  refresh(index?: number): void;
}

/** One drag at a time: from a source, with a value and maybe a picture, to a list cell that accepts it. */
export class DragDropManager {
  private source: Sprite | null = null;
  private data: unknown = null;
  /** What the source showed when the drag began: its list may have been put in order since. */
  private subject = '';
  private picture: Sprite | null = null;
  private offset = { x: 0, y: 0 };
  private target: Sprite | null = null;
  private accepted = false;
  /** The mouse or the finger that drags. */
  private touchId = MOUSE;

  get isDragging(): boolean {
    return this.data !== null && this.data !== undefined;
  }

  /** Lists ask before they scroll by dragging. */
  readonly isLockedFun = (): boolean => !this.isDragging;

  startDrag(
    source: Sprite | null,
    data: unknown,
    picture: Sprite | null = null,
    x = stage.mouseX,
    y = stage.mouseY,
    offsetX = 0,
    offsetY = 0,
    touchId = MOUSE,
  ): void {
    this.cancelDrag();
    if (!source || data === null || data === undefined) return;
    this.source = source;
    this.subject = source.subject;
    this.data = data;
    this.picture = picture;
    this.offset = { x: offsetX, y: offsetY };
    this.touchId = touchId;
    if (picture) {
      // It lies under the pointer all the time.
      picture.mouseEnabled = false;
      stage.addChild(picture).pos(x + offsetX, y + offsetY);
    }
    stage.on(Events.mouseMove, this, this.onMove);
    stage.on(Events.mouseUp, this, this.onUp);
    stage.on(Events.mouseOut, this, this.onLost);
    stage.on(Events.keyDown, this, this.onKey);
    source.event('dragStart', data);
  }

  /** The cell under the pointer takes the drag, from its "dragEnter" or "dragMove". */
  acceptDrag(target: Sprite): void {
    if (this.isDragging && target === this.target) this.accepted = true;
  }

  cancelDrag(): void {
    if (this.isDragging) this.end();
  }

  private onMove(event: PointerEvent): void {
    if (event.touchId !== this.touchId) return;
    this.picture?.pos(event.stageX + this.offset.x, event.stageY + this.offset.y);
    const target = cellAbove(event.target);
    const { data } = this;
    if (target === this.target) {
      target?.event(Events.dragMoveOver, data);
      return;
    }
    this.target?.event(Events.dragExit, data);
    this.target = target;
    this.accepted = false;
    if (!target) return;
    target.event(Events.dragEnter, data);
    const { source } = this;
    if (isCell(source) && runHandler(target.owner?.acceptDrag, source, target) === true) this.acceptDrag(target);
  }

  private onUp({ touchId }: PointerEvent): void {
    if (touchId !== this.touchId) return;
    const { source, target, data } = this;
    if (source?.subject !== this.subject) return this.end();
    if (target && this.accepted) {
      target.event(Events.dragDrop, data);
      if (isCell(source) && isCell(target)) runHandler(target.owner?.acceptDrop, source, target);
    } else if (!target) {
      source?.event('dragRelease', data);
      if (isCell(source)) runHandler(source.owner?.releaseDrag, source);
    }
    // A drop may have begun the next drag already.
    if (data !== this.data) return;
    this.target = null;
    this.end();
  }

  /** A call or another app has taken the finger's touch away: nothing is dropped. */
  private onLost({ touchId }: PointerEvent): void {
    if (touchId === this.touchId) this.cancelDrag();
  }

  private onKey(event: KeyEvent): void {
    if (event.keyCode === Key.escape) this.cancelDrag();
  }

  private end(): void {
    const { source, target, picture, data } = this;
    stage.off(Events.mouseMove, this, this.onMove);
    stage.off(Events.mouseUp, this, this.onUp);
    stage.off(Events.mouseOut, this, this.onLost);
    stage.off(Events.keyDown, this, this.onKey);
    this.source = null;
    this.data = null;
    this.picture = null;
    this.target = null;
    this.accepted = false;
    picture?.removeSelf();
    target?.event(Events.dragExit, data);
    source?.event('dragComplete', data);
  }
}

function cellAbove(node: Sprite | null): Cell | null {
  for (let at = node; at; at = at.parent) if (isCell(at)) return at;
  return null;
}

function isCell(node: Sprite | null): node is Cell {
  return node instanceof RenderBase;
}
