/*
 * Moves a pooled stamp down by 150 while a second tween fades it, then gives it back.
 */
import { LinkListPool } from '#core/LinkListPool';
import { Tween } from '#engine/Tween';
import { PooledPicture } from './PooledPicture';

let pool: LinkListPool<PrayerAltarStamp2> | undefined;

/** A stamp that sinks and fades at the end of its way. */
export class PrayerAltarStamp2 extends PooledPicture {
  static request(): PrayerAltarStamp2 { return (pool ??= new LinkListPool(PrayerAltarStamp2, 50)).request(); }
  static release(stamp: PrayerAltarStamp2): void { pool?.release(stamp); }

  flyTo(_type?: number): void {
    this.begin();
    this.alpha = 1;
    Tween.to(this, { y: this.y + 150 }, 800, null, () => this.end());
    // Starts at 700 ms, so both tweens are due at 800. Whichever finishes first ends the stamp; a
    // second end does nothing.
    Tween.to(this, { alpha: 0 }, 100, null, () => this.end(), 700);
  }

  protected override giveBack(): void { PrayerAltarStamp2.release(this); }
}
