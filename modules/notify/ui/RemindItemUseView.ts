import { Common } from '#game/Common';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import type { RemindData } from '#game/remind/RemindData';
import { RemindItemUseViewUI } from '#layouts/notify/RemindItemUseViewUI';
import { accept, refuse } from './answers';
import { tellAct } from './countDown';

const ACTS_AFTER_S = 10;

/** Offers something better to wear. Left alone it may put it on by itself. */
export class RemindItemUseView extends RemindItemUseViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.__imgTitle.skin = 'remind/img_tcbt_pdzb.png';
    this.onClick(this, ({ target }) => (this.__close.contains(target) ? refuse(this) : this.act()));
    this.fill();
  }

  fill(): void {
    this.countSeen(ACTS_AFTER_S, (left) => tellAct(this, left, () => this.act()));
    const item = this.data?.params as Item | undefined;
    if (!item || !itemTypes.row(item.itemTypeId)) return;
    this.__lblName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__equip.showItem(item, { isShowUpTag: true, amount: 1 });
  }

  private act(): void {
    // Composing may just be using it up.
    if (Common.dlgMgr.getDialogByName('compose', 'ComposeDialog')?.isPopup) return refuse(this);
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
