import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { Graphics } from '#engine/Graphics';
import type { Point, Rectangle, Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { GuideArrowUI } from '#layouts/guide/GuideArrowUI';
import { groundAround, type GuideGround } from './guideGround';
import type { Hotspot } from './HotspotManager';
import { screenRectangle } from './LayoutManager';

const GAP = 6;
/** How far the arrow swings, and how fast. */
const SWING = 8;
const SWING_MS = 900;
/** What does not fit on the screen is pushed back over the target: worse than to cover any other part, as bad as to cover what is read. */
const WORSE = 10;
/** Words that find no place are missed twice as much as buttons that lie under them. */
const UNTOLD = 2;
/** What stands around the target changes: so often it is looked at again. */
const LOOK_MS = 300;
/** Ways in which the arrow may point, the usual one first; in a window rather from above than from below. */
const SIDES = { screen: [0, -90, 90, 180], window: [0, 90, -90, 180] } as const;

/** Whether words lie over what is read, and how bad the place is in all. */
interface Covered {
  isCovering: boolean;
  cost: number;
}

/** The guide's pointer: an arrow and a few words beside the target, which it follows. */
export class GuideArrow extends GuideArrowUI {
  private target: Sprite | null = null;
  private spot: Hotspot | null = null;
  /** The way it points, whether its words would cover what the player reads, and the target's corner for which that was found. */
  private readonly way = { rot: 0, isCovering: false, x: NaN, y: NaN, atMs: 0 };

  constructor() {
    super();
    // The player presses what lies below.
    this.mouseEnabled = false;
  }

  point(spot: Hotspot, target: Sprite): void {
    this.spot = spot;
    this.target = target;
    this.way.x = NaN;
    this.__text.text = spot.guideText;
    if (spot.guideText) {
      this.__bg.visible = spot.options.showBg !== false;
      const width = Math.max(96, this.__text.textWidth + 40);
      this.__plate.width = this.__bg.width = this.__text.width = width;
    }
    Game.guideSprite.addChild(this);
    frames.loop(this, this.follow);
    this.follow();
  }

  clear(): void {
    this.target = null;
    this.spot = null;
    frames.clear(this, this.follow);
    this.hideNames(false);
    this.removeSelf();
  }

  private follow(): void {
    const { target, spot, __arrow: arrow, __plate: plate } = this;
    if (!target || !spot) return;
    this.visible = target.isSeen;
    const box = screenRectangle(target, Common.GLOBAL_UI_SCALE);
    const { rot, isCovering } = this.lookAround(box, spot, target);
    const swing = GAP + (SWING / 2) * (1 + Math.sin((frames.time / SWING_MS) * 2 * Math.PI));
    const { middle, words } = this.beside(box, spot, rot, swing);
    this.pos(0, 0);
    // The swing is the frame's breath too.
    const wide = 2 + (swing - GAP) / 2;
    Graphics.of(this).clear().drawFrame(box.x - wide, box.y - wide, box.width + 2 * wide, box.height + 2 * wide, '#a5f0de', 2);
    arrow.anchorX = arrow.anchorY = 0.5;
    arrow.rotation = rot;
    arrow.pos(middle.x, middle.y);
    plate.pos(Math.max(0, Math.min(Game.scaleWidth - plate.width, words.x)), Math.max(0, Math.min(Game.scaleHeight - plate.height, words.y)));
    // The arrow and the frame tell as much.
    plate.visible = spot.guideText !== '' && !isCovering;
    this.hideNames(this.visible && plate.visible);
  }

  /** A name of the world that stands half behind the words would be read with them. */
  private hideNames(areWordsSeen: boolean): void {
    const overlay = Common.world?.overlay;
    const ui = Common.GLOBAL_UI_SCALE;
    const { x, y, width, height } = this.__plate;
    if (overlay) overlay.pointing = areWordsSeen ? { x: x * ui, y: y * ui, width: width * ui, height: height * ui } : undefined;
  }

  /** `rot` is where the arrow points: 0 right, 90 down; it stands on the other side of the target, and the words behind it. */
  private beside(box: Rectangle, { offsetX, offsetY }: Hotspot, rot: number, gap: number): { middle: Point; words: Rectangle } {
    const { __arrow: arrow, __plate: { width, height } } = this;
    const angle = (rot * Math.PI) / 180;
    const towards = { x: Math.round(Math.cos(angle)), y: Math.round(Math.sin(angle)) };
    const middle = {
      x: box.x + box.width / 2 - towards.x * ((box.width + arrow.width) / 2 + gap) + offsetX,
      y: box.y + box.height / 2 - towards.y * ((box.height + arrow.width) / 2 + gap) + offsetY,
    };
    const x = middle.x - towards.x * ((arrow.width + width) / 2 + GAP) - width / 2;
    const y = middle.y - towards.y * ((arrow.width + height) / 2 + GAP) - height / 2;
    return { middle, words: { x, y, width, height } };
  }

  /** The words stand where they cover nothing that is read, and least of what is pressed; there they stay as long as that is so. */
  private lookAround(box: Rectangle, spot: Hotspot, target: Sprite): GuideArrow['way'] {
    const { way } = this;
    const hasMoved = way.x !== box.x || way.y !== box.y;
    if (!hasMoved && frames.time < way.atMs + LOOK_MS) return way;
    const ground = groundAround(target);
    const from = (rot: number): Covered & { rot: number } => ({ rot, ...this.covered(this.beside(box, spot, rot, GAP), spot.guideText !== '', ground) });
    let side = from(way.rot);
    if (hasMoved || side.isCovering) {
      // Who says how it points knows what else is pressed there.
      const given = spot.options.rot === undefined ? undefined : from(spot.options.rot);
      const usual = SIDES[Game.uiSprite.contains(target) ? 'screen' : 'window'].map(from);
      side = given && !given.isCovering ? given : usual.reduce((best, one) => (one.cost < best.cost ? one : best));
    }
    return assign(way, { rot: side.rot, isCovering: side.isCovering, x: box.x, y: box.y, atMs: frames.time });
  }

  private covered({ middle, words }: { middle: Point; words: Rectangle }, hasWords: boolean, { read, other }: GuideGround): Covered {
    const { __arrow: { width: size } } = this;
    const arrow = { x: middle.x - size / 2, y: middle.y - size / 2, width: size, height: size };
    const screen = { x: 0, y: 0, width: Game.scaleWidth, height: Game.scaleHeight };
    const sum = (areas: readonly Rectangle[], over: Rectangle): number => areas.reduce((all, one) => all + shared(one, over), 0);
    const costOf = (one: Rectangle): number => sum(other, one) + WORSE * (sum(read, one) + one.width * one.height - shared(screen, one));
    const isCovering = hasWords && sum(read, words) >= 1;
    const ofWords = isCovering ? UNTOLD * words.width * words.height : hasWords ? costOf(words) : 0;
    return { isCovering, cost: Math.round(costOf(arrow) + ofWords) };
  }
}

/** The area that two rectangles share. */
function shared(a: Rectangle, b: Rectangle): number {
  const width = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const height = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return Math.max(0, width) * Math.max(0, height);
}
