import { frames } from '#engine/frames';
import { Graphics } from '#engine/Graphics';
import { inside, type Point, type Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { GuideArrowUI } from '#layouts/guide/GuideArrowUI';
import type { Hotspot } from './HotspotManager';
import { screenRectangle } from './LayoutManager';

const GAP = 6;
/** How far the arrow swings, and how fast. */
const SWING = 8;
const SWING_MS = 900;

/** The guide's pointer: an arrow and a few words beside the target, which it follows. */
export class GuideArrow extends GuideArrowUI {
  private target: Sprite | null = null;
  private spot: Hotspot | null = null;

  constructor() {
    super();
    // The player presses what lies below.
    this.mouseEnabled = false;
  }

  point(spot: Hotspot, target: Sprite): void {
    this.spot = spot;
    this.target = target;
    this.__text.text = spot.guideText;
    const words = spot.guideText !== '';
    this.__plate.visible = words;
    if (words) {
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

  /** `rot` is where the arrow points: 0 right, 90 down; it stands on the other side of the target. */
  private follow(): void {
    const { target, spot, __arrow: arrow, __plate: plate } = this;
    if (!target || !spot) return;
    this.visible = target.onStage && isSeen(target);
    const box = screenRectangle(target, Common.GLOBAL_UI_SCALE);
    const angle = ((spot.options.rot ?? 0) * Math.PI) / 180;
    const towards = { x: Math.round(Math.cos(angle)), y: Math.round(Math.sin(angle)) };
    const swing = GAP + (SWING / 2) * (1 + Math.sin((frames.time / SWING_MS) * 2 * Math.PI));
    const tip: Point = {
      x: box.x + box.width / 2 - towards.x * (box.width / 2 + swing) + spot.offsetX,
      y: box.y + box.height / 2 - towards.y * (box.height / 2 + swing) + spot.offsetY,
    };
    const middle = { x: tip.x - (towards.x * arrow.width) / 2, y: tip.y - (towards.y * arrow.height) / 2 };
    this.pos(0, 0);
    // The swing is the frame's breath too.
    const wide = 2 + (swing - GAP) / 2;
    Graphics.of(this).clear().drawFrame(box.x - wide, box.y - wide, box.width + 2 * wide, box.height + 2 * wide, '#a5f0de', 2);
    arrow.anchorX = arrow.anchorY = 0.5;
    arrow.rotation = spot.options.rot ?? 0;
    arrow.pos(middle.x, middle.y);
    const away = { x: (arrow.width + plate.width) / 2 + GAP, y: (arrow.height + plate.height) / 2 + GAP };
    const x = middle.x - towards.x * away.x - plate.width / 2;
    const y = middle.y - towards.y * away.y - plate.height / 2;
    plate.pos(Math.max(0, Math.min(Game.scaleWidth - plate.width, x)), Math.max(0, Math.min(Game.scaleHeight - plate.height, y)));
  }
}

/** Whether neither it nor anything that it stands in is hidden, and no list has scrolled it away. */
export function isSeen(node: Sprite): boolean {
  const middle = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  for (let at: Sprite | null = node; at; at = at.parent) {
    const { x, y } = at.globalToLocal({ ...middle });
    if (!at.visible || (at.clipRect && !inside(at.clipRect, x, y))) return false;
  }
  return true;
}
