import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Handler, type HandlerLike, runHandler } from '#engine/Handler';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { isAmongFoes } from '#game/map/ownWay';
import { ModuleEvent } from '#game/ModuleEvent';
import { isAway } from '#game/task/presence';
import { GuideFocus } from '#game/ui/guide/GuideFocus';
import { GuideArrow } from './GuideArrow';

/** A place that the newbie guide can point at. */
export interface Hotspot {
  id: string;
  target: Sprite;
  offsetX: number;
  offsetY: number;
  guideText: string;
  /** 1 a text, 2 a button or panel. */
  kind: number;
  caller: object | null;
  options: HotspotOptions;
  /** Pressed while pointed at; passed over until it is registered again. */
  used: boolean;
}

interface HotspotOptions {
  /** Direction of the arrow in degrees. */
  rot?: number;
  /** False: the words stand without a ground. */
  showBg?: boolean;
  /** Gives the target to point at, or nothing when it is not its time. */
  ask?: (spot: Hotspot) => Sprite | null | undefined;
  /** Runs on the spot's caller after so many ms of pointing; without a time never. */
  autoCallback?: HandlerLike;
  autoCallbackTime?: number;
  offsetX?: number;
  offsetY?: number;
}

const CHECK_MS = 200;
const BUTTON = 'distribute_open';

/**
 * Knows where buttons are by name: the newbie guide points at them, dialogs fly out of them, gained icons fly to them.
 * "distribute_open" + function id is a function's button, "skill_bind" + slot a skill's key.
 */
export class HotspotManager {
  /** Newest first: screens share ids, and buttons never unregister. */
  private readonly spots = new Map<string, Hotspot[]>();
  private wanted: readonly string[] = [];
  private current: { spot: Hotspot; target: Sprite; since: number; called: boolean } | null = null;
  private checkTask = -1;
  private pointer: GuideArrow | null = null;
  private focus: GuideFocus | null = null;

  /** The guide logic calls it once. */
  gameInit(): void {
    this.pointer ??= new GuideArrow();
  }

  registerHotspot(id: string, target: Sprite, guideText = '', kind = 2, caller: object | null = null, options: HotspotOptions | null = null): void {
    const others = (this.spots.get(id) ?? []).filter((spot) => spot.target !== target && !spot.target.destroyed);
    const { offsetX = 0, offsetY = 0 } = options ?? {};
    this.spots.set(id, [{ id, target, offsetX, offsetY, guideText, kind, caller, options: options ?? {}, used: false }, ...others]);
    if (this.wanted.includes(id)) this.checkSoon();
  }

  /** Forgets a target under all its ids. */
  unregisterHotspot(target: Sprite): void {
    for (const [id, spots] of this.spots) {
      if (spots.some((spot) => spot.target === target)) this.keep(id, spots.filter((spot) => spot.target !== target));
    }
  }

  unregisterHotspotString(id: string): void {
    this.keep(id, []);
  }

  /** The newest target of that id that still exists, one on the stage if possible. For a function whose button lies in a closed panel it is the panel's. */
  getHotSpotTargetById(id: string): Hotspot | null {
    const spots = this.spots.get(id)?.filter((spot) => !spot.target.destroyed) ?? [];
    const shown = spots.find((spot) => spot.target.onStage);
    if (shown) return shown;
    const holder = id.startsWith(BUTTON) ? Logics.mainScreenLogic?.holderOf(Number(id.slice(BUTTON.length))) : undefined;
    return (holder ? this.getHotSpotTargetById(BUTTON + holder) : null) ?? spots[0] ?? null;
  }

  get currentSpot(): Hotspot | null {
    return this.current?.spot ?? null;
  }

  /** So long the present spot has been pointed at. */
  get pointedMs(): number {
    return this.current ? performance.now() - this.current.since : 0;
  }

  /** Points at the first spot of the list that can be pointed at, as long as the list stands; without ids no more. */
  pointerToSpot(ids?: readonly string[] | string | null): void {
    this.wanted = typeof ids === 'string' ? [ids] : (ids ?? []);
    Common.timMgr.clearTask(this.checkTask);
    this.checkTask = this.wanted.length ? Common.timMgr.setInterval(this, this.check, CHECK_MS) : -1;
    this.check();
  }

  /** Takes the pointer off and looks at the list again in the next frame. */
  resetCurrentHotspot(): void {
    this.pointAt(null, null);
    this.checkSoon();
  }

  /** Frames run onto the present target. */
  showGuideFocus(): void {
    if (this.current) (this.focus ??= new GuideFocus()).focusTo(this.current.target);
  }

  private keep(id: string, spots: Hotspot[]): void {
    if (spots.length) this.spots.set(id, spots);
    else this.spots.delete(id);
    if (this.current?.spot.id === id) this.check();
  }

  private checkSoon(): void {
    frames.once(1, this, this.check);
  }

  private check(): void {
    // Whom players fight looks at them.
    if (isAmongFoes()) return this.pointAt(null, null);
    for (const id of this.wanted) {
      const spot = this.getHotSpotTargetById(id);
      if (!spot || spot.used || !spot.target.onStage) continue;
      const target = spot.options.ask ? spot.options.ask(spot) : spot.target;
      if (target && popupManager.canReach(target)) return this.pointAt(spot, target);
    }
    this.pointAt(null, null);
  }

  private pointAt(spot: Hotspot | null, target: Sprite | null): void {
    const { current } = this;
    if (current && current.spot === spot && current.target === target) return this.callWhenDue();
    if (!current && !spot) return;
    current?.target.off(Events.click, this, this.onPressed);
    this.current = spot && target ? { spot, target, since: performance.now(), called: false } : null;
    if (this.current) {
      target!.on(Events.click, this, this.onPressed);
      this.pointer?.point(spot!, target!);
    } else this.pointer?.clear();
    Common.evtMgr.dispatch(ModuleEvent.currguide_id, spot?.id ?? null);
  }

  private callWhenDue(): void {
    const { current } = this;
    const { autoCallback, autoCallbackTime } = current!.spot.options;
    if (!autoCallback || !autoCallbackTime || current!.called) return;
    // Whoever presses things himself there is not done.
    if (performance.now() - current!.since < autoCallbackTime || !isAway(autoCallbackTime) || Logics.driverLogic.isHeld('press')) return;
    current!.called = true;
    const { caller } = current!.spot;
    runHandler(typeof autoCallback === 'function' ? new Handler(caller, autoCallback) : autoCallback);
  }

  private onPressed(): void {
    if (!this.current) return;
    this.current.spot.used = true;
    this.resetCurrentHotspot();
  }
}
