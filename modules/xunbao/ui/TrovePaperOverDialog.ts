/*
 * Shows rare prizes in a centred row before a drum that grows and turns.
 */
import { Ease } from '#engine/Ease';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { centerItems } from '#game/ui/centerItems';
import { TrovePaperOverDialogUI } from '#layouts/trovePaper/TrovePaperOverDialogUI';

const RISE_MS = 500;
const TURN_MS = 12_000;

/** Celebrates prizes of the rarest kind. `data`: "type-amount" each. */
export class TrovePaperOverDialog extends TrovePaperOverDialogUI<readonly string[]> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => this.close());
    // The tweens start from the current values, so both are set back for another opening.
    this.__drum.scale = 0.3;
    this.__drum.rotation = 0;
    this.tween(this.__drum, { scale: 1 }, RISE_MS, Ease.backOut);
    this.tween(this.__drum, { rotation: 360 }, TURN_MS);
    this.fill();
  }

  /**
   * New prizes replace the old ones without starting the drum's movement again.
   */
  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    fillRewards(this.__list, rewardsOf(this.data ?? []));
    // Centred after filling, since the number of prizes decides the row's width.
    centerItems(this.__list, this.width / 2);
  }
}
