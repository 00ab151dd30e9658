/*
 * Flies an icon on one curve from where it stands to a target, then gives it back to the pool. A
 * caller requests an icon, places it and calls `flyTo`, which takes the current position as the
 * start. From there a tween raises `factor`, and its setter moves the icon.
 */
import { LinkListPool } from '#core/LinkListPool';
import { Image } from '#engine/Image';
import { Tween } from '#engine/Tween';
import { bezier } from '#game/utils/bezier';

const MOST_FREE = 10;
const STEPS = 30;

/** Places on the screen that every icon passes, so that they whirl before they fly home. */
const whirl = [{ x: 500, y: 300 }, { x: 750, y: 400 }, { x: 1600, y: 1000 }, { x: 850, y: 550 }];

/** A gained ingot that flies to the player's money. */
export class yuanbaoEffet extends Image {
  private static readonly pool = new LinkListPool<yuanbaoEffet>(yuanbaoEffet, MOST_FREE);
  inLink?: number;
  nextLink: yuanbaoEffet | null = null;
  needReset = true;

  private tween: Tween | null = null;
  private way: { x: number; y: number }[] = [];
  private steps = 0;
  private readonly at = { x: 0, y: 0 };

  static request(): yuanbaoEffet {
    const icon = yuanbaoEffet.pool.request();
    icon.skin = 'common/img_ggqt1_yb.png';
    return icon;
  }

  static release(icon: yuanbaoEffet): void {
    yuanbaoEffet.pool.release(icon);
  }

  get factor(): number { return this.steps; }
  /**
   * Runs from 0 to `STEPS`; a value of 15 is t = 0.5 on the curve.
   */
  set factor(value: number) {
    this.steps = value;
    const { x, y } = bezier(this.way, value / STEPS, this.at);
    this.pos(x, y);
  }

  flyTo(targetX: number, targetY: number, flyTime: number): void {
    const { x, y } = this;
    // From (200, 500) to a target on the right this is (500, 150): 300 pixels towards the target
    // and high up.
    const middle = { x: targetX > x ? x + 300 : x - 300, y: 0.3 * y };
    this.way = [{ x, y }, ...whirl, middle, { x: targetX, y: targetY }];
    this.steps = 0;
    // Two tweens at once would both write `factor` and pull the icon to and fro.
    this.tween?.clear();
    this.tween = Tween.to(this, { factor: STEPS }, flyTime, null, () => {
      this.tween = null;
      yuanbaoEffet.release(this);
    });
  }

  reset(): void {
    this.tween?.clear();
    this.tween = null;
    this.removeSelf();
  }
}
