import type { Sprite } from '#engine/Sprite';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';

/** So many steps at least. */
const STEPS = 12;

/**
 * The way of the frame that runs to and fro over the qualities until it stands on the new one. Cells count from 0; -1: it stood
 * on none.
 */
export function rollPath(from: number, to: number, cells: number): number[] {
  // Nothing was rolled: the frame stands nowhere.
  if (!(to >= 0 && to < cells)) return [to];
  const path: number[] = [];
  let at = from;
  let step = -1;
  for (let left = STEPS; left > 0 || at !== to; left--) {
    if (at < 0) [at, step] = [1, 1];
    else if (at >= cells) [at, step] = [cells - 1, -1];
    path.push(at);
    at += step;
  }
  return [...path, to];
}

/** That frame. A screen asks for a new quality, and moves the frame by a tween of `at` up to `begin`'s answer. */
export class Roll {
  /** A roll was asked for, and the frame has not come to rest. */
  isOn = false;
  /** The quality that it showed last, from 1; -1 for none. */
  private quality = -1;
  private path: readonly number[] = [];
  private step = 0;

  private readonly answer = new AwaitedAnswer(() => {
    this.rest();
    this.refused();
  });

  /** `refused`: nothing was rolled, and the player may ask again. */
  constructor(private readonly frame: Sprite, private readonly places: readonly { x: number; y: number }[], private readonly refused = (): void => {}) {}

  /** The server is asked for another quality. */
  ask(): void {
    this.isOn = true;
    this.answer.ask();
  }

  /** The frame has arrived, or nobody looks any more. */
  rest(): void {
    this.isOn = false;
    this.answer.came();
  }

  begin(quality: number): number {
    this.answer.came();
    this.path = rollPath(this.quality < 0 ? -1 : this.quality - 1, (quality - 1) % this.places.length, this.places.length);
    return this.path.length - 1;
  }

  get at(): number { return this.step; }
  set at(step: number) {
    this.step = step;
    // Some eases swing beyond the end.
    this.put(this.path[Math.min(this.path.length - 1, Math.floor(step))]);
  }

  /** Stands on a quality, without any on none. */
  stand(quality: number): void {
    this.quality = quality;
    this.step = 0;
    this.put(quality - 1);
  }

  private put(cell: number): void {
    const place = this.places[cell];
    this.frame.visible = place !== undefined;
    if (place) this.frame.pos(place.x, place.y);
  }
}
