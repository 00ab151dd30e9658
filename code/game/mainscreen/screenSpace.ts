import type { Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** The role stands in the middle of the screen: his name so far above it, and what is free for him at either side, in the world's pixels. */
const HEAD = 185;
const ROOM = 80;

/** The first row of icons ends here. */
const ROW_FOOT = 108;

/** The bars at the lower edge, and the small buttons above them. */
const BARS = 162;
/** The tracker shows at least its tabs and two tasks. */
const TRACKER = { width: 310, least: 174 };
/** The story's panel, which stands in its place at first, is wider. */
const STORY = 345;
/** What most reminders take. */
const REMINDER = 160;
/** Lower screens have no room below the player's tasks. */
const TALL = 940;

/** On narrow screens the large icons shrink, so that they leave the middle free. */
export function iconScale(): number {
  return stage.onMobile ? 1 : Math.min(1, Game.scaleWidth / 1520);
}

/** The screen's units that one of the world's pixels takes. */
const perPixel = (): number => Game.scaleHeight / Common.mapCamera.viewHeight;

/** Where the role's name begins. */
const headTop = (): number => Game.scaleHeight / 2 - HEAD * perPixel();

/** The frame of the chosen target stands right above the role's head, in the middle and below the first icons; phones have a low one. */
export function targetFrame(): { y: number; width: number; height: number } {
  const height = stage.onMobile ? 52 : 90;
  return { y: Math.max(ROW_FOOT * iconScale(), headTop() - height), width: stage.onMobile ? 440 : Math.min(600, Math.round(0.44 * Game.scaleWidth)), height };
}

/** Panels of maps that stand where the player's tasks do: those are hidden meanwhile. */
export const inTasksPlace = new Set<Sprite>();

/** Whether anything has room between the player's tasks and the bars. */
export const isTall = (): boolean => !stage.onMobile && Game.scaleHeight >= TALL;

/** So far down icons may push the player's tasks. */
export const lowestTracker = (): number => Game.scaleHeight - BARS - TRACKER.least;

/** How far beside the middle something so wide stands that leaves the player's tasks free. */
export function besideTasks(width: number): number {
  const edge = Math.max(0, Game.scaleWidth - width) / 2;
  return stage.onMobile ? 0 : -Math.min(edge, Math.max(0, STORY - edge));
}

/** What is left for the tracker that begins there. On tall screens a reminder stands below it. */
export const trackerRoom = (top: number): number => Game.scaleHeight - BARS - (isTall() ? REMINDER : 0) - top;

/** What icons at the upper edge leave free: the plates in the corners, the role, his target, his tasks, and on phones what steers him. */
export function takenSpace(): Rectangle[] {
  const { scaleWidth: width, scaleHeight: height } = Game;
  const frame = targetFrame();
  const room = ROOM * perPixel();
  const target = { x: (width - frame.width) / 2, y: frame.y, width: frame.width, height: frame.height };
  const role = { x: width / 2 - room, y: headTop(), width: 2 * room, height };
  const corners = stage.onMobile
    // Below the small buttons the way out of a map; at the left the tasks and what reminds, at the right the skills.
    ? [{ x: 0, y: 0, width: 598, height: 196 }, { x: width - 446, y: 0, width: 446, height: 209 }, { x: 0, y: 196, width: 444, height }, { x: 0, y: 340, width: 580, height }, { x: width / 2, y: 322, width, height }]
    : [{ x: 0, y: 0, width: 482, height: 150 }, { x: width - 246, y: 0, width: 246, height: 88 }, { x: width - TRACKER.width, y: lowestTracker(), width, height }, { x: 0, y: 150, width: width / 2, height }];
  return [target, role, ...corners];
}
