/*
 * Opens the sponsors' window as a hub dialog and hangs an advert bubble by its icon. The bubble's
 * `type` has to be set before it is enabled, since its text and picture are looked up there and do
 * not follow a later change. A click removes the bubble and opens the window.
 */
import { actHub } from '#game/activity/actHub';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { showInstead } from '#game/ui/showInstead';
import { placeAtButton } from '#game/ui/tips/placeAtButton';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { QuanMinZanZhuBubbleUI } from '#layouts/quanminzanzhu/QuanMinZanZhuBubbleUI';
import { QuanMinZanZhuStringTable as T } from '../QuanMinZanZhuStringTable';

export class QuanMinZanZhuDialog extends ActHubDialogUI {
  override readonly hub = actHub('QUANMINZANZHU');
}

const DOWN = 106;

/** An advert below the sponsors' icon. */
export class QuanMinZanZhuBubble extends QuanMinZanZhuBubbleUI {
  /** Letters know by it how large they are. */
  override get lastingScale(): number { return this.scaleY; }

  /** What it speaks of. */
  type = 1;

  protected override onEnable(): void {
    super.onEnable();
    if (stage.onMobile) this.scale = Common.MOBULE_GLOBAL_TIPS_SCALE;
    this.__txt.text = T.adverts[this.type] ?? '';
    showInstead(this.__img, `quanminzanzhububble/${T.pictures[this.type]}.png`, this.__box);
    this.onClick(this, () => {
      this.removeSelf();
      // The comparison becomes a number: type 3 passes 1, whatever else it speaks of passes 0.
      DialogUtils.show(GameFunNumber.QUANMINZANZHU, Number(this.type === 3));
    });
    placeAtButton(this, GameFunNumber.QUANMINZANZHU, DOWN);
  }
}
