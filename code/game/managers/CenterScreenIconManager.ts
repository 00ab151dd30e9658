import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { CenterScreenIcon, type FlightParameters } from './CenterScreenIcon';

const NEXT_MS = 150;

/** Lets gained items and learned skills show up in the middle and fly, one after another, to their buttons. */
export class CenterScreenIconManager {
  private readonly immediate = layer();
  private readonly queued = layer();
  /** Icons that wait for their turn, the oldest first. */
  private queue: CenterScreenIcon[] = [];
  private startTask = -1;
  private nextTask = -1;
  private delayedTask = -1;

  /** Shows an object as an icon that flies after `delay` ms when `move` is set. Without `move` the caller places it. */
  creatNewCenterIcon3D(delay: number, displayed: Sprite, param: FlightParameters | null = null, move = false): CenterScreenIcon {
    stage.addChild(this.immediate);
    stage.addChild(this.queued);
    for (const own of [this.immediate, this.queued]) own.scale = Common.GLOBAL_UI_SCALE;
    const icon = CenterScreenIcon.creatIcon(delay, displayed, param, move);
    if (!move) return icon;
    const timers = Common.timMgr;
    if (param?.flyType === 1) {
      this.queue.push(icon);
      this.queued.addChildAt(icon, 0);
      put(icon, param);
      if (this.startTask < 0) this.startTask = timers.setTimeout(this, this.startQueue, delay);
      return icon;
    }
    timers.clearTask(this.delayedTask);
    for (const other of [...this.immediate.children] as CenterScreenIcon[]) if (!other.move) other.moveTo();
    this.immediate.addChild(icon);
    put(icon, param);
    this.delayedTask = timers.setTimeout(icon, icon.moveTo, delay);
    return icon;
  }

  removeIcon(icon: CenterScreenIcon): void {
    if (icon.parent === this.immediate || icon.parent === this.queued) icon.removeSelf();
  }

  private startQueue(): void {
    if (this.nextTask < 0) this.nextTask = Common.timMgr.setInterval(this, this.next, NEXT_MS);
  }

  private next(): void {
    const icon = this.queue.shift();
    if (icon) {
      icon.moveTo();
      return;
    }
    Common.timMgr.clearTask(this.nextTask);
    this.nextTask = -1;
    this.startTask = -1;
  }
}

function layer(): Sprite {
  const sprite = stage.addChild(new Sprite());
  sprite.mouseEnabled = false;
  return sprite;
}

function put(icon: CenterScreenIcon, param: FlightParameters | null): void {
  if (param?.force) icon.pos(param.force.x, param.force.y);
  else Common.layoutMgr.arrangeOnce(icon, param?.offset, 'abs', 'c', 'c');
}
