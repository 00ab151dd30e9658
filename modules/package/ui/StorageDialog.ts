/*
 * Shows the stored items page by page in a grid and moves items between storage and pack. Opening
 * it makes the grid's records, fills the page and ties the window to the pack, which is opened too
 * if it is not up. Drops and double clicks only ask the item logic for a move; the cells follow
 * when storageChange arrives. A full sort happens on opening, on a page turn, on the arrange
 * button and when cells are unlocked.
 */
import { Events, type PointerEvent } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { CellMenus } from '#game/items/packActions';
import { PackStringTable } from '#game/items/PackStringTable';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { StringUtils } from '#game/utils/StringUtils';
import { StorageDialogUI } from '#layouts/pack/StorageDialogUI';
import { inPackOrder } from '../packOrder';
import { ItemGrid } from './ItemGrid';

/** What the player has put away; it stands beside the pack. */
export class StorageDialog extends StorageDialogUI {
  override _closeOther = false;
  override _isneedEffect = false;
  override _sisterPosition = -1;
  /**
   * The grid has 25 cells while pages advance by pageStorageCount: the two must agree, or items
   * would be skipped or shown twice.
   */
  private readonly _list = this.addChild(new ItemGrid(this, 5, 5));

  protected override onAwake(): void {
    super.onAwake();
    const { _list } = this;
    _list.pos(25, 63);
    // Only what lies in the pack may be dropped here; a cell without an item is looked up as id 0.
    _list.acceptDrag = (source: ItemIconRender) => Logics.itemLogic.itemPack.has((source.dataSource?.data as Item | undefined)?.id ?? 0);
    _list.acceptDrop = (source: ItemIconRender) => Logics.itemLogic.putItemInStroage(source.dataSource?.data as Item | undefined);
  }

  /** The pack stays when the storage is closed. */
  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    const { _list } = this;
    // Has to come before _arrangeList, which writes into these records and would find none to
    // fill.
    _list.open();
    _list.watchMenu();
    this.__btnPageTurn.currentPage = 1;
    this.hear(this.__btnPageTurn, Events.change, this._arrangeList);
    this.onClick(this.__arrangeBtn, this._arrangeList);
    this.hear(_list, Events.click, this._listsimpleClick);
    this.hear(_list, Events.doubleClick, this._listClick);
    this.listen(ModuleEvent.storageChange, this.onChange);
    for (const reason of [ItemEvents.ITEM_EQUIP, ItemEvents.ITEM_UN_EQUIP, ItemEvents.EQUIP_UPDATE]) this.listen(reason, () => this.callLater(this.compare));
    this.listen(ModuleEvent.opendlg, () => _list.closeMenu());
    // The arranging is passed in, because unlock must note the locked cells before it to know
    // which ones to fade in after it.
    this.listen(ModuleEvent.packageCountChange, (kind) => { if (kind === 2) _list.unlock(() => this._arrangeList()); });
    this._arrangeList();
    this.joinPack();
  }

  private _arrangeList(): void {
    const { itemStorage, maxStorageCount, pageStorageCount } = Logics.itemLogic;
    const { storageCount } = Game.player;
    const items = inPackOrder(Object.values(itemStorage.container));
    this.__btnPageTurn.maxPage = Math.ceil(Math.max(maxStorageCount, items.length) / pageStorageCount);
    // Items that the count leaves out push the lock back: with 30 open cells and 12 items, 10 of
    // them counted, locking starts at index 32, the eighth cell of page two at 25 a page.
    this._list.show(items, (this.__btnPageTurn.currentPage - 1) * pageStorageCount, storageCount + items.length - itemStorage.count);
    this.__storageCapacityText.text = StringUtils.format(PackStringTable.CAPACITY, itemStorage.count, storageCount);
  }

  /** What has left leaves a gap, and what comes takes the first one: the rest stays until the player arranges it or turns the page. */
  private onChange(item: Item, isNew = false): void {
    const { itemStorage } = Logics.itemLogic;
    if (isNew) this._list.put(item);
    // Must follow put, since redraw finds the cell by the item's id. If this page has no free
    // cell, neither changes anything and only the capacity text is renewed.
    this._list.redraw(item, !itemStorage.has(item.id));
    this.__storageCapacityText.text = StringUtils.format(PackStringTable.CAPACITY, itemStorage.count, Game.player.storageCount);
  }

  private compare(): void {
    this._list.compare();
  }

  private _listsimpleClick(event: PointerEvent): void {
    if (this._list.cellAt(event)?.dataSource?.packageLock) Logics.itemLogic.openMasterKey(2);
    else this._list.openMenu(event, CellMenus.storage, true);
  }

  private _listClick(event: PointerEvent): void {
    // Read by cell, so a double click between cells or on an empty one just closes the menu.
    const item = this._list.itemAt(event);
    this._list.closeMenu();
    if (item) Logics.itemLogic.getItemFromStroage(item.id);
  }

  private joinPack(): void {
    const pack = Common.dlgMgr.getDialogByName('package', 'PackageDialog', true);
    if (!pack) return;
    // Both windows are linked by hand before the pack opens; the pack checks its sister to decide
    // that the storage closes along with it.
    this.sister = pack as never;
    (pack as unknown as { sister: unknown }).sister = this;
    // Put off, so that this window's own onEnable has finished before the pack is opened.
    if (!pack.isPopup) this.after(0, () => Common.dlgMgr.openByName('package', 'PackageDialog'));
  }
}
