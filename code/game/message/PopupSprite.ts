import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { HTMLDivCustom } from '#game/ui/HTMLDivCustom';

const FADE_MS = 500;
const RISE = 100;

/** A text that floats up from a point and fades. */
export class PopupSprite extends HTMLDivCustom {
  /** It has stood its time and fades. */
  inEndEffect = false;
  cacheStatus = 0;
  /** Run when it is gone. */
  ended: (text: PopupSprite) => void = () => {};
  private baseY = 0;
  private risen = 0;
  private task = -1;

  constructor() {
    super();
    this.fontSize = 20;
    this.color = '#f9da5f';
    this.stroke = 1;
    this.mouseEnabled = false;
  }

  /** Stands centred on `x` and within the screen; above `y`, or with a rise height at it. */
  start(x: number, y: number, text: string, stayMs: number, delayMs = 250, riseHeight = 0): void {
    Game.tipsSprite.addChild(this);
    this.innerHTML = text;
    this.alpha = 0.99;
    const width = this.contextWidth;
    this.risen = riseHeight;
    this.baseY = Math.min(riseHeight > 0 ? y : y - this.contextHeight - 20, Game.scaleHeight - this.contextHeight);
    this.pos(Math.max(0, Math.min(x - width / 2, Game.scaleWidth - width)), this.baseY);
    this.task = Common.timMgr.setTimeout(this, () => {
      this.inEndEffect = true;
      this.task = Common.timMgr.setTimeout(this, this.fade, stayMs);
    }, delayMs);
  }

  /** Makes room for a newer text below. */
  updateY(offset: number): void {
    if (this.risen <= 0 && !this.inEndEffect) Tween.to(this, { y: this.baseY - offset }, 100);
  }

  reset(): void {
    Common.timMgr.clearTask(this.task);
    Tween.clearAll(this);
    this.inEndEffect = false;
    this.removeSelf();
  }

  private fade(): void {
    Tween.clearAll(this);
    Tween.to(this, { y: this.y - RISE, alpha: 0.01 }, FADE_MS);
    // By the clock: a page out of sight moves nothing.
    this.task = Common.timMgr.setTimeout(this, () => this.ended(this), FADE_MS);
  }
}
