import { Events, type PointerEvent } from './Events';
import { frames } from './frames';
import { runHandler, type HandlerLike } from './Handler';
import { Image } from './Image';
import { pointer } from './pointer';
import { Sprite } from './Sprite';
import { stage } from './Stage';

/** The thumb's picture is the bar's own with "_thumb" before its ending. */
const thumbSkin = (skin: string): string => skin.replace(/(?=\.\w+$)/, '_thumb');

const THUMB_LEAST = 24;
const WHEEL_STEP = 60;
/** What the wheel reports for one notch; touchpads report small parts of it. */
const NOTCH = 100;
/** Movement of a held pointer, in pixels, from which it scrolls instead of clicking. */
const DRAG_START = 8;
/** A finger that has rested so long does not throw the content when it is lifted. */
const REST_MS = 100;
/** Part of the speed that a released content keeps each millisecond. */
const GLIDE = 0.996;

/**
 * A vertical scroll bar and all that scrolls with it: wheel, thumb, and dragging the content. Without a skin it works
 * unseen, and while there is nothing to scroll. Raises "change" when its value changed.
 */
export class ScrollBar extends Sprite {
  /** Whether dragging the content scrolls. */
  touchScrollEnable = true;
  /** Asked at the start of each drag of the content; false forbids it. */
  mayDrag: HandlerLike = null;
  /** Pixels that one notch of the wheel moves. */
  wheelStep = WHEEL_STEP;
  private _skin = '';
  private _value = 0;
  private _max = 0;
  private _thumbPercent = 1;
  private track: Image | null = null;
  private thumb: Image | null = null;
  private content: Sprite | null = null;
  private held: { from: number; value: number; scale: number; moved: boolean; lastY: number; lastTime: number; touchId: number } | null = null;
  private speed = 0;

  get value(): number { return this._value; }
  set value(value: number) {
    const next = Math.max(0, Math.min(this._max, Number(value) || 0));
    if (next === this._value) return;
    this._value = next;
    this.placeThumb();
    this.event(Events.change);
  }

  get max(): number { return this._max; }
  set max(value: number) {
    if (value === this._max) return;
    this._max = Math.max(0, value);
    if (this._value > this._max) this.value = this._max;
    this.placeThumb();
  }

  /** Length of the thumb as a part of the bar. */
  get thumbPercent(): number { return this._thumbPercent; }
  set thumbPercent(value: number) {
    this._thumbPercent = Math.max(0, Math.min(1, value));
    this.placeThumb();
  }

  get skin(): string { return this._skin; }
  set skin(value: string) {
    // A blank is no picture.
    this._skin = (value ?? '').trim();
    if (this._skin) {
      this.track ??= this.addChild(new Image());
      this.thumb ??= this.makeThumb();
      this.track.skin = this._skin;
      this.thumb.skin = thumbSkin(this._skin);
    } else {
      this.track?.destroy();
      this.thumb?.destroy();
      this.track = this.thumb = null;
    }
    this.placeThumb();
  }

  /** How far cells move to the right that leave so much free beside them: while there is no bar to be seen, both sides share it. */
  shareOf(free: number): number {
    return this._skin && !this._max ? Math.max(0, Math.round(free / 2)) : 0;
  }

  /** Lets the wheel and drags over a node move this bar. */
  attach(content: Sprite): void {
    this.content = content;
    content.on(Events.wheel, this, this.onWheel);
    content.on(Events.mouseDown, this, this.onContentDown);
  }

  /** Ends a drag or the glide after it. */
  stopScroll(): void {
    this.speed = 0;
    frames.clear(this, this.glide);
    this.letGo();
  }

  override destroy(destroyChildren = true): void {
    this.stopScroll();
    this.content?.offAllCaller(this);
    super.destroy(destroyChildren);
  }

  protected override onDisable(): void {
    this.stopScroll();
  }

  protected override sizeChanged(): void {
    this.placeThumb();
  }

  private makeThumb(): Image {
    const thumb = this.addChild(new Image());
    thumb.on(Events.mouseDown, this, this.onThumbDown);
    return thumb;
  }

  private placeThumb(): void {
    const { track, thumb } = this;
    if (!track || !thumb) return;
    const length = this.height;
    track.height = length;
    track.visible = thumb.visible = this._max > 0;
    thumb.height = Math.min(length, Math.max(THUMB_LEAST, Math.round(length * this._thumbPercent)));
    thumb.x = Math.round((track.width - thumb.width) / 2);
    thumb.y = this._max > 0 ? Math.round(((length - thumb.height) * this._value) / this._max) : 0;
  }

  private onWheel(event: PointerEvent): void {
    if (this._max <= 0) return;
    const before = this._value;
    this.stopScroll();
    this.value += (event.delta / NOTCH) * this.wheelStep;
    // At its end the wheel goes on to what lies around.
    if (this._value !== before) event.stopPropagation();
  }

  private onThumbDown(event: PointerEvent): void {
    const room = this.height - this.thumb!.height;
    event.stopPropagation();
    this.hold(event, room > 0 ? this._max / room : 0, true);
  }

  private onContentDown(event: PointerEvent): void {
    if (this._max <= 0 || event.touchId <= 0 || !this.touchScrollEnable) return;
    this.hold(event, -1, false);
  }

  private hold(event: PointerEvent, factor: number, moved: boolean): void {
    this.stopScroll();
    const scale = this.localToGlobal({ x: 0, y: 1 }).y - this.localToGlobal({ x: 0, y: 0 }).y || 1;
    this.held = { from: event.stageY, value: this._value, scale: factor / scale, moved, lastY: event.stageY, lastTime: frames.time, touchId: event.touchId };
    stage.on(Events.mouseMove, this, this.onMove);
    stage.on(Events.mouseUp, this, this.onUp);
  }

  private onMove(event: PointerEvent): void {
    const held = this.held;
    if (!held || event.touchId !== held.touchId) return;
    const way = event.stageY - held.from;
    if (!held.moved) {
      if (Math.abs(way) < DRAG_START) return;
      if (this.mayDrag && runHandler(this.mayDrag) === false) return this.letGo();
      held.moved = true;
      pointer.cancelClick(event.touchId);
    }
    const ms = frames.time - held.lastTime;
    if (ms > 0) {
      this.speed = ((event.stageY - held.lastY) * held.scale) / ms;
      held.lastY = event.stageY;
      held.lastTime = frames.time;
    }
    this.value = held.value + way * held.scale;
  }

  private onUp(event: PointerEvent): void {
    const held = this.held;
    if (!held || event.touchId !== held.touchId) return;
    const glides = held.moved && frames.time - held.lastTime < REST_MS && held.scale < 0 && Math.abs(this.speed) > 0.1;
    this.letGo();
    if (glides) frames.loop(this, this.glide);
  }

  private letGo(): void {
    if (!this.held) return;
    this.held = null;
    stage.off(Events.mouseMove, this, this.onMove);
    stage.off(Events.mouseUp, this, this.onUp);
  }

  private glide(elapsedMs: number): void {
    const before = this._value;
    this.value += this.speed * elapsedMs;
    this.speed *= GLIDE ** elapsedMs;
    if (Math.abs(this.speed) < 0.02 || this._value === before) frames.clear(this, this.glide);
  }
}
