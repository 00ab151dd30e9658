import { Common } from '#game/Common';
import { fillRewards } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { RealNameViewUI } from '#layouts/realname/RealNameViewUI';

/** The form by which a player proves who he is, and what he gets for it. */
export class RealNameView extends RealNameViewUI {
  protected override onEnable(): void {
    super.onEnable();
    const { realName } = Logics.playerLogic;
    Common.layoutMgr.register(this);
    this.__show.visible = true;
    this.onClick(this.__btn, () => realName.submit(this.__inputName.text.trim(), this.__inputNo.text.trim()));
    this.onClick(this.__btnClose, () => realName.close());
    fillRewards(this.__list, realName.rewards);
  }
}
