import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { frames } from '#engine/frames';
import { Graphics } from '#engine/Graphics';
import { popupManager } from '#engine/PopupManager';
import { type Point, type Rectangle, type Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { areaOf } from '#game/mainscreen/screenPlan';
import { covers, standingGround } from '#game/mainscreen/screenSpace';
import { GuideArrowUI } from '#layouts/guide/GuideArrowUI';
import type { Hotspot } from './HotspotManager';
import { screenRectangle } from './LayoutManager';

const GAP = 6;
/** How far the arrow swings, and how fast. */
const SWING = 8;
const SWING_MS = 900;
/** What does not fit on the screen is pushed back over the target: worse than to cover any other part. */
const OFF_SCREEN = 10;
/** Ways in which the arrow may point, the usual one first; in a window rather from above than from below. */
const SIDES = { screen: [0, -90, 90, 180], window: [0, 90, -90, 180] } as const;

/** The guide's pointer: an arrow and a few words beside the target, which it follows. */
export class GuideArrow extends GuideArrowUI {
  private target: Sprite | null = null;
  private spot: Hotspot | null = null;
  /** The way it points where nobody says it, and the target's corner for which that was found. */
  private readonly free = { rot: 0, x: NaN, y: NaN };

  constructor() {
    super();
    // The player presses what lies below.
    this.mouseEnabled = false;
  }

  point(spot: Hotspot, target: Sprite): void {
    this.spot = spot;
    this.target = target;
    this.free.x = NaN;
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
    this.removeSelf();
  }

  private follow(): void {
    const { target, spot, __arrow: arrow, __plate: plate } = this;
    if (!target || !spot) return;
    this.visible = target.isSeen;
    const box = screenRectangle(target, Common.GLOBAL_UI_SCALE);
    const rot = spot.options.rot ?? this.freeSide(box, spot, target);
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
    // What the player has gained is told for a moment only.
    const gain = areaOf('gain');
    plate.visible = spot.guideText !== '' && !(gain && covers(gain, plate));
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

  /** Where the words cover least of the main screen's own parts, or of what else is pressed in the window, and stay on the screen. */
  private freeSide(box: Rectangle, spot: Hotspot, target: Sprite): number {
    const { free } = this;
    if (free.x === box.x && free.y === box.y) return free.rot;
    const isOnScreen = Game.uiSprite.contains(target);
    const taken = isOnScreen ? standingGround() : buttonsBeside(target);
    const sides = SIDES[isOnScreen ? 'screen' : 'window'];
    const screen = { x: 0, y: 0, width: Game.scaleWidth, height: Game.scaleHeight };
    const covered = sides.map((rot) => {
      const { words } = this.beside(box, spot, rot, GAP);
      return Math.round(taken.reduce((sum, one) => sum + shared(one, words), OFF_SCREEN * (words.width * words.height - shared(screen, words))));
    });
    return assign(free, { rot: sides[covered.indexOf(Math.min(...covered))], x: box.x, y: box.y }).rot;
  }
}

/** What else can be pressed in a target's window. */
function buttonsBeside(target: Sprite): Rectangle[] {
  const window = popupManager.dialogs.find((dialog) => dialog.contains(target));
  const found: Rectangle[] = [];
  const look = (node: Sprite): void => {
    if (!node.visible || node === target) return;
    if (node instanceof Button) found.push(screenRectangle(node, Common.GLOBAL_UI_SCALE));
    else node.children.forEach(look);
  };
  if (window) look(window);
  return found;
}

/** The area that two rectangles share. */
function shared(a: Rectangle, b: Rectangle): number {
  const width = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const height = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return Math.max(0, width) * Math.max(0, height);
}
