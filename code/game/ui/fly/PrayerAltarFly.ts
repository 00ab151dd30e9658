/*
 * Flies pooled tokens along a curve and dispatches an event with the token's type on landing. A
 * token whose screen goes away returns to the pool without that event.
 */
import { LinkListPool } from '#core/LinkListPool';
import { Ease } from '#engine/Ease';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { CurvedFlight } from './CurvedFlight';

let pool: LinkListPool<PrayerAltarFly> | undefined;

/** A token that flies to its place on the prayer altar and tells when it has landed. */
export class PrayerAltarFly extends CurvedFlight {
  private _type = 0;

  static request(): PrayerAltarFly { return (pool ??= new LinkListPool(PrayerAltarFly, 50)).request(); }
  static release(token: PrayerAltarFly): void { pool?.release(token); }

  flyTo(targetX: number, targetY: number, midX: number, midY: number, speed: number, type: number): void {
    this._type = type;
    this.fly(targetX, targetY, midX, midY, speed, Ease.backIn);
  }

  protected override landed(): void {
    // Read before end gives the token back, as from then on it may be requested for another flight
    // with another type.
    const type = this._type;
    this.end();
    Common.evtMgr.dispatch(ModuleEvent.prayerAltarFLyFinish, type);
  }

  protected override giveBack(): void { PrayerAltarFly.release(this); }
}
