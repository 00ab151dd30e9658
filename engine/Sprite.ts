import { EventDispatcher, type Listener } from './EventDispatcher';
import { Events, pointerEvents, type PointerEvent } from './Events';
import { frames } from './frames';
import type { Filter } from './filters';
import type { Graphics } from './Graphics';
import type { AnyFunction } from './Handler';
import { isWithin, maskOutline } from './maskOutline';
import type { Pen } from './Pen';

export interface Point {
  x: number;
  y: number;
}

export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface Clip extends Rectangle {
  /** Its corners are cut in by so much, as those of panels are. */
  notch?: number;
}

/** What of a node the renderer has to write again. */
export const Changed = {
  /** Place, scale, rotation, pivot. */
  place: 1,
  size: 2,
  /** Alpha, grey, filters, clip rectangle. */
  look: 4,
  /** What the widget itself shows. */
  content: 8,
  /** Which of them are seen, and their order. */
  children: 16,
  all: 31,
} as const;

/** The renderer's side: it hears of changed nodes on the stage, and of destroyed ones. */
export interface TreeWatcher {
  changed(node: Sprite): void;
  destroyed(node: Sprite): void;
}

const DEGREES = Math.PI / 180;

/**
 * What a node alone reads and writes, in an object of its own: more than a thousand classes are nodes, and the browser makes and
 * finds a field slowly where so many classes have it.
 */
class Own {
  name = '';
  destroyed = false;
  parent: Sprite | null = null;
  onStage = false;
  enabled = false;
  awake = false;
  /** Its hooks of leaving run, its listeners have not heard yet. */
  isLeaving = false;

  x = 0;
  y = 0;
  width: number | undefined;
  height: number | undefined;
  scaleX = 1;
  scaleY = 1;
  rotation = 0;
  pivotX = 0;
  pivotY = 0;
  anchorX: number | undefined;
  anchorY: number | undefined;
  resizing = false;
  /** The size that listeners know of. */
  toldWidth = 0;
  toldHeight = 0;

  visible = true;
  alpha = 1;
  gray = false;
  filters: readonly Filter[] | null = null;
  clipRect: Clip | null = null;
  mask: Sprite | null = null;
  /** The node that this one masks. */
  maskOf: Sprite | null = null;
  graphics: Graphics | null = null;

  hitArea: Rectangle | null = null;
  mouseThrough: boolean | undefined;
  listensToPointer = false;
  cursor = '';

  dirty: number = Changed.all;
  queued = false;
  rendered: unknown = null;
  edition: number;

  constructor(edition: number) {
    this.edition = edition;
  }
}

/**
 * Base of everything that the interface shows: a node of the display tree, drawn in child order.
 *
 * `x`, `y` place the pivot; the pivot is given in the node's own unscaled units. `width` and `height` leave out the
 * node's own scale; when not set they are those of the content, readable at once.
 *
 * Life: `onAwake` at the first time on the stage, `onEnable` at every coming, `onDisable` at every leaving,
 * `onDestroy` once. Children hear of it before their parent, so a screen's `onEnable` finds its widgets ready.
 */
export class Sprite extends EventDispatcher {
  static watcher: TreeWatcher | null = null;
  /** One more with each other scale of the page: letters drawn before are drawn anew, those of what is away when it comes back. */
  protected static edition = 0;

  readonly children: readonly Sprite[] = [];
  private readonly _own = new Own(Sprite.edition);
  private _mouseEnabled: boolean | undefined;

  get name(): string { return this._own.name; }
  set name(value: string) { this._own.name = value; }

  get destroyed(): boolean { return this._own.destroyed; }

  /** It leaves the stage and returns again and again, as a tip does: what was drawn of it stays ready. */
  get comesBack(): boolean { return false; }

  // ---- tree ----

  get parent(): Sprite | null {
    return this._own.parent;
  }

  get numChildren(): number {
    return this.children.length;
  }

