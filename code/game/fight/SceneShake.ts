/*
 * Shakes one 3D object at a time with a timer and a tween. startQuake notes the rest position and
 * scale, then an interval moves the object about that rest while a tween swells it. Once server
 * time reaches endMs, or another quake starts, forceComplete stops both and writes the rest back.
 */
import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Tween } from '#engine/Tween';
import type { Node3D } from '#engine/world/Node3D';
import { Common } from '#game/Common';

type Axis = 'x' | 'y' | 'z';

/** The height at which the camera rests. */
const HEIGHT = 10.6;
const TICK_MS = 10;
const STEP = 0.02;
const [OUT_MS, BACK_MS] = [80, 50];

/** Jolts a 3D object: it jumps to and fro on some axes, and swells a little. Another jolt meanwhile goes on from the same rest. */
export class SceneShake {
  private target: Node3D | null = null;
  private axes: readonly Axis[] = [];
  private readonly place = { x: 0, y: 0, z: 0 };
  private readonly scale = { x: 1, y: 1, z: 1 };
  private strength = 0;
  private side = -1;
  private endMs = 0;
  private task = -1;
  private swell: Tween | null = null;

  /** A shake is running. */
  get start(): boolean { return this.target !== null; }

  startQuake(ms = 150, target: Node3D | null = null, axes = 'xy', strength = 15, scaleX = 0.1, scaleY = 0.1, scaleZ = 0.1): void {
    if (!target) return;
    // Must run before the rest is read, or a second jolt would take a displaced position as its
    // rest.
    this.forceComplete();
    this.target = target;
    this.axes = [...axes].filter((axis): axis is Axis => 'xyz'.includes(axis));
    const { position, scale } = target;
    // The rest for y is HEIGHT, whatever the target's own y is.
    assign(this.place, { x: position.x, y: HEIGHT, z: position.z });
    assign(this.scale, { x: scale.x, y: scale.y, z: scale.z });
    this.strength = strength / 2;
    this.endMs = Common.timMgr.serverTime + ms;
    this.task = Common.timMgr.setInterval(this, this.tick, TICK_MS);
    const { x, y, z } = this.scale;
    // Out and back take 130 ms, within the default 150; a shorter shake cuts the swell off.
    this.swell = Tween.to(scale, { x: x + scaleX, y: y + scaleY, z: z + scaleZ }, OUT_MS, Ease.bounceOut, () => {
      this.swell = Tween.to(scale, { x, y, z }, BACK_MS, Ease.bounceOut);
    });
  }

  /** Ends the shake: all is as it was. */
  forceComplete(): void {
    const { target } = this;
    if (!target) return;
    this.target = null;
    Common.timMgr.clearTask(this.task);
    this.swell?.clear();
    this.swell = null;
    for (const axis of this.axes) target.position[axis] = this.place[axis];
    target.scale.set(this.scale.x, this.scale.y, this.scale.z);
  }

  private tick(): void {
    if (Common.timMgr.serverTime >= this.endMs) return this.forceComplete();
    // At the default strength 15, halved to 7.5, the offset measures 0.075 to 0.15, on alternating
    // sides.
    const offset = this.side * STEP * this.strength * Math.max(0.5, Math.random());
    this.side = -this.side;
    // An axis whose rest is exactly 0 stays still.
    for (const axis of this.axes) if (this.place[axis] !== 0) this.target!.position[axis] = this.place[axis] + offset;
  }
}
