/*
 * Shows a VIP level with its rewards; the OK button closes the dialog and opens the VIP_BASE
 * screen. It is filled once on enabling, so a level that changes while it is open does not redraw
 * it.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { centerItems } from '#game/ui/centerItems';
import { VipResultDialogUI } from '#layouts/vip/VipResultDialogUI';

/** Tells of a new VIP level, its `data`, and leads to the award. */
export class VipResultDialog extends VipResultDialogUI<number> {
  override _closeOther = false;
  override _staying = true;

  constructor() {
    super();
    this.__fontLevel.align = 'center';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnClose, () => this.close());
    this.onClick(this.__btnOk, () => {
      this.close();
      DialogUtils.show(GameFunNumber.VIP_BASE);
    });
    this.fill();
  }

  private fill(): void {
    // Only null or undefined falls back to the player's present level; a `data` of 0 would be
    // shown as VIP0.
    const level = this.data ?? Logics.vipLogic.vipLevel;
    this.__fontLevel.value = `VIP${level}`;
    this.__desc.text = `Chúc mừng bạn đạt VIP ${level}! Quà của cấp này:`;
    fillRewards(this.__listAward, rewardsOf(Logics.vipLogic.awards(level)));
    centerItems(this.__listAward, this.width / 2);
  }
}
