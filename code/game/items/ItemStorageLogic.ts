/*
 * Asks for the contents of the player's storage and applies the pack actions that arrive as
 * events. An action either takes one item out or brings records, which become items, pass through
 * the forge logic and enter the container that `itemLogic` owns. Listeners then hear of the
 * change.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ItemPackAction } from '#game/net/ItemRecords';
import { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { OWN_STORAGE } from './stores';

const LEFT = 2;

/** What the player has put away. */
export class ItemStorageLogic extends LogicBase {
  /** The keeper of the storage, and the one of those that treasure hunts fill. */
  readonly idnpc = 110;

  constructor() {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_STORAGE, this, (action) => this.onAction(action));
  }

  onQueryStorage(): void {
    Game.commander.item.queryStorageItems(this.idnpc, OWN_STORAGE);
  }

  private onAction({ id, kind, itemId, items }: ItemPackAction): void {
    if (kind !== OWN_STORAGE) return;
    // A removal names its item by `itemId` alone, so `items` is not read.
    if (id === LEFT) return void Logics.itemActionLogic.leave(Logics.itemLogic.itemStorage, itemId);
    for (const record of items) {
      const item = Item.fromAction(record);
      Logics.forgeLogic.equipBuildProperty(item);
      this.onUpdateItem(item);
    }
  }

  /** An item has come or changed. */
  onUpdateItem(item: Item): void {
    const { itemLogic, itemLogic: { itemStorage } } = Logics;
    itemLogic.onItemCame(itemStorage, item.id);
    // Must be asked before `renew` below. `onItemCame` takes the id out of every other store but
    // skips this one, so an item already here still counts as known.
    const isNew = !itemStorage.has(item.id);
    Common.evtMgr.dispatch(ModuleEvent.storageChange, itemStorage.renew(item), isNew);
  }

  onDropItem(item: Item): void {
    Common.evtMgr.dispatch(ModuleEvent.storageChange, item);
  }
}