  /** True while connected to the stage. An invisible node can be on the stage. */
  get onStage(): boolean {
    return this._own.onStage;
  }

  /** Whether it stands before the player: neither it nor anything that it stands in is hidden, and no list has scrolled it away. */
  get isSeen(): boolean {
    const middle = this.localToGlobal({ x: this.width / 2, y: this.height / 2 });
    for (let at: Sprite | null = this; at; at = at._own.parent) {
      const { x, y } = at.globalToLocal({ ...middle });
      const { visible, clipRect } = at._own;
      if (!visible || (clipRect && !inside(clipRect, x, y))) return false;
    }
    return this._own.onStage;
  }

  addChild<T extends Sprite>(child: T): T {
    return this.addChildAt(child, Infinity);
  }

  /** An index past the end means the top. A child held already only changes its place. */
  addChildAt<T extends Sprite>(child: T, index: number): T {
    if (child.destroyed) throw new Error(`a destroyed ${child.constructor.name} cannot be added to ${this.constructor.name}`);
    if ((child as Sprite) === this || child.contains(this)) throw new Error(`${child.constructor.name} cannot be added to itself or its own child`);
    const children = this.children as Sprite[];
    if (child._own.parent === this) {
      children.splice(children.indexOf(child), 1);
      children.splice(Math.max(0, Math.min(index, children.length)), 0, child);
      this.invalidate(Changed.children);
      return child;
    }
    const before = child._own.parent;
    if (before) {
      const siblings = before.children as Sprite[];
      siblings.splice(siblings.indexOf(child), 1);
      before.invalidate(Changed.children);
    }
    if (index >= children.length) children.push(child);
    else children.splice(Math.max(0, index), 0, child);
    child._own.parent = this;
    this.invalidate(Changed.children);
    before?.raiseResize();
    this.raiseResize();
    if (child._own.onStage !== this._own.onStage) child.setOnStage(this._own.onStage);
    return child;
  }

  removeChild<T extends Sprite>(child: T): T {
    if (child._own.parent !== this) return child;
    const children = this.children as Sprite[];
    children.splice(children.indexOf(child), 1);
    child._own.parent = null;
    this.invalidate(Changed.children);
    this.raiseResize();
    if (child._own.onStage) child.setOnStage(false);
    return child;
  }

  removeChildren(destroy = false): void {
    for (const child of [...this.children]) {
      if (destroy) child.destroy();
      else this.removeChild(child);
    }
  }

  removeSelf(): this {
    this._own.parent?.removeChild(this);
    return this;
  }

  getChildAt(index: number): Sprite | null {
    return this.children[index] ?? null;
  }

  getChildByName(name: string): Sprite | null {
    return this.children.find((child) => child.name === name) ?? null;
  }

  getChildIndex(child: Sprite): number {
    return this.children.indexOf(child);
  }

  setChildIndex(child: Sprite, index: number): void {
    if (child._own.parent === this) this.addChildAt(child, index);
  }

  /** The node itself counts as contained. */
  contains(node: Sprite | null): boolean {
    for (let at = node; at; at = at._own.parent) if (at === this) return true;
    return false;
  }

