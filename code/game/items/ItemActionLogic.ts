/*
 * Turns the item actions of the server into changes of the client's stores and tells the rest of
 * the game about them. One listener picks the handler by the action id, and the handlers share a
 * few private steps for taking a piece out of its stores, laying it down and announcing it. Worn
 * gear is kept by position and everything else by item id, so a piece's position is rewritten only
 * once it is out of the worn container. Events go out after the store change that they report, so
 * that a listener finds the new state.
 */
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { type ItemAction, ItemActionId } from '#game/net/ItemRecords';
import { onSign } from '#game/net/once';
import type { Item } from './Item';
import type { ItemContainer } from './ItemContainer';
import { ItemEquipContainer } from './ItemEquipContainer';
import { ItemEvents } from './ItemEvents';
import { ItemPosition as P } from './ItemPosition';
import { homeOf } from './stores';

/** Moves, counts and removes items as the server tells. What concerns an item that the client does not hold changes nothing. */
export class ItemActionLogic extends LogicBase {
  constructor() {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_ACTION, this, (action) => this._onItemAction(action));
  }

  /**
   * What `data` means depends on the action: a position for equip, unequip and take down, the new
   * amount for an amount change. An id that matches none of these is ignored.
   */
  private _onItemAction({ id, itemId, targetId, data }: ItemAction): void {
    if (id === ItemActionId.drop) this._dropItem(itemId, targetId);
    else if (id === ItemActionId.equip) this.equipItem(itemId, data);
    else if (id === ItemActionId.unEquip) this.unEquip(data);
    else if (id === ItemActionId.amount) this._updateItemAmount(itemId, data);
    else if (id === ItemActionId.takeDown) this._updateItemDown(itemId, targetId, data);
  }

  /** An item is in a store no more. */
  leave(store: ItemContainer | ItemEquipContainer, id: number): Item | undefined {
    const { itemLogic, itemInfoLogic, itemStorageLogic } = Logics;
    if (store instanceof ItemEquipContainer) {
      // Worn pieces are keyed by position, so an item id has to be searched for among the values.
      const worn = Object.values(store.container).find((item) => item.id === id);
      if (worn) this.takeOff(worn);
      return worn;
    }
    // Removal comes first: an id that the store does not hold ends here, and no screen is told of
    // a drop that did not happen.
    const item = store.delete(id);
    if (!item) return undefined;
    if (store === itemLogic.itemPack) itemInfoLogic.onDropItem(item);
    else if (store === itemLogic.itemStorage) itemStorageLogic.onDropItem(item);
    else Common.evtMgr.dispatch(itemLogic.lineStorages.find(({ items }) => items === store)!.dropped, item);
    return item;
  }

  private takeOff(worn: Item): void {
    // Relies on the piece's own position being the key under which it is worn; equipping therefore
    // sets the position before it stores the piece.
    Logics.itemLogic.itemEquip.delete(worn.position);
    Common.evtMgr.dispatch(ItemEvents.ITEM_UN_EQUIP, worn);
  }

  private _dropItem(itemId: number, targetId: number): void {
    const { itemPack, itemStorage, lineStorages } = Logics.itemLogic;
    let dropped: Item | undefined;
    // Asks the stores one after another and keeps the piece that was found, since a later store
    // without it answers undefined. Worn gear is not searched.
    for (const store of [itemPack, itemStorage, ...lineStorages.map(({ items }) => items)]) dropped = this.leave(store, itemId) ?? dropped;
    if (dropped) onSign();
    this.tellRecycled(dropped, targetId);
  }

  private equipItem(itemId: number, position: number): void {
    const { itemLogic, itemInfoLogic, forgeLogic } = Logics;
    const item = itemLogic.findUnworn(itemId);
    if (!item) return;
    // The old piece is taken out here to keep hold of it: `put` would also clear the place, but
    // would not hand back what lay there.
    const before = itemLogic.itemEquip.delete(position);
    this.leaveUnworn(item);
    item.position = position;
    itemLogic.itemEquip.put(item, position);
    forgeLogic.equipBuildProperty(item);
    itemInfoLogic.onDropItem(item);
    if (before && before !== item) {
      // A golden body wears ordinary gear: the piece remembers where it was.
      if (position >= P.ITEMPOSITION_DEPUTYBODYEQUIPB && position <= P.ITEMPOSITION_DEPUTYBODYEQUIPE) before.param1 = position;
      this.layDown(before);
      Common.evtMgr.dispatch(ItemEvents.ITEM_UN_EQUIP, before);
      itemInfoLogic.onAddItem(before, 0);
    }
    Common.evtMgr.dispatch(ItemEvents.ITEM_EQUIP, item);
  }

  private unEquip(position: number): void {
    const item = Logics.itemLogic.itemEquip.delete(position);
    if (!item) return;
    this.layDown(item);
    Logics.itemInfoLogic.onAddItem(item, 0);
    Common.evtMgr.dispatch(ItemEvents.ITEM_UN_EQUIP, item);
  }

  private _updateItemAmount(itemId: number, amount: number): void {
    const { itemLogic, itemInfoLogic, itemStorageLogic } = Logics;
    const item = itemLogic.itemPack.get(itemId);
    if (item) {
      // Compared before the amount is overwritten. A stack of 5 that becomes 3 calls `onSign`; one
      // that becomes 8 does not.
      if (amount < item.amount) onSign();
      itemLogic.itemPack.setAmount(item, amount);
      itemInfoLogic.onUpdateItem(item);
      return;
    }
    const stored = itemLogic.itemStorage.get(itemId);
    if (!stored) return;
    itemLogic.itemStorage.setAmount(stored, amount);
    itemStorageLogic.onUpdateItem(stored);
  }

  /** Takes a piece down from where it is worn, into the pack or the store that the server names. */
  private _updateItemDown(itemId: number, wornAt: number, position: number): void {
    const { itemLogic, itemInfoLogic, partLogic } = Logics;
    // The place decides which piece comes down; the item id counts only when nothing is worn
    // there.
    const worn = itemLogic.itemEquip.delete(wornAt);
    const item = worn ?? itemLogic.findUnworn(itemId);
    if (!item) return;
    // Must run before the piece is stored again, because it deletes by id and would take it
    // straight out of its new store.
    this.leaveUnworn(item);
    item.position = position;
    partLogic.dress(item);
    itemInfoLogic.onDropItem(item);
    if (worn) itemLogic.hasCheckNotifyEquip.add(item.id);
    const storage = itemLogic.storageAt(position);
    if (storage) {
      storage.items.put(item);
      Common.evtMgr.dispatch(storage.added, item);
    } else {
      itemLogic.itemPack.put(item);
      itemInfoLogic.onAddItem(item, 0);
    }
    this.tellRecycled(item, wornAt, () => Common.evtMgr.dispatch(ItemEvents.ITEM_UN_EQUIP, item));
  }

  /** Out of the pack and all storages of lines; their screens hear of it, wherever it lay. */
  private leaveUnworn(item: Item): void {
    const { itemPack, lineStorages } = Logics.itemLogic;
    itemPack.delete(item.id);
    for (const { items, dropped } of lineStorages) {
      items.delete(item.id);
      Common.evtMgr.dispatch(dropped, item);
    }
  }

  /** What is taken off goes to the storage of its line, or to the pack. */
  private layDown(item: Item): void {
    const { hasCheckNotifyEquip, itemPack } = Logics.itemLogic;
    item.position = homeOf(item.itemTypeId);
    Logics.partLogic.dress(item);
    const storage = Logics.itemLogic.storageAt(item.position);
    (storage?.items ?? itemPack).put(item);
    // What the player has just taken off is not offered again.
    hasCheckNotifyEquip.add(item.id);
    if (storage) Common.evtMgr.dispatch(storage.added, item);
  }

  /**
   * The first event goes out even when no item was found, so its listeners must expect undefined.
   * The second follows only for a target of 0, and `between` runs ahead of it.
   */
  private tellRecycled(item: Item | undefined, targetId: number, between?: () => void): void {
    Common.evtMgr.dispatch(ModuleEvent.recycleItem, item);
    between?.();
    if (!targetId) Common.evtMgr.dispatch(ModuleEvent.dragonrecycleItem, item);
  }
}
