import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { AmountPicker } from '#game/ui/buy/AmountPicker';
import { StringUtils } from '#game/utils/StringUtils';
import { KRBossBuyItemDialogUI } from '#layouts/kerunbossui/KRBossBuyItemDialogUI';
import { krBossModule as module, TICKET } from '../KRBossModule';
import { KRBossStringTable as T } from '../KRBossStringTable';

/** Turns tickets into tries. `data`: the stack in the pack. */
export class KRBossBuyItemDialog extends KRBossBuyItemDialogUI<Pick<Item, 'id' | 'itemTypeId'> | undefined> {
  override _closeOther = false;
  private readonly amount = new AmountPicker(this);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.amount.most = module.mostTickets;
    this.amount.amount = 1;
    const ticket = Item.fromTypeId(TICKET);
    this.__txtName.text = ticket.name;
    this.__txtNum.text = StringUtils.format(T.held, heldAmount(TICKET));
    this.__txtUse.text = StringUtils.format(T.buyable, `${module.buyable}/6`);
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, this.use);
  }

  private use(): void {
    const { data } = this;
    const { messageLogic } = Logics;
    if (!data || this.amount.amount > module.mostTickets) return messageLogic.showSystemTips(T.tooMany);
    Game.commander.msgAction.batchUse(data.id, data.itemTypeId, this.amount.amount);
    messageLogic.showSystemTips(T.used);
    this.close();
  }
}
