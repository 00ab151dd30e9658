import { Common } from '#game/Common';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import type { RemindData } from '#game/remind/RemindData';
import { StringUtils } from '#game/utils/StringUtils';
import { RemindItemUseViewUI } from '#layouts/notify/RemindItemUseViewUI';
import { accept, refuse } from './answers';
import { tellAct } from './countDown';

const ACTS_AFTER_S = 10;
const WEAR = 'Mặc vào';
const WEAR_ALL = 'Mặc %1 món';

/** Offers something better to wear, and with it whatever else waits to be put on. Left alone it may do so by itself. */
export class RemindItemUseView extends RemindItemUseViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.__imgTitle.skin = 'remind/img_tcbt_pdzb.png';
    this.onClick(this, ({ target }) => (this.__close.contains(target) ? refuse(this) : this.act()));
    // The player may have put it on himself, or thrown it away.
    for (const reason of [ItemEvents.ITEM_EQUIP, ItemEvents.ITEM_CLIENT_DROPED]) this.listen(reason, () => this.callLater(this.leaveWithReason));
    this.fill();
  }

  fill(): void {
    this.countSeen(ACTS_AFTER_S, (left) => {
      const others = Logics.notifyLogic.waitingGear.length;
      this.__btnWear.label = others ? StringUtils.format(WEAR_ALL, others + 1) : WEAR;
      tellAct(this, left, () => this.act());
      // A story may talk for minutes, and fights come between.
    }, () => Logics.npcLogic.isTalking);
    const item = this.data?.params as Item | undefined;
    if (!item || !itemTypes.row(item.itemTypeId)) return;
    this.__lblName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__equip.showItem(item, { isShowUpTag: true, amount: 1 });
  }

  private leaveWithReason(): void {
    if (!Logics.notifyLogic.isDue(this.data)) this.removeSelf();
  }

  private act(): void {
    // Composing may just be using it up.
    if (Common.dlgMgr.getDialogByName('compose', 'ComposeDialog')?.isPopup) return refuse(this);
    Logics.notifyLogic.wearWaitingGear();
    accept(this, actOf(this.data));
  }
}

/** Things that awaken a place go where that is done; all else does what its reminder says. */
function actOf({ params, callback }: RemindData): RemindData['callback'] {
  const item = params as Item;
  if (item?.isEquipActivation()) return () => Logics.gEquipActLogic.isOpenDialog(item);
  if (item?.isPutiEquipActItem()) return () => Common.evtMgr.dispatch(ItemEvents.USE_PUTIEQUIPJUEXINGITEM, item);
  return callback;
}
