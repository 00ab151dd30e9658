import type { Sprite } from '#engine/Sprite';
import { MovieAnimation } from './MovieAnimation';

/** Where the light runs in its pictures. */
const RUN = { x: 26, y: 17, width: 304, height: 67 };

/** A light that runs round something, so far inside its edge. */
export class RunningLight {
  private light: MovieAnimation | undefined;

  constructor(private readonly around: Sprite, private readonly inset = 0) {}

  show(isOn: boolean): void {
    const { around, inset, around: { parent } } = this;
    if (isOn === Boolean(this.light) || !parent) return;
    this.light?.destroy();
    this.light = undefined;
    if (!isOn) return;
    const light = (this.light = new MovieAnimation('rw_', 'task', 15));
    light.interval = 85;
    light.mouseEnabled = false;
    light.scaleX = (around.width - 2 * inset) / RUN.width;
    light.scaleY = (around.height - 2 * inset) / RUN.height;
    light.pos(around.x + inset - RUN.x * light.scaleX, around.y + inset - RUN.y * light.scaleY);
    parent.addChildAt(light, parent.getChildIndex(around) + 1);
    light.play(0, true);
  }
}
