import { FlyCoinsBase } from './FlyCoinsBase';

const SHOWN_MS = 3000;

/** Gained bound KNB: the more, the more pieces fly. */
export class FlyZuanshiDialog extends FlyCoinsBase {
  protected override showGain(gain: number): void {
    this.__fontclip.visible = false;
    this.after(100, () => this.flyCoins('img_djtb_sc2', gemCount(gain), 271));
    this.closeIn(SHOWN_MS);
  }
}

/** A large gain is seen at once. */
export function gemCount(gain: number): number {
  return gain >= 20_000 && gain <= 99_999 ? 10 : 50;
}
