import type { Rectangle } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

/** The role stands in the middle of the screen: his name so far above it, and what is free for him at either side, in the world's pixels. */
const HEAD = 185;
export const ROOM = 80;

/** The first row of icons ends here. */
const ROW_FOOT = 108;

/** The bars at the lower edge, and the small buttons above them. */
export const BARS = 166;
/** The tracker shows at least its tabs and two tasks. */
const TRACKER = { width: 310, least: 174 };
/** The story's panel, which stands in its place at first, is wider. */
const STORY = 340;
/** The bars' width, and what the chat needs beside them. */
const BAR_WIDTH = 1128;
const CHAT = 392;
/** A phone's chat and buttons at the lower edge begin so far left of the middle. */
const PHONE_BAR = 430;
/** The chat's foot beside the bars, and above them. */
const CHAT_FOOT = { beside: 26, above: 180 };
/** The small buttons and the hint that stand on the bars end here. */
const HINT = { from: -268, to: 206, height: 194 };
/** What stands at the lower edge, on phones in the middle of it. */
export const barsHeight = (): number => (stage.onMobile ? 156 : BARS);
/** The player's plate ends here, and a phone's. */
export const PLATE = 154;
const BESIDE_PLATE = 604;
/** What most reminders take. */
export const REMINDER = { phone: 200, low: 210, tall: 160 };
/** Lower screens have no room below the player's tasks. */
const TALL = 940;

/** So far things stay from the edge, and from one another. */
const [EDGE, GAP] = [4, 6];

/** The plates in the upper corners: the player's own, and the map's name with its buttons. */
const ownPlate = (): Rectangle => (stage.onMobile ? { x: 0, y: 0, width: 598, height: 190 } : { x: 0, y: 0, width: 482, height: 150 });
const mapPlate = (): Rectangle => {
  const [width, height] = stage.onMobile ? [446, 160] : [246, 88];
  return { x: Game.scaleWidth - width, y: 0, width, height };
};

/** On narrow screens the large icons shrink, so that they leave the middle free. */
export function iconScale(): number {
  return stage.onMobile ? 1 : Math.min(1, Game.scaleWidth / 1520);
}

/** The screen's units that one of the world's pixels takes. */
export const perPixel = (): number => Game.scaleHeight / Common.mapCamera.viewHeight;

/** Where the role's name begins. */
const headTop = (): number => Game.scaleHeight / 2 - HEAD * perPixel();

/**
 * The frame of the chosen target stands right above the role's head, in the middle and below the first icons; phones have a
 * low one beside the player's plate. A boss has the icons' own place, between the plates in the corners: one sees him below.
 */
export function targetFrame(isBoss = Logics.targetLogic.boss !== null): Rectangle {
  const { scaleWidth } = Game;
  const height = stage.onMobile ? 52 : 90;
  // A phone's name of him stands out of the frame.
  const y = isBoss ? (stage.onMobile ? 2 * GAP : EDGE) : Math.max(ROW_FOOT * iconScale(), headTop() - height);
  if (stage.onMobile) return { x: BESIDE_PLATE, y, width: scaleWidth / 2 + 220 - BESIDE_PLATE, height };
  const width = Math.min(600, Math.round(0.44 * scaleWidth));
  const middle = (scaleWidth - width) / 2;
  return { x: isBoss ? Math.max(ownPlate().width + GAP, Math.min(middle, mapPlate().x - GAP - width)) : middle, y, width, height };
}

/** Whether anything has room between the player's tasks and the bars. */
export const isTall = (): boolean => !stage.onMobile && Game.scaleHeight >= TALL;

/** So far down icons may push the player's tasks. */
export const lowestTracker = (): number => Game.scaleHeight - BARS - TRACKER.least;

/** The chat stands in the corner, or above the bars where they leave no room for it. */
export const chatFoot = (): number => (Game.scaleWidth - BAR_WIDTH >= 2 * CHAT ? CHAT_FOOT.beside : CHAT_FOOT.above);

/** So much room is left of a phone's chat. */
export const besideChat = (): number => Game.scaleWidth / 2 - PHONE_BAR - EDGE;

