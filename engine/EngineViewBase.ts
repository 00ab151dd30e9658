import type { Carried } from '#core/EName';
import { Endings } from './Endings';
import { Latest } from './Latest';
import type { EaseFunction } from './Ease';
import type { EventDispatcher } from './EventDispatcher';
import { Events, type PointerEvent } from './Events';
import { runHandler, type AnyFunction, type HandlerLike } from './Handler';
import { pointer } from './pointer';
import { popupManager } from './PopupManager';
import type { Sprite } from './Sprite';
import { Tween, type TweenValues } from './Tween';
import { View } from './View';

/** A list of resources that a view loads when it is shown: kind 2 a picture, 3 an atlas, 5 a kit package. */
export interface ViewLoadList {
  readonly length: number;
  addLoad(kind: number, name: string): void;
  startLoad(caller?: object | null, each?: AnyFunction | null, all?: AnyFunction | null): void;
  /** Releases what was loaded; with `clearRes` the entries go too. */
  destroy(clearRes?: boolean): void;
}

/** The notification bus and the clock that shown screens use. */
interface ScreenServices {
  readonly bus: {
    listen(name: string, caller: object, handler: AnyFunction): unknown;
    cancel(name: string, caller: object, handler: AnyFunction): unknown;
  };
  readonly timers: {
    setInterval(caller: object, handler: AnyFunction, ms: number): number;
    setTimeout(caller: object, handler: AnyFunction, ms: number): number;
    clearTask(id: number): void;
  };
  /** Runs something for a follower, who is told of the next change of what was read meanwhile. */
  workOut(follower: { dataChanged(): void }, work: () => void): void;
}

/** What others do shows so soon. */
const ASK_AGAIN_MS = 5000;

/** What a view alone keeps, in one object: see `Own` of the nodes. */
class Kept {
  readonly loads = new Latest();
  /** Entries of the list that have come. */
  loaded = 0;
  readonly shown = new Endings();
  /** What redraws itself, by what draws it. */
  followed: Map<(this: never) => void, () => void> | undefined;
  endCount: (() => void) | undefined;
}

/**
 * A view with resources of its own: it lists them in `_hideLoadUI`, they load at each show and are released at each hide,
 * and `onConstruct` runs when all have come.
 */
export class EngineViewBase extends View {
  /** The class of the load lists; the launcher puts its own here at start. */
  static loadListClass: (new () => ViewLoadList) | null = null;
  /** Set by the game before its first screen. */
  static services: ScreenServices | null = null;

  protected _loadUI: ViewLoadList | null = null;
  protected _hideLoadComplete = false;
  /** Release the resources at each hide and load them again at the next show. */
  protected _destroyRes = true;
  protected _isPopup = false;
  readonly #kept = new Kept();

  /** True while the view sits in a parent, once it has been shown. */
  get isPopup(): boolean {
    return this._isPopup && this.parent !== null;
  }

  override get hasClosed(): boolean { return !this.isPopup; }

  get _hideLoadUI(): ViewLoadList {
    return (this._loadUI ??= this.makeLoadList());
  }

  protected makeLoadList(): ViewLoadList {
    return new (EngineViewBase.loadListClass ?? NoLoadList)();
  }

  addLoad(kind: number, name: string): void {
    this._hideLoadUI.addLoad(kind, name);
  }

  protected override onEnable(): void {
    super.onEnable();
    this._isPopup = true;
    this.startLoad();
  }

  protected override onDisable(): void {
    super.onDisable();
    this.#kept.shown.run();
    this.destroyLoad();
  }

  protected override onTurnedBack(): void {
    this.#kept.shown.run();
  }

  // ---- what lasts as long as the view is shown: begin it in `onEnable`, its end comes by itself ----
  // Each gives back what ends it earlier.

  /** Runs when the view is hidden or destroyed. */
  protected whileShown(end: () => void): () => void {
    return this.#kept.shown.add(end);
  }

  /** Hears a notification. */
  protected listen<Name extends string>(name: Name, method: (this: this, ...values: Carried<Name>) => unknown): () => void {
    const { bus } = servicesOf(this);
    bus.listen(name, this, method as AnyFunction);
    return this.whileShown(() => bus.cancel(name, this, method as AnyFunction));
  }

  /** Hears an event of a component or record. */
  protected hear(source: EventDispatcher, event: string, method: (this: this, ...values: never[]) => unknown): () => void {
    source.on(event, this, method as AnyFunction);
    return this.whileShown(() => source.off(event, this, method as AnyFunction));
  }

