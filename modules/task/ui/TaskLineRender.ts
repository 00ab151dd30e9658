import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import type { TaskLine } from '#game/task/trackerLines';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { RenderBase } from '#game/ui/RenderBase';
import { RunningLight } from '#game/ui/RunningLight';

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

/** A light round a line's ground: jade when its task is done, gold where the guide points. */
export const lineLight = (ground: Image, name: 'rw_' | 'tsan_'): RunningLight => new RunningLight(ground, -2, name);