/** So wide somebody's words may become, in the middle or between what the player reads and presses meanwhile. */
export function talkRoom(most: number): { left: number; width: number } {
  const { scaleWidth: width } = Game;
  const [from, to] = stage.onMobile ? [122, width - 405] : [chatFoot() === CHAT_FOOT.above ? CHAT + 6 : 6, width - STORY - 6];
  const own = Math.min(most, to - from);
  return { left: Math.max(from, Math.min((width - own) / 2, to - own)), width: own };
}

/** A part of the screen that is taken for good. */
export interface Ground extends Rectangle {
  isRole?: boolean;
  isIcon?: boolean;
  /** What stands there, if it is no part of the screen itself. */
  part?: string;
  /** What will stand there does not always. */
  isSpare?: boolean;
}

/** The role in the middle, from his name down to there. */
function roleGround(foot: number): Ground {
  const room = ROOM * perPixel();
  return { x: Game.scaleWidth / 2 - room, y: headTop(), width: 2 * room, height: foot - headTop(), isRole: true };
}

/** Where the screen's own parts stand: the player's plate, the map's name with its buttons, bars and skills, icons, and the role. */
export function standingGround(): Ground[] {
  const { scaleWidth: width, scaleHeight: height } = Game;
  const middle = width / 2;
  const below = stage.onMobile
    ? [
        { x: width - 320, y: height - 300, width: 320, height: 300 },
        { x: width - 397, y: height - 384, width: 372, height: 88 },
        { x: middle - PHONE_BAR, y: height - 150, width: 840, height: 150 },
        // The chat's button and the mount's.
        { x: middle - 194, y: height - 188, width: 158, height: 38 },
      ]
    : [
        { x: middle - BAR_WIDTH / 2, y: height - BARS, width: BAR_WIDTH, height: BARS },
        { x: middle + HINT.from, y: height - HINT.height, width: HINT.to - HINT.from, height: HINT.height, isSpare: true },
        { x: 0, y: height - 20, width, height: 20 },
      ];
  const { drawerAreas, iconAreas } = Logics.mainScreenLogic;
  return [roleGround(height / 2 + 40), ownPlate(), mapPlate(), ...below, ...drawerAreas, ...iconAreas.map((area) => ({ ...area, isIcon: true }))];
}

export const covers = (a: Rectangle, b: Rectangle): boolean => a.x < b.x + b.width && a.x + a.width > b.x && a.y < b.y + b.height && a.y + a.height > b.y;

/** A part of the world, given in its pixels, as it lies on the screen. */
function onScreen({ x, y, width, height }: Rectangle): Rectangle {
  const unit = perPixel();
  return { x: x * unit, y: y * unit, width: width * unit, height: height * unit };
}

/** Whether the screen's edges cut nothing off that part of the world. */
export function isWhole(part: Rectangle): boolean {
  const { x, y, width, height } = onScreen(part);
  return x >= 0 && y >= 0 && x + width <= Game.scaleWidth && y + height <= Game.scaleHeight;
}

/** Whether the player sees all of it. */
export function isInSight(part: Rectangle): boolean {
  return isWhole(part) && !standingGround().some((ground) => !ground.isRole && covers(ground, onScreen(part)));
}

/** What icons at the upper edge leave free: the plates in the corners, the role, his target, his tasks, and on phones what steers him. */
export function takenSpace(): Rectangle[] {
  const { scaleWidth: width, scaleHeight: height } = Game;
  const below = stage.onMobile
    // Below the small buttons the way out of a map; at the left the tasks, what reminds and who asks, at the right the skills.
    ? [{ ...mapPlate(), height: 211 }, { x: 0, y: 196, width: width / 2, height }, { x: width / 2, y: 336, width, height }]
    : [{ x: width - TRACKER.width, y: lowestTracker(), width, height }, { x: 0, y: 150, width: width / 2, height }];
  return [targetFrame(false), roleGround(headTop() + height), ownPlate(), mapPlate(), ...below];
}

/** An icon in a phone's drawer, with its name. */
export const DRAWER_ICON = 130;
/** So many rows of them fit on the screen, from a place in the drawer on: what is more stands in further columns. */
export const rowsInDrawer = (top: number, pitch: number): number => 1 + Math.max(0, Math.floor((Game.scaleHeight - top - DRAWER_ICON) / pitch));
