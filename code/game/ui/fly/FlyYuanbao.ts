/*
 * Lends out coins from a pool that is made at the first request; each flies along the curve of its
 * base class and returns to the pool when it lands or leaves the stage.
 */
import { LinkListPool } from '#core/LinkListPool';
import { Ease } from '#engine/Ease';
import { CurvedFlight } from './CurvedFlight';

let pool: LinkListPool<FlyYuanbao> | undefined;

/** A coin on its way to the purse. */
export class FlyYuanbao extends CurvedFlight {
  static request(): FlyYuanbao { return (pool ??= new LinkListPool(FlyYuanbao, 50)).request(); }
  static release(coin: FlyYuanbao): void { pool?.release(coin); }

  flyTo(targetX: number, targetY: number, midX: number, midY: number, speed: number): void {
    this.fly(targetX, targetY, midX, midY, speed, Ease.backInOut);
  }

  protected override giveBack(): void { FlyYuanbao.release(this); }
}
