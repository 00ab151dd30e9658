import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { FlyYuanbaoDialogUI } from '#layouts/common/FlyYuanbaoDialogUI';
import { flyCoin, MIDDLE, pursePoint } from './flyCoins';

const EFFECT = 'u_ybhb_hdyb';
const COINS = 20;
const SHOWN_MS = 3020;

/** KNB that the player gained, as the dialog's `data`: the sum comes forward, and coins fly into the purse. */
export class FlyYuanbaoDialog extends FlyYuanbaoDialogUI<number> {
  private effect: Effect | null = null;

  constructor() {
    super();
    this._need3D = true;
    this._closeOther = false;
    this._isneedEffect = false;
    this.autoDestroyAtClosed = true;
    this.isModal = false;
    this.mouseThrough = true;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showSum();
    this.showEffect();
    // The dialog has its place once it is centred.
    this.after(0, () => {
      const target = pursePoint(this, 155, 8);
      for (let i = 0; i < COINS; i++) this.after(i, () => flyCoin(this, 'img_ggqt1_yb', target));
    });
    this.after(SHOWN_MS, () => this.close());
  }

  override onOpened(param?: number): void {
    super.onOpened(param);
    if (this._scene3D?.parent === this) this.setChildIndex(this._scene3D, 0);
  }

  private showSum(): void {
    const sum = this.__fontclip;
    sum.visible = true;
    sum.value = this.data ?? '';
    sum.pos(-1000, -500).alpha = 0;
    sum.scale = 5;
    this.tween(sum, { x: MIDDLE.x, y: MIDDLE.y, scale: 1, alpha: 1 }, 200, null, () => {
      this.tween(sum, { alpha: 0 }, 200, null, null, 1200);
    });
  }

  private showEffect(): void {
    const scene = this._scene3D;
    if (!scene || !Common.actorManager) return;
    const effect = Common.actorManager.requestEffect(EFFECT);
    effect.reload(EFFECT);
    scene.addChild3D(effect.mesh);
    this.effect = effect;
    this.whileShown(() => {
      scene.removeChild3D(effect.mesh);
      effect.stop();
      Common.actorManager.release(effect);
      this.effect = null;
    });
  }
}
