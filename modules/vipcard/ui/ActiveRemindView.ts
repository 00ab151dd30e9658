/*
 * Asks whether to activate a card and destroys itself once that is answered, on closeActiveRemind,
 * or when the card is held anyway. `cardtype` and `itemID` are read on enabling for the picture
 * and the question, so they must be set before the view is shown.
 */
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { ActiveRemindViewUI } from '#layouts/vipcard/ActiveRemindViewUI';

/** Offers to activate a card whose item the player has just got. */
export class ActiveRemindView extends ActiveRemindViewUI {
  cardtype = 1;
  itemID = 0;

  constructor() {
    super();
    placeReminder(this, 0, () => this.destroy());
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__item.showItem(Item.fromTypeId(this.itemID));
    this.__txt.innerHTML = `Kích hoạt ${VipCardStringTable.BUYCARDNAME[this.cardtype]}?`;
    this.onClick(this.__btnClose, () => this.destroy());
    this.onClick(this.__btn, () => {
      Logics.vipCardLogic.activate(this.cardtype);
      this.destroy();
    });
    this.listen(VipCardEName.closeActiveRemind, () => this.destroy());
    this.listen(ModuleEvent.vipCardInfoChange, () => {
      // The event may be about another card, so the view goes only if its own type is now held.
      if (Logics.vipCardLogic.hasCard(this.cardtype)) this.destroy();
    });
  }
}