  /** Takes the node off the stage for good, with its listeners, frame calls and (by default) children. */
  destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    this.removeSelf();
    this.tellHidden();
    // What heard of the leaving may have destroyed it already.
    if (this.destroyed) return;
    this._own.destroyed = true;
    this.onDestroy();
    this.event(Events.destroyed);
    if (destroyChildren) this.removeChildren(true);
    else this.removeChildren();
    this.offAll();
    frames.clearAll(this);
    Sprite.watcher?.destroyed(this);
  }

  // ---- life ----

  protected onAwake(): void {}
  protected onEnable(): void {}
  protected onDisable(): void {}
  protected onDestroy(): void {}
  /** It has left while its `onEnable` still ran: what that began afterwards has to end too. */
  protected onTurnedBack(): void {}

  /** Runs once at the end of this frame, however often asked. */
  callLater(method: AnyFunction, ...args: unknown[]): void {
    frames.callLater(this, method, ...args);
  }

  /** Only the stage itself calls this from outside. */
  protected setOnStage(onStage: boolean): void {
    const changed: Sprite[] = [];
    this.collect(onStage, changed);
    for (const node of changed) {
      const own = node._own;
      // A hook that ran meanwhile may have moved the node back.
      if (own.onStage !== onStage || own.enabled === onStage) continue;
      own.enabled = onStage;
      if (onStage) {
        if (!own.awake) {
          own.awake = true;
          node.onAwake();
          if (!own.enabled || node.destroyed) continue;
        }
        node.onEnable();
        if (own.enabled) node.event(Events.shown);
        else node.onTurnedBack();
      } else {
        own.isLeaving = true;
        node.onDisable();
        node.tellHidden();
      }
    }
  }

  /** Before its listeners go too, where a hook of leaving destroys the node. */
  private tellHidden(): void {
    if (!this._own.isLeaving) return;
    this._own.isLeaving = false;
    this.event(Events.hidden);
  }

  private collect(onStage: boolean, into: Sprite[]): void {
    this._own.onStage = onStage;
    for (const child of this.children) if (child._own.onStage !== onStage) child.collect(onStage, into);
    into.push(this);
    if (!onStage) return;
    if (this._own.edition !== Sprite.edition) this.drawAnew();
    // What was written before it left stands yet.
    else if (this.dirty) this.invalidate(0);
  }

  /** The page has another scale. */
  protected drawAnew(): void {
    this._own.edition = Sprite.edition;
    this.invalidate(Changed.content);
    for (const child of this.children) if (child._own.edition !== Sprite.edition) child.drawAnew();
  }

  // ---- place and size ----

  get x(): number { return this._own.x; }
  set x(value: number) { if (value !== this._own.x) { this._own.x = value; this.invalidate(Changed.place); } }

  get y(): number { return this._own.y; }
  set y(value: number) { if (value !== this._own.y) { this._own.y = value; this.invalidate(Changed.place); } }

  pos(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  get width(): number { return this._own.width ?? this.measureWidth(); }
  set width(value: number) { this.resize(value, this._own.height); }

  get height(): number { return this._own.height ?? this.measureHeight(); }
  set height(value: number) { this.resize(this._own.width, value); }

  size(width: number, height: number): this {
    this.resize(width, height);
    return this;
  }

  /** Forgets the set size: the content's counts again. */
  autoSize(): void {
    this.resize(undefined, undefined);
  }

  get scaleX(): number { return this._own.scaleX; }
  set scaleX(value: number) { if (value !== this._own.scaleX) { this._own.scaleX = value; this.invalidate(Changed.place); } }

  get scaleY(): number { return this._own.scaleY; }
  set scaleY(value: number) { if (value !== this._own.scaleY) { this._own.scaleY = value; this.invalidate(Changed.place); } }

  /** How large it stands where it stays, whatever moves it meanwhile; without the nodes above. */
  get lastingScale(): number { return 1; }

  get scale(): number { return this.scaleX; }
  set scale(value: number) { this.scaleX = value; this.scaleY = value; }

  /** Degrees, clockwise. */
  get rotation(): number { return this._own.rotation; }
  set rotation(value: number) { if (value !== this._own.rotation) { this._own.rotation = value; this.invalidate(Changed.place); } }

  get pivotX(): number { return this._own.anchorX === undefined ? this._own.pivotX : this._own.anchorX * this.width; }
  set pivotX(value: number) { this._own.anchorX = undefined; this._own.pivotX = value; this.invalidate(Changed.place); }

  get pivotY(): number { return this._own.anchorY === undefined ? this._own.pivotY : this._own.anchorY * this.height; }
  set pivotY(value: number) { this._own.anchorY = undefined; this._own.pivotY = value; this.invalidate(Changed.place); }

  /** The pivot as a part of the width and height, whatever these become. */
  get anchorX(): number { return this._own.anchorX ?? 0; }
  set anchorX(value: number) { this._own.anchorX = value; this.invalidate(Changed.place); }

  get anchorY(): number { return this._own.anchorY ?? 0; }
  set anchorY(value: number) { this._own.anchorY = value; this.invalidate(Changed.place); }

  /** Whether a size was set, as opposed to following the content. */
  protected get hasWidth(): boolean { return this._own.width !== undefined; }
  protected get hasHeight(): boolean { return this._own.height !== undefined; }

  /** The content's own size; widgets with a picture or text answer theirs. */
  protected measureWidth(): number {
    let most = 0;
    for (const child of this.children) {
      if (child._own.visible) most = Math.max(most, child.x + (child.width - child.pivotX) * child.scaleX);
    }
    return most;
  }

  protected measureHeight(): number {
    let most = 0;
    for (const child of this.children) {
      if (child._own.visible) most = Math.max(most, child.y + (child.height - child.pivotY) * child.scaleY);
    }
    return most;
  }

  /** Runs after the set size changed. */
  protected sizeChanged(): void {}

  private resize(width: number | undefined, height: number | undefined): void {
    // Layout sums may give NaN; that means "not set".
    const nextWidth = Number.isNaN(width) ? undefined : width;
    const nextHeight = Number.isNaN(height) ? undefined : height;
    const own = this._own;
    if (nextWidth === own.width && nextHeight === own.height) return;
    own.width = nextWidth;
    own.height = nextHeight;
    this.invalidate(Changed.size | Changed.place);
    this.sizeChanged();
    this.raiseResize();
  }

  /** Widgets call this when their content's size changed. Listeners may resize others, not this one again. */
  protected raiseResize(): void {
    if (!this._own.resizing && this.hasListener(Events.resize)) this.tellSize();
    // Without a set size a node is as large as its children.
    const { parent } = this._own;
    if (parent && (parent._own.width === undefined || parent._own.height === undefined)) parent.raiseResize();
  }

  private tellSize(): void {
    const { width, height, _own: own } = this;
    if (width === own.toldWidth && height === own.toldHeight) return;
    own.toldWidth = width;
    own.toldHeight = height;
    own.resizing = true;
    this.event(Events.resize);
    own.resizing = false;
  }

  // ---- look ----

  get visible(): boolean { return this._own.visible; }
  set visible(value: boolean) {
    const next = Boolean(value);
    if (next === this._own.visible) return;
    this._own.visible = next;
    this.invalidate(Changed.look);
    this._own.parent?.invalidate(Changed.children);
    this._own.parent?.raiseResize();
  }

  get alpha(): number { return this._own.alpha; }
  set alpha(value: number) { if (value !== this._own.alpha) { this._own.alpha = value; this.invalidate(Changed.look); } }

  get gray(): boolean { return this._own.gray; }
  set gray(value: boolean) {
    const next = Boolean(value);
    if (next !== this._own.gray) { this._own.gray = next; this.invalidate(Changed.look); }
  }

  /** Whether it is drawn in grey; widgets may have reasons of their own. */
  get looksGray(): boolean { return this._own.gray; }

  /** Never changed in place: one list may serve many nodes. */
  get filters(): readonly Filter[] | null { return this._own.filters; }
  set filters(value: readonly Filter[] | null) { this._own.filters = value; this.invalidate(Changed.look | Changed.content); }

  /** Clips pictures and hits, in local units. */
  get clipRect(): Clip | null { return this._own.clipRect; }
  set clipRect(value: Clip | null) { this._own.clipRect = value; this.invalidate(Changed.look); }

  /**
   * Only what lies within the mask's drawing, or else its size, is seen and hit. The mask itself is not drawn. Without
   * a parent it lies in this node's own space.
   */
  get mask(): Sprite | null { return this._own.mask; }
  set mask(value: Sprite | null) {
    if (value === this._own.mask) return;
    if (this._own.mask) this._own.mask._own.maskOf = null;
    this._own.mask = value;
    if (value) {
      value._own.maskOf = this;
      value.visible = false;
    }
    this.invalidate(Changed.look);
  }

  /** Lines, rectangles, sectors and pictures drawn below the children; nothing until first used. */
  get graphics(): Graphics | null { return this._own.graphics; }
  set graphics(value: Graphics | null) { this._own.graphics = value; this.invalidate(Changed.content); }

  // ---- coordinates ----

  localToParent(point: Point): Point {
    const x = (point.x - this.pivotX) * this.scaleX;
    const y = (point.y - this.pivotY) * this.scaleY;
    const { rotation } = this._own;
    if (rotation === 0) {
      point.x = this.x + x;
      point.y = this.y + y;
    } else {
      const sin = Math.sin(rotation * DEGREES);
      const cos = Math.cos(rotation * DEGREES);
      point.x = this.x + x * cos - y * sin;
      point.y = this.y + x * sin + y * cos;
    }
    return point;
  }

  parentToLocal(point: Point): Point {
    let x = point.x - this.x;
    let y = point.y - this.y;
    const { rotation } = this._own;
    if (rotation !== 0) {
      const sin = Math.sin(-rotation * DEGREES);
      const cos = Math.cos(-rotation * DEGREES);
      [x, y] = [x * cos - y * sin, x * sin + y * cos];
    }
    // A node scaled to nothing has no inside.
    point.x = this.scaleX === 0 ? NaN : x / this.scaleX + this.pivotX;
    point.y = this.scaleY === 0 ? NaN : y / this.scaleY + this.pivotY;
    return point;
  }

  /** To stage pixels. Changes and returns the given point. */
  localToGlobal(point: Point): Point {
    // The topmost node is the stage, whose own pixels these are.
    for (let node: Sprite = this; node._own.parent; node = node._own.parent) node.localToParent(point);
    return point;
  }

  /** From stage pixels. Changes and returns the given point. */
  globalToLocal(point: Point): Point {
    if (!this._own.parent) return point;
    return this.parentToLocal(this._own.parent.globalToLocal(point));
  }

  /** From the pixels of another node. What moves and shrinks both, as a window in flight does, makes no difference. Changes and returns the given point. */
  pointFrom(node: Sprite, point: Point): Point {
    let shared = node;
    for (; shared._own.parent && !shared.contains(this); shared = shared._own.parent) shared.localToParent(point);
    return this.fromAbove(shared, point);
  }

  private fromAbove(node: Sprite, point: Point): Point {
    return this === node || !this._own.parent ? point : this.parentToLocal(this._own.parent.fromAbove(node, point));
  }

  // ---- pointer ----

  /**
   * False: neither the node nor its children can be hit. True: its own area takes the pointer too.
   * Never set: only children, until somebody listens to the pointer here.
   */
  get mouseEnabled(): boolean {
    return this._mouseEnabled ?? (this._own.mouseThrough === false || this.listensToPointer);
  }
  set mouseEnabled(value: boolean) { this._mouseEnabled = value; }

  /** True: only children can be hit, gaps fall through. */
  get mouseThrough(): boolean { return this._own.mouseThrough ?? false; }
  set mouseThrough(value: boolean) { this._own.mouseThrough = value; }

  /** Which thing of the game it shows: a press that began on another one is no click. */
  get subject(): string { return ''; }

  /** Replaces the node's own area for hits; in local units, not moved by the pivot. */
  get hitArea(): Rectangle | null { return this._own.hitArea; }
  set hitArea(value: Rectangle | null) { this._own.hitArea = value; }

  /** Shape of the mouse over the node and its children, as the page names it; empty for that of the parent. */
  get cursor(): string { return this._own.cursor; }
  set cursor(value: string) { this._own.cursor = value; }

  /** The node's own answer to the pointer, before its listeners hear the event. */
  onPointer(_event: PointerEvent): void {}

  /**
   * Raises a pointer event here and on the way up to the stage. Who begins to listen meanwhile does not hear it: a
   * press that opens a panel must not close it again.
   */
  passUp(event: PointerEvent): void {
    const path: Sprite[] = [];
    const heard: Array<readonly Listener[] | undefined> = [];
    for (let node: Sprite | null = this; node; node = node._own.parent) {
      path.push(node);
      heard.push(node.listenersOf(event.type));
    }
    for (let i = 0; i < path.length && !event.stopped; i++) {
      const node = path[i];
      if (node.destroyed) continue;
      event.currentTarget = node;
      node.onPointer(event);
      const list = heard[i];
      if (list) node.tell(event.type, list, [event]);
    }
  }

  /** The topmost node at a point of the parent's space, or null. */
  hitTest(parentX: number, parentY: number): Sprite | null {
    const own = this._own;
    if (!own.visible || this._mouseEnabled === false) return null;
    // Shared by all nodes: read before the children use it.
    work.x = parentX;
    work.y = parentY;
    const { x, y } = this.parentToLocal(work);
    if (Number.isNaN(x) || Number.isNaN(y)) return null;
    if (own.clipRect && !inside(own.clipRect, x, y)) return null;
    if (own.mask && !isWithin(maskOutline(this, own.mask), x, y)) return null;
    for (let i = this.children.length - 1; i >= 0; i--) {
      const hit = this.children[i].hitTest(x, y);
      if (hit) return hit;
    }
    if (own.mouseThrough === true || !this.mouseEnabled) return null;
    if (this.hitArea) return inside(this.hitArea, x, y) ? this : null;
    return x >= 0 && y >= 0 && x < this.width && y < this.height ? this : null;
  }

  /** Somebody listens to the pointer here, or the widget itself answers it. */
  protected get listensToPointer(): boolean { return this._own.listensToPointer; }
  protected set listensToPointer(value: boolean) { this._own.listensToPointer = value; }

  protected override listeningChanged(event: string, listened: boolean): void {
    // Stays on when the last listener goes: a panel that was clickable keeps covering what lies below.
    if (listened && pointerEvents.has(event)) this.listensToPointer = true;
    if (listened && event === Events.resize) {
      this._own.toldWidth = this.width;
      this._own.toldHeight = this.height;
    }
  }

  // ---- drawing ----

  /** Belongs to the renderer, as the next two. */
  get dirty(): number { return this._own.dirty; }
  set dirty(value: number) { this._own.dirty = value; }

  get queued(): boolean { return this._own.queued; }
  set queued(value: boolean) { this._own.queued = value; }

  get rendered(): unknown { return this._own.rendered; }
  set rendered(value: unknown) { this._own.rendered = value; }

  /** Draws what the node itself shows, below its children. Widgets draw theirs; called again after a change only. */
  paint(pen: Pen): void {
    this.paintGraphics(pen);
  }

  protected paintGraphics(pen: Pen): void {
    for (const command of this._own.graphics?.commands ?? []) pen.shape(command);
  }

  /** Tells the renderer what to write again. The renderer takes `dirty` and `queued` back when it has. */
  invalidate(what: number): void {
    const own = this._own;
    own.dirty |= what;
    own.maskOf?.invalidate(Changed.look);
    if (own.queued || !own.onStage || !Sprite.watcher) return;
    own.queued = true;
    Sprite.watcher.changed(this);
  }
}

const work: Point = { x: 0, y: 0 };

function inside(area: Rectangle, x: number, y: number): boolean {
  return x >= area.x && y >= area.y && x < area.x + area.width && y < area.y + area.height;
}
