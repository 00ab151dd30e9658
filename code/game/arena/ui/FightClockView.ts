import { Common } from '#game/Common';
import { standAs } from '#game/mainscreen/screenPlan';
import { SinlgeCorssBattleTopTipsUI } from '#layouts/singlecross/SinlgeCorssBattleTopTipsUI';

/** Longer than this it does not count. */
const MOST_MS = 60_000;

/** The seconds that a fight still lasts. */
export class FightClockView extends SinlgeCorssBattleTopTipsUI {
  /** Server time in ms. */
  endTime = 0;

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'clock');
    this.every(1000, this.tick);
  }

  private tick(): void {
    const left = Math.min(MOST_MS, this.endTime - Common.timMgr.serverTime);
    this.__fontclip.value = String(Math.max(0, Math.floor(left / 1000)));
    if (left <= 0) this.removeSelf();
  }
}
