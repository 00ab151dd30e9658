/*
 * Plays a pooled stamp in two tweens, the second started by the first, and then gives it back.
 */
import { LinkListPool } from '#core/LinkListPool';
import { Tween } from '#engine/Tween';
import { PooledPicture } from './PooledPicture';

let pool: LinkListPool<PrayerAltarStamp> | undefined;

/** A stamp that comes down on the prayer altar (type 1), or waits, and fades. */
export class PrayerAltarStamp extends PooledPicture {
  static request(): PrayerAltarStamp { return (pool ??= new LinkListPool(PrayerAltarStamp, 50)).request(); }
  static release(stamp: PrayerAltarStamp): void { pool?.release(stamp); }

  flyTo(type: number): void {
    const comesDown = type === 1;
    this.begin();
    this.alpha = 1;
    if (comesDown) this.scale = 1.5;
    // Type 1 shrinks from 1.5 to 1 in 200 ms, rests for 200 and fades in 400. Others wait 600 ms
    // in an empty tween and fade at once.
    Tween.to(this, comesDown ? { scale: 1 } : {}, comesDown ? 200 : 600, null, () => {
      this.alpha = 1;
      Tween.to(this, { alpha: 0 }, 400, null, () => this.end(), comesDown ? 200 : 0);
    });
  }

  protected override giveBack(): void { PrayerAltarStamp.release(this); }
}
