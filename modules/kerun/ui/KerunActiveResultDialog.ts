/*
 * Shows the beast whose number comes in as data, as a 3D figure with its name, and closes on the
 * button or when a one-second timer runs out. The figure is cleared as the window goes.
 */
import { Showcase } from '#game/looks/Showcase';
import { nameOf, rowOf } from '#game/looks/ui/LookRender';
import { StringUtils } from '#game/utils/StringUtils';
import { KerunActiveResultDialogUI } from '#layouts/kerunui/KerunActiveResultDialogUI';
import { kerunModule } from '../KerunModule';
import { TEXTS } from '../KerunStringTable';

const STAYS_S = 10;

/** A beast has been woken: it steps forward, and after a while the window closes by itself. */
export class KerunActiveResultDialog extends KerunActiveResultDialogUI<number> {
  override _need3D = true;
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const showcase = new Showcase(this._scene3D, 320, 270, 1.15);
    showcase.show(kerunModule.line.figureOf!(this.data));
    this.whileShown(() => showcase.clear());
    this.__labName.innerHTML = nameOf(rowOf(kerunModule.beasts, this.data));
    this.__btnSure.label = TEXTS.sure;
    this.onClick(this.__btnSure, () => this.close());
    // The first text comes after one second and reads 10. The eleventh tick prints 0 and closes,
    // because the test sees the value from before the subtraction.
    let left = STAYS_S;
    this.__textTips.text = '';
    this.every(1000, () => {
      this.__textTips.text = StringUtils.format(TEXTS.closing, left);
      if (left-- <= 0) this.close();
    });
  }
}
