import { SystemConst } from '#game/data/SystemConst';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { ModuleEvent } from '#game/ModuleEvent';
import { GetAndUseViewUI } from '#layouts/pack/GetAndUseViewUI';
import { useOrWear } from '../itemActions';

const STAYS_S = 12;
/** Behind other reminders it may find no place: then it is no news any more. */
const NEWS_MS = 120_000;

/** What the player has just got, with a button to use it; it goes by itself. Of a stack he uses one after the other. */
export class GetAndUseView extends GetAndUseViewUI {
  item: Item | undefined;
  private endNews: (() => void) | undefined;

  constructor() {
    super();
    // All other reminders come first.
    placeReminder(this, -1);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnUse, () => this.item && useOrWear(this.item));
    this.onClick(this.__btnClose, () => this.destroy());
    this.listen(ItemEvents.ITEM_CLIENT_DROPED, (gone) => { if (gone.id === this.item?.id) this.destroy(); });
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, (changed) => { if (changed?.id === this.item?.id) this.fill(); });
    this.listen(ModuleEvent.refreshPack, () => { if (Logics.itemLogic.isOpenedToday(this.item?.itemTypeId ?? 0)) this.destroy(); });
    this.fill();
  }

  private fill(): void {
    const { item } = this;
    if (!item) return;
    this.__icon.showItem(item);
    this.__txtName.text = item.name;
    this.__txtName.color = SystemConst.SYSTEM_COLORS_STRING[item.color] ?? '#fff4de';
    this.countSeen(STAYS_S, (left) => { if (!left) this.destroy(); });
    this.endNews?.();
    this.endNews = this.after(NEWS_MS, () => this.destroy());
  }
}
