/*
 * Plays a gain in three parts at once: the sum comes in and fades, an effect runs in the dialog's
 * 3D scene, and twenty coins fly to the purse. A further gain runs showGain again, which replaces
 * the sum, adds coins to those in flight and starts the closing time anew.
 */
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { FlyCoinsBase, MIDDLE } from './FlyCoinsBase';

const EFFECT = 'u_ybhb_hdyb';
const COINS = 20;
const SHOWN_MS = 3020;

/** Gained KNB: the sum comes forward as well. */
export class FlyYuanbaoDialog extends FlyCoinsBase {
  override _need3D = true;
  private endEffect: (() => void) | undefined;

  protected override showGain(gain: number): void {
    this.showSum(gain);
    this.showEffect();
    // The dialog has its place once it is centred.
    this.after(0, () => this.flyCoins('img_ggqt1_yb', COINS, 155));
    this.closeIn(SHOWN_MS);
  }

  override onOpened(param?: number): void {
    super.onOpened(param);
    if (this._scene3D?.parent === this) this.setChildIndex(this._scene3D, 0);
  }

  private showSum(gain: number): void {
    const sum = this.__fontclip;
    // Otherwise the waiting fade of the former sum would hide the new one.
    Tween.clearAll(sum);
    sum.visible = true;
    sum.value = gain ?? '';
    sum.pos(-1000, -500).alpha = 0;
    sum.scale = 5;
    this.tween(sum, { x: MIDDLE.x, y: MIDDLE.y, scale: 1, alpha: 1 }, 200, null, () => {
      // Waits 1200 ms after the 200 ms of coming in, so the sum is gone after 1600 ms.
      this.tween(sum, { alpha: 0 }, 200, null, null, 1200);
    });
  }

  private showEffect(): void {
    this.endEffect?.();
    const scene = this._scene3D;
    if (!scene || !Common.actorManager) return;
    const effect = Common.actorManager.requestEffect(EFFECT);
    effect.reload(EFFECT);
    scene.addChild3D(effect.mesh);
    this.endEffect = this.whileShown(() => {
      scene.removeChild3D(effect.mesh);
      effect.stop();
      Common.actorManager.release(effect);
    });
  }
}