  /**
   * Draws now, and again after each change of what the drawing has read of the game: amounts, balances, purchases, conditions,
   * open functions. Asked for again, it only draws.
   */
  protected keepDrawn(draw: (this: this) => void): void {
    const followed = (this.#kept.followed ??= new Map());
    let redraw = followed.get(draw);
    if (!redraw) {
      const { workOut } = servicesOf(this);
      const follower = { dataChanged: () => this.callLater(redraw!) };
      const work = (): void => draw.call(this);
      redraw = () => { if (followed.has(draw)) workOut(follower, work); };
      followed.set(draw, redraw);
      this.whileShown(() => void followed.delete(draw));
    }
    redraw();
  }

  protected onClick(target: Sprite, method: (this: this, event: PointerEvent) => unknown): () => void {
    return this.hear(target, Events.click, method);
  }

  /** Runs at once and then every so many milliseconds. The method gets what ends it: the first run may be the last. */
  protected every(ms: number, method: (this: this, end: () => void) => unknown): () => void {
    const { timers } = servicesOf(this);
    const task = timers.setInterval(this, () => method.call(this, end), ms);
    const end = this.whileShown(() => timers.clearTask(task));
    method.call(this, end);
    return end;
  }

  protected after(ms: number, method: (this: this) => unknown): () => void {
    const { timers } = servicesOf(this);
    const task = timers.setTimeout(this, () => {
      end();
      method.call(this);
    }, ms);
    const end = this.whileShown(() => timers.clearTask(task));
    return end;
  }

  /** Asks for what others change and no server tells by itself: at once, and again and again while the player has the view before him. */
  protected keepAsked(ask: (this: this) => unknown): void {
    ask.call(this);
    const { timers } = servicesOf(this);
    const task = timers.setInterval(this, () => { if (popupManager.canReach(this)) ask.call(this); }, ASK_AGAIN_MS);
    this.whileShown(() => timers.clearTask(task));
  }

  /**
   * Counts seconds down and tells how many are left, at once and then down to 0. Only what is seen has a time: while the view waits
   * for its place, or lies behind a window, the count stands still. A view has one; asked for again, it begins anew. What the player
   * has once seen counts on unseen while `goesOn` says so.
   */
  protected countSeen(seconds: number, tell: (this: this, left: number) => unknown, goesOn?: () => boolean): void {
    const { timers } = servicesOf(this);
    this.#kept.endCount?.();
    let left = seconds;
    let wasSeen = false;
    let isKnown = false;
    const task = timers.setInterval(this, () => {
      isKnown ||= wasSeen;
      const isSeen = popupManager.canReach(this) || (isKnown && goesOn?.() === true);
      // Nothing ends under the finger that is just pressing it.
      if (isSeen && wasSeen && !pointer.isPressed(this)) {
        left -= 1;
        if (!left) end();
        tell.call(this, left);
      }
      wasSeen = isSeen;
    }, 1000);
    const end = this.whileShown(() => timers.clearTask(task));
    this.#kept.endCount = end;
    // By then it has its place, or none.
    this.callLater(() => { wasSeen = popupManager.canReach(this); });
    tell.call(this, left);
  }

  protected tween(target: object, values: TweenValues, ms: number, ease: EaseFunction | null = null, done: HandlerLike = null, delay = 0): Tween {
    const tween = Tween.to(target, values, ms, ease, () => {
      end();
      runHandler(done);
    }, delay);
    const end = this.whileShown(() => tween.clear());
    return tween;
  }

  // ---- resources ----

  override destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChildren);
    this.#kept.shown.run();
    this.destroyLoad(true);
  }

  startLoad(): void {
    const list = this._loadUI;
    if (!list?.length) {
      this._hideLoadComplete = true;
      return;
    }
    if (this._hideLoadComplete && !this._destroyRes && this.#kept.loaded === list.length) return;
    this._hideLoadComplete = false;
    this.#kept.loaded = list.length;
    const stillWanted = this.#kept.loads.only((all: boolean, loaded?: unknown) => (all ? this.hide_loadTotalComplete() : this.hide_loadSingleComplete(loaded)));
    list.startLoad(this, (loaded: unknown) => stillWanted(false, loaded), () => stillWanted(true));
  }

  destroyLoad(clearRes = false): void {
    if (!this._destroyRes && !clearRes) return;
    this.#kept.loads.drop();
    this._loadUI?.destroy(clearRes);
    if (clearRes) this._loadUI = null;
  }

  hide_loadSingleComplete(_loaded: unknown): void {}

  hide_loadTotalComplete(): void {
    this._hideLoadComplete = true;
    this.checkConstruct();
  }

  checkConstruct(): void {
    if (this._hideLoadComplete) this.onConstruct();
  }

  /** Build here what needs the view's own resources. */
  protected onConstruct(): void {}
}

function servicesOf(view: EngineViewBase): ScreenServices {
  if (!EngineViewBase.services) throw new Error(`${view.constructor.name} is shown before the game has a bus and a clock`);
  return EngineViewBase.services;
}

/** Stands in until the launcher has installed a loader: nothing is fetched, everything counts as missing. */
class NoLoadList implements ViewLoadList {
  length = 0;
  addLoad(): void { this.length += 1; }
  startLoad(): void {}
  destroy(clearRes?: boolean): void { if (clearRes) this.length = 0; }
}
