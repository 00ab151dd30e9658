import { optionalGifts } from '#game/items/itemTables';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { AutoLiBaoShowDialogUI } from '#layouts/item/AutoLiBaoShowDialogUI';

const IN_A_ROW = 5;
const STEP = 74;

/** All that a gift, given as its type, can bring. */
export class AutoLiBaoShowDialog extends AutoLiBaoShowDialogUI<number | undefined> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.refreshList();
  }

  /** Another gift may have come while this one's things were shown. */
  reOpen(): void {
    this.refreshList();
  }

  refreshList(): void {
    const rewards = rewardsOf(optionalGifts.row(this.data ?? 0)?.rewards ?? '');
    const { __listaward } = this;
    // Few things stand in the middle.
    __listaward.pos(30 + (Math.max(0, IN_A_ROW - rewards.length) * STEP) / 2, rewards.length > IN_A_ROW ? 82 : 119);
    fillRewards(__listaward, rewards);
  }
}
