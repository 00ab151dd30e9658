import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import type { TaskLine } from '#game/task/trackerLines';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import type { RenderBase } from '#game/ui/RenderBase';

export type TaskLineRender = RenderBase<TaskLine>;

const LEAST = 65;
const FOOT = 9;

/** A line is as high as what it says. `last`: what stands at its end. */
export function fitLine(line: Sprite & { __imgbg: Image; __taskcontent: HTMLDivCustom }, last = line.__taskcontent): void {
  line.height = Math.max(LEAST, last.y + last.contextHeight + FOOT);
  line.__imgbg.height = line.height - 2;
}

/** Whether a line of the tracker is not scrolled away. */
export function isInSight({ parent, y, height }: Sprite): boolean {
  const list = parent?.parent;
  const middle = y + height / 2 + (parent?.y ?? 0);
  return !!list && middle >= 0 && middle <= list.height;
}

const FRAMES = 15;
const FRAME_MS = 85;

/** The ground that it was drawn for. */
const GROUND = 63;

/** A light that runs round a line's ground: jade when its task is done, gold where the guide points. */
export class LineLight {
  private light: MovieAnimation | null = null;
  /** Of the ground that it runs round; 0 while it is off. */
  private height = 0;

  constructor(private readonly ground: Image, private readonly name: 'rw_' | 'tsan_') {}

  show(isOn: boolean): void {
    const { ground } = this;
    const height = isOn ? ground.height : 0;
    if (height === this.height) return;
    this.height = height;
    this.light?.destroy();
    this.light = null;
    const { parent } = ground;
    if (!isOn || !parent) return;
    this.light = new MovieAnimation(this.name, 'task', FRAMES);
    this.light.interval = FRAME_MS;
    this.light.mouseEnabled = false;
    this.light.scaleY = ground.height / GROUND;
    this.light.pos(ground.x - 28, ground.y - 19 * this.light.scaleY);
    parent.addChildAt(this.light, parent.getChildIndex(ground) + 1);
    this.light.play(0, true);
  }
}
