import { FlyYuanbaoDialogUI } from '#layouts/common/FlyYuanbaoDialogUI';
import { flyCoin, pursePoint } from './flyCoins';

const SHOWN_MS = 3000;

/** Bound KNB that the player gained, as the dialog's `data`: pieces of it fly into the purse. */
export class FlyZuanshiDialog extends FlyYuanbaoDialogUI<number> {
  constructor() {
    super();
    this._closeOther = false;
    this._isneedEffect = false;
    this.autoDestroyAtClosed = true;
    this.isModal = false;
    this.mouseThrough = true;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__fontclip.visible = false;
    this.after(100, () => {
      const target = pursePoint(this, 271, 8);
      const count = gemCount(this.data);
      for (let i = 0; i < count; i++) this.after(i, () => flyCoin(this, 'img_djtb_sc2', target));
    });
    this.after(SHOWN_MS, () => this.close());
  }
}

/** A large gain is seen at once. */
export function gemCount(gain: number): number {
  return gain >= 20_000 && gain <= 99_999 ? 10 : 50;
}
