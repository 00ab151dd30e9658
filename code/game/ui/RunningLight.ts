import type { Sprite } from '#engine/Sprite';
import { MovieAnimation } from './MovieAnimation';

/** Where the light runs in its pictures. */
const RUN = { x: 26, y: 17, width: 304, height: 67 };
const LAST_FRAME = 15;
const FRAME_MS = 85;

/** A light that runs round something, so far inside its edge: jade, or gold where the guide points. */
export class RunningLight {
  private light: MovieAnimation | undefined;

  constructor(private readonly around: Sprite, private readonly inset = 0, private readonly name: 'rw_' | 'tsan_' = 'rw_') {}

  /** Round it as it stands now. */
  show(isOn: boolean): void {
    const { around, inset, around: { parent } } = this;
    if (!isOn || !parent) {
      this.light?.destroy();
      this.light = undefined;
      return;
    }
    const light = (this.light ??= this.begin(parent));
    light.scaleX = (around.width - 2 * inset) / RUN.width;
    light.scaleY = (around.height - 2 * inset) / RUN.height;
    light.pos(around.x + inset - RUN.x * light.scaleX, around.y + inset - RUN.y * light.scaleY);
  }

  private begin(parent: Sprite): MovieAnimation {
    const light = new MovieAnimation(this.name, 'task', LAST_FRAME);
    light.interval = FRAME_MS;
    light.mouseEnabled = false;
    parent.addChildAt(light, parent.getChildIndex(this.around) + 1);
    light.play(0, true);
    return light;
  }
}
