import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Pen } from '#engine/Pen';
import { pointer } from '#engine/pointer';
import type { Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { LEAST_LETTERS, textStretch } from '#engine/text/letterStretch';
import type { TextBlock } from '#engine/text/TextBlock';

/** A small phone held sideways. */
const PHONE = { width: 812, height: 375 };
const STAGE_HEIGHT = 720;
/** So many page pixels a finger needs. */
const FINGER = 32;
const beside = [[-1, 0], [1, 0], [0, -1], [0, 1]] as const;

/** For tests: the stage becomes that of a small phone held sideways, or of a desktop again. */
export function holdPhone(isPhone: boolean): void {
  stage.onMobile = isPhone;
  stage.pageScale = isPhone ? PHONE.height / STAGE_HEIGHT : 1;
  if (isPhone) stage.size(PHONE.width / stage.pageScale, STAGE_HEIGHT);
  else stage.size(1920, 1080);
}

/** For tests: what in a view has letters too low to be read on the screen, or cannot be hit by a finger. */
export function tooSmall(view: Sprite): string[] {
  const shown = shownIn(view);
  const pressed = shown.filter((node) => node.mouseEnabled && (node instanceof Button || node.hasListener(Events.click)));
  return [
    ...shown.flatMap(lowLetters),
    ...pressed
      .filter((node) => node.mouseThrough !== true && !isFound(node, pressed))
      .map((node) => `${node.constructor.name} ${node.name} at ${node.x}, ${node.y}, ${node.width} x ${node.height}`),
  ];
}

/** For tests: how far a window stands out of the screen, in its units. */
export function beyondScreen(window: Sprite & { seenArea?: Rectangle }): number {
  const { x, y, width, height } = window.seenArea ?? { x: 0, y: 0, width: window.width, height: window.height };
  const from = window.localToGlobal({ x, y });
  const to = window.localToGlobal({ x: x + width, y: y + height });
  return Math.max(0, -from.x, -from.y, to.x - stage.width, to.y - stage.height);
}

function shownIn(node: Sprite): Sprite[] {
  return node.visible && node.alpha ? [node, ...node.children.flatMap(shownIn)] : [];
}

function lowLetters(node: Sprite): string[] {
  const found: string[] = [];
  const scale = stage.pageScale * scaleOf(node);
  const text = (block: TextBlock): void => {
    const stretch = textStretch(node, block);
    for (const { runs } of block.lines) {
      for (const run of runs) {
        const height = run.style.size * stretch * scale;
        if (run.text.trim() && height < LEAST_LETTERS - 0.1) found.push(`"${run.text}" in letters of ${height.toFixed(1)}`);
      }
    }
  };
  node.paint({ text, picture() {}, glyph() {}, shape() {}, canvas() {} } satisfies Pen);
  return found;
}

/** Whether a finger that comes down a little beside the middle still finds something to press: this, or a neighbour. */
function isFound(node: Sprite, pressed: readonly Sprite[]): boolean {
  const middle = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  const away = (FINGER / 2 - 1) / stage.pageScale;
  const isOver = (which: readonly Sprite[], x: number, y: number): boolean => {
    pointer.move(middle.x + x * away, middle.y + y * away, 1);
    const found = which.some((near) => pointer.isOver(near));
    pointer.leave(1);
    return found;
  };
  // What nobody can press where it is, lies in a list that goes on, or below something else.
  return !isOver([node], 0, 0) || beside.every(([x, y]) => isOver(pressed, x, y) && isOver(pressed, 0.6 * x, 0.6 * y));
}

function scaleOf(node: Sprite): number {
  let scale = 1;
  for (let at: Sprite | null = node; at && at !== stage; at = at.parent) scale *= at.scaleY;
  return scale;
}
