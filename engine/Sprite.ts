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
  /** What its parent keeps so. */
  above: Own | null = null;
  onStage = false;
  enabled = false;
  awake = false;
  /** Its hooks of leaving run, its listeners have not heard yet. */
  isLeaving = false;
  /** Somebody has listened to it, and listens to its size. */
  wasHeard = false;
  sizeIsHeard = false;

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
  mouseEnabled: boolean | undefined;
  mouseThrough: boolean | undefined;
  listensToPointer = false;
  cursor = '';

  dirty: number = Changed.all;
  queued = false;
  rendered: unknown = null;

  constructor(readonly node: Sprite, public edition: number) {}

  get parent(): Sprite | null { return this.above && this.above.node; }

  invalidate(what: number): void {
    this.dirty |= what;
    if (this.maskOf) this.maskOf.invalidate(Changed.look);
    if (this.queued || !this.onStage || !Sprite.watcher) return;
    this.queued = true;
    Sprite.watcher.changed(this.node);
  }

  /** The node itself counts, too. */
  isIn(other: Own): boolean {
    for (let at: Own | null = this; at; at = at.above) if (at === other) return true;
    return false;
  }

  /** Raises an event that most nodes have no listener for. */
  event(name: string): void {
    if (this.wasHeard) this.node.event(name);
  }

  /** Its content's size may have changed. */
  raiseResize(): void {
    if (this.sizeIsHeard && !this.resizing) this.tellSize();
    // Without a set size a node is as large as its children.
    const { above } = this;
    if (above && (above.width === undefined || above.height === undefined)) above.raiseResize();
  }

  private tellSize(): void {
    const { width, height } = this.node;
    if (width === this.toldWidth && height === this.toldHeight) return;
    this.toldWidth = width;
    this.toldHeight = height;
    this.resizing = true;
    this.node.event(Events.resize);
    this.resizing = false;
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
  private readonly _own = new Own(this, Sprite.edition);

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
    for (let at: Own | null = this._own; at; at = at.above) {
      const { x, y } = at.node.globalToLocal({ ...middle });
      const { visible, clipRect } = at;
      if (!visible || (clipRect && !inside(clipRect, x, y))) return false;
    }
    return this._own.onStage;
  }

  addChild<T extends Sprite>(child: T): T {
    return this.addChildAt(child, Infinity);
  }

  /** An index past the end means the top. A child held already only changes its place. */
  addChildAt<T extends Sprite>(child: T, index: number): T {
    const { _own: own } = this;
    const { _own: its } = child;
    if (its.destroyed) throw new Error(`a destroyed ${child.constructor.name} cannot be added to ${this.constructor.name}`);
    if (own.isIn(its)) throw new Error(`${child.constructor.name} cannot be added to itself or its own child`);
    const children = this.children as Sprite[];
    const before = its.above;
    if (before === own) {
      children.splice(children.indexOf(child), 1);
      children.splice(Math.max(0, Math.min(index, children.length)), 0, child);
      own.invalidate(Changed.children);
      return child;
    }
    if (before) {
      const siblings = before.node.children as Sprite[];
      siblings.splice(siblings.indexOf(child), 1);
      before.invalidate(Changed.children);
    }
    if (index >= children.length) children.push(child);
    else children.splice(Math.max(0, index), 0, child);
    its.above = own;
    own.invalidate(Changed.children);
    before?.raiseResize();
    own.raiseResize();
    if (its.onStage !== own.onStage) child.setOnStage(own.onStage);
    return child;
  }

  removeChild<T extends Sprite>(child: T): T {
    const { _own: own } = this;
    const { _own: its } = child;
    if (its.above !== own) return child;
    const children = this.children as Sprite[];
    children.splice(children.indexOf(child), 1);
    its.above = null;
    own.invalidate(Changed.children);
    own.raiseResize();
    if (its.onStage) child.setOnStage(false);
    return child;
  }

  removeChildren(destroy = false): void {
    if (!this.children.length) return;
    for (const child of [...this.children]) {
      if (destroy) child.destroy();
      else this.removeChild(child);
    }
  }

  removeSelf(): this {
    this._own.above?.node.removeChild(this);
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
    if (child._own.above === this._own) this.addChildAt(child, index);
  }

  /** The node itself counts as contained. */
  contains(node: Sprite | null): boolean {
    return node !== null && node._own.isIn(this._own);
  }

  /** Takes the node off the stage for good, with its listeners, frame calls and (by default) children. */
  destroy(destroyChildren = true): void {
    const own = this._own;
    if (own.destroyed) return;
    this.removeSelf();
    Sprite.tellHidden(own);
    // What heard of the leaving may have destroyed it already.
    if (own.destroyed) return;
    own.destroyed = true;
    this.onDestroy();
    own.event(Events.destroyed);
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
    const changed: Own[] = [];
    Sprite.collect(this, onStage, changed);
    for (const own of changed) {
      // A hook that ran meanwhile may have moved the node back.
      if (own.onStage !== onStage || own.enabled === onStage) continue;
      own.enabled = onStage;
      const { node } = own;
      if (onStage) {
        if (!own.awake) {
          own.awake = true;
          node.onAwake();
          if (!own.enabled || own.destroyed) continue;
        }
        node.onEnable();
        if (own.enabled) own.event(Events.shown);
        else node.onTurnedBack();
      } else {
        own.isLeaving = true;
        node.onDisable();
        Sprite.tellHidden(own);
      }
    }
  }

  /** Before its listeners go too, where a hook of leaving destroys the node. */
  private static tellHidden(own: Own): void {
    if (!own.isLeaving) return;
    own.isLeaving = false;
    own.event(Events.hidden);
  }

  private static collect(node: Sprite, onStage: boolean, into: Own[]): void {
    const own = node._own;
    own.onStage = onStage;
    for (const child of node.children) if (child._own.onStage !== onStage) Sprite.collect(child, onStage, into);
    into.push(own);
    if (!onStage) return;
    if (own.edition !== Sprite.edition) node.drawAnew();
    // What was written before it left stands yet.
    else if (own.dirty) own.invalidate(0);
  }

  /** The page has another scale. */
  protected drawAnew(): void {
    this._own.edition = Sprite.edition;
    this.invalidate(Changed.content);
    for (const child of this.children) if (child._own.edition !== Sprite.edition) child.drawAnew();
  }

  // ---- place and size ----

  get x(): number { return this._own.x; }
  set x(value: number) {
    const own = this._own;
    if (value !== own.x) { own.x = value; own.invalidate(Changed.place); }
  }

  get y(): number { return this._own.y; }
  set y(value: number) {
    const own = this._own;
    if (value !== own.y) { own.y = value; own.invalidate(Changed.place); }
  }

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
  set scaleX(value: number) {
    const own = this._own;
    if (value !== own.scaleX) { own.scaleX = value; own.invalidate(Changed.place); }
  }

  get scaleY(): number { return this._own.scaleY; }
  set scaleY(value: number) {
    const own = this._own;
    if (value !== own.scaleY) { own.scaleY = value; own.invalidate(Changed.place); }
  }

  /** How large it stands where it stays, whatever moves it meanwhile; without the nodes above. */
  get lastingScale(): number { return 1; }

  get scale(): number { return this.scaleX; }
  set scale(value: number) { this.scaleX = value; this.scaleY = value; }

  /** Degrees, clockwise. */
  get rotation(): number { return this._own.rotation; }
  set rotation(value: number) {
    const own = this._own;
    if (value !== own.rotation) { own.rotation = value; own.invalidate(Changed.place); }
  }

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
      const { visible, x, scaleX } = child._own;
      if (visible) most = Math.max(most, x + (child.width - child.pivotX) * scaleX);
    }
    return most;
  }

  protected measureHeight(): number {
    let most = 0;
    for (const child of this.children) {
      const { visible, y, scaleY } = child._own;
      if (visible) most = Math.max(most, y + (child.height - child.pivotY) * scaleY);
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
    own.invalidate(Changed.size | Changed.place);
    this.sizeChanged();
    own.raiseResize();
  }

  /** Widgets call this when their content's size changed. Listeners may resize others, not this one again. */
  protected raiseResize(): void {
    this._own.raiseResize();
  }

  // ---- look ----

  get visible(): boolean { return this._own.visible; }
  set visible(value: boolean) {
    const next = Boolean(value);
    const own = this._own;
    if (next === own.visible) return;
    own.visible = next;
    own.invalidate(Changed.look);
    own.above?.invalidate(Changed.children);
    own.above?.raiseResize();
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
    const { rotation, scaleX, scaleY, x: left, y: top } = this._own;
    const x = (point.x - this.pivotX) * scaleX;
    const y = (point.y - this.pivotY) * scaleY;
    if (rotation === 0) {
      point.x = left + x;
      point.y = top + y;
    } else {
      const sin = Math.sin(rotation * DEGREES);
      const cos = Math.cos(rotation * DEGREES);
      point.x = left + x * cos - y * sin;
      point.y = top + x * sin + y * cos;
    }
    return point;
  }

  parentToLocal(point: Point): Point {
    const { rotation, scaleX, scaleY, x: left, y: top } = this._own;
    let x = point.x - left;
    let y = point.y - top;
    if (rotation !== 0) {
      const sin = Math.sin(-rotation * DEGREES);
      const cos = Math.cos(-rotation * DEGREES);
      [x, y] = [x * cos - y * sin, x * sin + y * cos];
    }
    // A node scaled to nothing has no inside.
    point.x = scaleX === 0 ? NaN : x / scaleX + this.pivotX;
    point.y = scaleY === 0 ? NaN : y / scaleY + this.pivotY;
    return point;
  }

  /** To stage pixels. Changes and returns the given point. */
  localToGlobal(point: Point): Point {
    // The topmost node is the stage, whose own pixels these are.
    for (let at = this._own; at.above; at = at.above) at.node.localToParent(point);
    return point;
  }

  /** From stage pixels. Changes and returns the given point. */
  globalToLocal(point: Point): Point {
    const { above } = this._own;
    return above ? this.parentToLocal(above.node.globalToLocal(point)) : point;
  }

  /** From the pixels of another node. What moves and shrinks both, as a window in flight does, makes no difference. Changes and returns the given point. */
  pointFrom(node: Sprite, point: Point): Point {
    let shared = node._own;
    for (; shared.above && !this._own.isIn(shared); shared = shared.above) shared.node.localToParent(point);
    return this.fromAbove(shared, point);
  }

  private fromAbove(node: Own, point: Point): Point {
    const own = this._own;
    return own === node || !own.above ? point : this.parentToLocal(own.above.node.fromAbove(node, point));
  }

  // ---- pointer ----

  /**
   * False: neither the node nor its children can be hit. True: its own area takes the pointer too.
   * Never set: only children, until somebody listens to the pointer here.
   */
  get mouseEnabled(): boolean {
    const { mouseEnabled, mouseThrough, listensToPointer } = this._own;
    return mouseEnabled ?? (mouseThrough === false || listensToPointer);
  }
  set mouseEnabled(value: boolean) { this._own.mouseEnabled = value; }

  /** True: only children can be hit, gaps fall through. */
  get mouseThrough(): boolean { return this._own.mouseThrough ?? false; }
  set mouseThrough(value: boolean) { this._own.mouseThrough = value; }

  /** Which thing of the game it shows: a press that began on another one is no click. */
  get subject(): string { return ''; }

  /** A window, a tip or a panel that is no longer shown: quick presses that go on in its place still mean it, and not what lay behind it. */
  get hasClosed(): boolean { return false; }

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
    for (let at: Own | null = this._own; at; at = at.above) {
      const { node } = at;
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
    if (!own.visible || own.mouseEnabled === false) return null;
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
    const own = this._own;
    own.wasHeard = true;
    if (event !== Events.resize) return;
    own.sizeIsHeard = listened;
    if (!listened) return;
    own.toldWidth = this.width;
    own.toldHeight = this.height;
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
    this._own.invalidate(what);
  }
}

const work: Point = { x: 0, y: 0 };

function inside(area: Rectangle, x: number, y: number): boolean {
  return x >= area.x && y >= area.y && x < area.x + area.width && y < area.y + area.height;
}
