import { optionalGifts } from '#game/items/activationTables';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { AutoLiBaoShowDialogUI } from '#layouts/item/AutoLiBaoShowDialogUI';

const IN_A_ROW = 5;
const STEP = 52;

/** All that a gift, given as its type, can bring. */
export class AutoLiBaoShowDialog extends AutoLiBaoShowDialogUI<number | undefined> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.refreshList();
  }

  refreshList(): void {
    const rewards = rewardsOf(optionalGifts.row(this.data ?? 0)?.rewards ?? '');
    const { __listaward } = this;
    // Few things stand in the middle.
    if (rewards.length <= IN_A_ROW) __listaward.pos(25 + (STEP * (IN_A_ROW - rewards.length)) * 0.7, 119);
    else __listaward.pos(25, 82);
    fillRewards(__listaward, rewards);
  }
}
