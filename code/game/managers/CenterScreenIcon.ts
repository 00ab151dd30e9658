import { Ease } from '#engine/Ease';
import { Handler, type HandlerLike, runHandler } from '#engine/Handler';
import { Sprite, type Point } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { functionTable } from '#game/mainscreen/functionTable';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { bezier } from '#game/utils/bezier';

/** Where an icon flies and how. */
export interface FlightParameters {
  /** 1: waits for its turn. */
  flyType?: number;
  /** "skill_bind" to a skill's key, "distribute_open" to a function's button, anything else to `spot`. */
  type?: string;
  key?: number | string;
  /** Scale at arrival. */
  scale?: number;
  /** Function whose button is the goal. */
  tag?: number;
  spot?: { target: Sprite; offsetX?: number; offsetY?: number } | null;
  /** Bends the way towards this point. */
  bezier?: Point;
  /** Start; without it the middle of the screen, moved by `offset`. */
  force?: Point;
  offset?: Point;
  /** Flies the icon itself, given (icon, x, y, caller, completion). */
  tween?: (icon: CenterScreenIcon, x: number, y: number, caller: CenterScreenIcon, complete: () => void) => void;
  /** Called at arrival with the elements of `param`. */
  complete?: HandlerLike;
  caller?: object | null;
  param?: readonly unknown[];
}

const FLIGHT_MS = 1000;
/** Whatever happens to it until then, or to a flight that others animate, an icon has arrived. */
const LATEST_MS = 1500;
/** The first function of a family carries its button. */
const FAMILY = 10_000;

/** One icon that shows up in the middle of the screen and flies to where it belongs. */
export class CenterScreenIcon extends Sprite {
  /** Under way. */
  move = false;
  private displayed: Sprite | null = null;
  private param: FlightParameters | null = null;
  private removeTask = -1;
  private deadlineTask = -1;

  static creatIcon(delay: number, displayed: Sprite, param: FlightParameters | null = null, move = false): CenterScreenIcon {
    const icon = new CenterScreenIcon();
    icon.displayed = displayed;
    icon.param = param;
    displayed.removeSelf();
    icon.addChild(displayed).pos(0, 0);
    if (move) icon.deadlineTask = Common.timMgr.setTimeout(icon, icon.arrive, LATEST_MS);
    else if (delay > 0) icon.removeTask = Common.timMgr.setTimeout(icon, icon.remove, delay);
    return icon;
  }

  /** Starts the flight. */
  moveTo(): void {
    const { param, displayed } = this;
    if (!param || !displayed) return;
    this.move = true;
    const spot = goalOf(param);
    if (!spot) return this.arrive();
    const to = this.placeOf(spot, displayed);
    if (param.tween) {
      param.tween(this, to.x, to.y, this, () => this.arrive());
      return;
    }
    // This one ends for certain, and an icon that has waited for its turn would vanish on the way.
    Common.timMgr.clearTask(this.deadlineTask);
    const from = { x: this.x, y: this.y };
    const scale = param.scale ?? 1;
    const start = this.scaleX;
    const flight = { t: 0 };
    const way = param.bezier ? [from, param.bezier, to] : [from, to];
    const place = { x: 0, y: 0 };
    Tween.to(flight, { t: 1 }, FLIGHT_MS, Ease.strongIn, () => this.arrive(), 0, () => {
      if (this.param !== param) return;
      const { t } = flight;
      const { x, y } = bezier(way, t, place);
      this.pos(x, y);
      this.scale = start + (scale - start) * t;
    });
  }

  /** Takes the icon away. Twice does nothing more. */
  remove(): void {
    const { displayed } = this;
    const timers = Common.timMgr;
    timers.clearTask(this.removeTask);
    timers.clearTask(this.deadlineTask);
    this.removeTask = -1;
    this.deadlineTask = -1;
    this.move = false;
    this.param = null;
    this.displayed = null;
    Tween.clearAll(this);
    if (displayed) {
      if (displayed instanceof ItemIconRender) ItemIconRender.release(displayed);
      else displayed.destroy();
    }
    this.destroy();
  }

  private arrive(): void {
    const { param } = this;
    if (!param) return;
    // First: what it calls may start the next flight.
    this.param = null;
    const { complete, caller, param: values = [] } = param;
    runHandler(typeof complete === 'function' ? new Handler(caller ?? null, complete) : complete, ...values);
    this.remove();
  }

  private placeOf({ target, offsetX = 0, offsetY = 0 }: NonNullable<FlightParameters['spot']>, displayed: Sprite): Point {
    const { parent } = this;
    if (!target.onStage || !parent) {
      const middle = { x: Game.viewWidth / 2, y: Game.viewHeight / 2 };
      return parent ? parent.globalToLocal(middle) : middle;
    }
    const goal = parent.globalToLocal(target.localToGlobal({ x: 0, y: 0 }));
    const now = parent.globalToLocal(displayed.localToGlobal({ x: 0, y: 0 }));
    return { x: this.x + goal.x - now.x + offsetX, y: this.y + goal.y - now.y + offsetY };
  }
}

function goalOf({ type, key, tag = 0, spot }: FlightParameters): FlightParameters['spot'] {
  const spots = Common.hotSpotManager;
  if (type === 'skill_bind') return spots.getHotSpotTargetById(`skill_bind${key}`);
  if (type !== 'distribute_open') return spot;
  return spots.getHotSpotTargetById(`distribute_open${functionTable.row(tag)?.link || tag}`)
    ?? spots.getHotSpotTargetById(`distribute_open${FAMILY * Math.floor(tag / FAMILY)}`);
}
