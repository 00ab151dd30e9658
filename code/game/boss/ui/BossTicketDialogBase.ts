/*
 * Asks how many tickets to turn into tries and uses that many from the stack in `data`. A subclass
 * supplies the family, from which the ticket, the cap and the number of tries are read. Each
 * `BossEName.changed` runs `fill` again, so the cap and both labels follow the family while the
 * dialog is shown.
 */
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { AmountPicker } from '#game/ui/buy/AmountPicker';
import { StringUtils } from '#game/utils/StringUtils';
import { KRBossBuyItemDialogUI } from '#layouts/kerunbossui/KRBossBuyItemDialogUI';
import { FightStringTable as T } from '../FightStringTable';
import { BossEName } from '../BaseFightBossLogic';
import { TRIES, type TicketBossLogic } from '../TicketBossLogic';

/** Turns tickets into tries. `data`: the stack in the pack. */
export abstract class BossTicketDialogBase extends KRBossBuyItemDialogUI<Pick<Item, 'id' | 'itemTypeId'> | undefined> {
  protected abstract readonly family: TicketBossLogic;
  override _closeOther = false;
  private readonly amount = new AmountPicker(this);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.amount.amount = 1;
    const ticket = Item.fromTypeId(this.family.tickets.ticket);
    this.__icon.showItem(ticket);
    this.__txtName.text = ticket.name;
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, this.use);
    this.listen(BossEName.changed, this.fill);
    this.keepDrawn(this.fill);
  }

  /** Tries come back at midnight, and with a line that was lost. */
  private fill(): void {
    const { buyable, mostTickets, tickets } = this.family;
    this.amount.most = mostTickets;
    this.__txtNum.text = StringUtils.format(T.TICKETS, heldAmount(tickets.ticket));
    this.__txtUse.text = StringUtils.format(T.BUYABLE, `${buyable}/${TRIES}`);
  }

  private use(): void {
    const { data } = this;
    const { itemLogic, messageLogic } = Logics;
    // The picker's cap dates from the last `fill`, so the amount is held against the family's
    // present one. With a cap of 0 even the starting amount of 1 is refused. A refusal, also for
    // want of a stack, leaves the dialog open and uses nothing.
    if (!data || this.amount.amount > this.family.mostTickets) return messageLogic.showSystemTips(T.TOO_MANY);
    itemLogic.batchUseItemAllCount(data.itemTypeId, this.amount.amount);
    messageLogic.showSystemTips(T.ADDED);
    this.close();
  }
}
