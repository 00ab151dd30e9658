import { Events, type PointerEvent } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { fullStack, STACKABLE } from '#game/items/ItemStores';
import { CellMenus } from '#game/items/packActions';
import { PackStringTable } from '#game/items/PackStringTable';
import { resolvesByItself, setAutoResolve } from '#game/items/setAutoResolve';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { BOUND, CELL_GOODS } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { openStorageFromAfar, recycleGear } from '#game/mainscreen/recycleGear';
import { DialogUtils } from '#game/module/DialogUtils';
import { confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { mallGoods, UnrushInfo } from '#game/shop/UnrushInfo';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { isAway } from '#game/task/presence';
import type { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { PackageDialogUI } from '#layouts/pack/PackageDialogUI';
import { useOrWear } from '../itemActions';
import { packDots } from '../PackageModule';
import { inPackOrder, joinedStacks, packOrder } from '../packOrder';
import { ItemGrid } from './ItemGrid';
import { hasDot, PackTabRender } from './PackTabRender';
import { StorageDialog } from './StorageDialog';

/** Expired, it keeps its place. */
const KEPT_WHEN_EXPIRED = 128;
/** Nothing moves before the player has let go of the pack for so long. */
const SETTLES_MS = 3000;

/** The pack: a tab for each kind of items, 45 cells a page. */
export class PackageDialog extends PackageDialogUI<number | undefined> {
  private readonly _list = this.addChild(new ItemGrid(this, 9, 5));
  private readonly tabs = this.__listTab.of(PackTabRender, 'selectable');
  private _selectSort = 0;
  /** Open cells when they were last written. */
  private _oldnum = 0;
  /** Items that have come since the pack was opened: their cells say that they can be used. */
  private readonly fresh = new Set<number>();
  /** All that the open tab holds, on whatever page. */
  private held = new Set<number>();
  private settles: (() => void) | undefined;
  /** Items that tidying takes away, as soon as the server has answered. */
  private tidied = new Set<Item>();

  /** Of what stands beside it the storage alone goes with the pack. */
  override get needCloseSister(): boolean { return this.sister instanceof StorageDialog; }

  protected override onAwake(): void {
    super.onAwake();
    const { _list } = this;
    _list.pos(152, 63);
    _list.acceptDrag = (source: ItemIconRender) => source.dataSource?.data instanceof Item;
    _list.acceptDrop = (source: ItemIconRender, target: ItemIconRender) => this._acceptDrop(source, target);
    this.__btnPageTurn.currentPage = 1;
  }

  protected override onEnable(): void {
    super.onEnable();
    const { _list, tabs } = this;
    _list.open();
    _list.watchMenu();
    this._oldnum = Game.player.packageCount;
    tabs.array = PackStringTable.TABS.map((name, index) => ({ name, index }));
    tabs.selectHandler = () => this._onTabChange();
    this.hear(this.__btnPageTurn, Events.change, this._arrangeList);
    this.hear(_list, Events.click, this._listClick);
    this.hear(_list, Events.doubleClick, this._listClickDouble);
    this.hear(_list, Events.rightClick, this._listClickDouble);
    this.onClick(this.__arrangeBtn, this._autoChangeItem);
    this.onClick(this.__compoundBtn, () => DialogUtils.show(GameFunNumber.EQUIP_SYNTHESIS));
    this.onClick(this.__btnStorage, openStorageFromAfar);
    this.onClick(this.__btnRecover, recycleGear);
    this.onClick(this.__btnAddPackage, this._addPackage);
    this.onClick(this.__checkAuto, this.switchAutoResolve);
    this.listen(ItemEvents.ITEM_CLIENT_ADDED, this.onAddItem);
    this.listen(ItemEvents.ITEM_CLIENT_DROPED, this.onDropItem);
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.onUpdateItem);
    for (const worn of [ItemEvents.EQUIP_UPDATE, ItemEvents.ITEM_EQUIP]) {
      this.listen(worn, () => {
        this.callLater(this.compare);
        this.arrangeSoon();
      });
    }
    this.listen(ModuleEvent.refreshPack, this.arrangeSoon);
    this.listen(packDots, () => {
      this.markUsable();
      _list.refresh();
    });
    // Some gifts wait for a recharge.
    this.listen(ModuleEvent.dailyRecharge, () => _list.refresh());
    this.listen(ModuleEvent.opendlg, () => _list.closeMenu());
    this.listen(ModuleEvent.showPackageBuyBtn, this._showPackageBuyBtn);
    this.listen(ModuleEvent.packageCountChange, (kind) => { if (kind === 1) this.onUpdatePackageCount(); });
    this.listen(ModuleEvent.equipResolveWarning, (isOn) => { this.__imgWarn.visible = isOn; });
    this.__imgWarn.visible = Logics.mainScreenLogic.resolveEquipWarning;
    this.__checkAuto.selected = resolvesByItself();
    this._showPackageBuyBtn();
    this.keepDrawn(this.showMoney);
    const tab = Number(this.data) || 0;
    if (tabs.selectedIndex === tab) this._onTabChange();
    else tabs.selectedIndex = tab;
    this.whileShown(() => this.fresh.clear());
  }

  reOpen(): void {
    if (this.data) this.tabs.selectedIndex = Number(this.data);
  }

  // ---- the page

  private _onTabChange(): void {
    this._selectSort = Math.max(0, this.tabs.selectedIndex);
    this.__btnPageTurn.currentPage = 1;
    this._arrangeList();
  }

  private _arrangeList(): void {
    const { itemPack, pagePackageCount } = Logics.itemLogic;
    const all = this._selectSort === 0;
    const items = inPackOrder(Object.values((all ? itemPack : itemPack.getItemPack(this._selectSort)).container));
    // EXP medicines lie in cells of their own.
    const free = items.length - itemPack.count;
    this.held = new Set(items.map(({ id }) => id));
    this._list.show(items, (this.__btnPageTurn.currentPage - 1) * pagePackageCount, all ? Game.player.packageCount + free : Infinity);
    this.markUsable();
    this._updatePackageCapacityText();
  }

  private markUsable(): void {
    const isDotted = hasDot(this._selectSort);
    for (const record of this._list.array) record.showUsePoint = isDotted || this.fresh.has((record.data as Item | undefined)?.id ?? 0);
  }

  private arrangeSoon(): void {
    this.callLater(this.arrangeShown);
  }

  private arrangeShown(): void {
    if (!this.isPopup) return;
    // What the player drags, or is about to press, keeps its cell.
    if (Common.dragDropManager?.isDragging || pointer.isOver(this) || !isAway(SETTLES_MS)) this.settleSoon();
    else this._arrangeList();
  }

  /** One look at a time, however much comes meanwhile. */
  private settleSoon(): void {
    this.settles?.();
    this.settles = this.after(SETTLES_MS, this.arrangeShown);
  }

  /** The player wears something else: other pieces are better than that. */
  private compare(): void { this._list.compare(); }

  private _updatePackageCapacityText(isTips = false): void {
    const { packageCount } = Game.player;
    const { itemPack, maxPackageCount, pagePackageCount } = Logics.itemLogic;
    const opened = packageCount - this._oldnum;
    this._oldnum = packageCount;
    // EXP medicines need no open cell, so that there may be more items than cells.
    this.__btnPageTurn.maxPage = Math.ceil(Math.max(maxPackageCount, Object.keys(itemPack.container).length) / pagePackageCount);
    this.__packCapacityText.text = StringUtils.format(PackStringTable.CAPACITY, itemPack.count, packageCount);
    if (isTips && opened) Logics.messageLogic.showSystemTips(StringUtils.format(PackStringTable.USEPACKAGEPAG, opened));
  }

  packageSortRule(a: Item, b: Item): number {
    return packOrder(a, b);
  }

  // ---- what comes and goes

  private shows(item: Item): boolean {
    return this._selectSort === 0 || this._selectSort === item.clientSort;
  }

  onAddItem(item: Item, gained: number): void {
    // It is told of all that the player has, worn gear and other stores too.
    if (!Logics.itemLogic.itemPack.has(item.id)) return;
    if (gained > 0) this.fresh.add(item.id);
    if (this.shows(item) && !this.held.has(item.id)) {
      this.held.add(item.id);
      // Its own place it takes later.
      this._list.put(item);
      this.arrangeSoon();
    }
    this.markUsable();
    this._list.redraw(item);
    this._updatePackageCapacityText();
  }

  onUpdateItem(item: Item): void {
    if (Logics.itemLogic.itemPack.has(item.id)) this._list.redraw(item);
  }

  /** The gap stays, so that what the player presses next does not move away; tidying leaves none. */
  onDropItem(item: Item): void {
    this.held.delete(item.id);
    this._list.redraw(item, true);
    if (this.tidied.delete(item)) this.callLater(this._arrangeList);
    else this._updatePackageCapacityText();
  }

  onUpdatePackageCount(): void {
    this._updatePackageCapacityText(true);
    this._showPackageBuyBtn();
    this._list.unlock(() => this._arrangeList());
  }

  // ---- what the player does

  private _listClick(event: PointerEvent): void {
    const cell = this._list.cellAt(event);
    if (cell?.dataSource?.packageLock) Logics.consumerGuideLogic.openItemResourceGuide(SPECIALITEM.PACAKGE_PAG);
    else this._list.openMenu(event, isStorageShown() ? CellMenus.besideStorage : CellMenus.pack);
  }

  private _listClickDouble(event: PointerEvent): void {
    const item = this._list.itemAt(event);
    this._list.closeMenu();
    if (!item) return;
    if (isStorageShown()) Logics.itemLogic.putItemInStroage(item);
    else useOrWear(item);
  }

  /** Joins two stacks, takes something out of the storage, or takes off what is worn. */
  protected _acceptDrop(source: ItemIconRender, target: ItemIconRender): boolean {
    const { itemLogic } = Logics;
    const from = source.dataSource?.data as Item | undefined;
    if (!from) return false;
    if (itemLogic.itemStorage.get(from.id) === from) itemLogic.getItemFromStroage(from.id);
    else if (itemLogic.itemEquip.get(from.position) === from) itemLogic.unEquip(from.position);
    else {
      const onto = target.dataSource?.data as Item | undefined;
      if (
        !onto ||
        onto === from ||
        onto.itemTypeId !== from.itemTypeId ||
        !(onto.typeFlag & STACKABLE) ||
        [from, onto].some((item) => item.amount >= fullStack(item))
      )
        return true;
      const join = (): void => itemLogic.overlapItem(from, onto);
      if ((from.flag & BOUND) !== (onto.flag & BOUND)) confirm(StringTable.mergeLocksAll, join);
      else join();
    }
    return false;
  }

  /** Joins the stacks of each type, and throws away what has expired. */
  protected _autoChangeItem(): void {
    const { itemLogic } = Logics;
    const items = Object.values(itemLogic.itemPack.container);
    const expired = items.filter((item) => item.duration > 0 && item.checkHasOutTime() && !(item.typeFlag & KEPT_WHEN_EXPIRED));
    const joins = joinedStacks(items.filter((item) => !expired.includes(item)));
    this.tidied = new Set([...expired, ...joins.map(([from]) => from)]);
    for (const item of expired) Game.commander.item.dropItem(item.id);
    for (const [from, onto] of joins) itemLogic.overlapItem(from, onto);
    this._arrangeList();
  }

  /** Cells can be bought, and opened with keys: beside the one stands where to get the others. */
  protected _addPackage(): void {
    const { goods } = this;
    const { cellsAtHand } = Logics.itemLogic;
    if (cellsAtHand) Logics.messageLogic.showSystemTips(StringUtils.format(PackStringTable.keysHeld, cellsAtHand));
    if (goods) Logics.shopLogic.open(goods);
    Logics.consumerGuideLogic.openItemResourceGuide(SPECIALITEM.PACKAGE_YAOSHI);
  }

  /** There is nothing more to buy. */
  private _showPackageBuyBtn(): void {
    const { goods } = this;
    if (!goods || Math.min(goods.left ?? Infinity, goods.most ?? Infinity) > 0) return;
    this.__btnAddPackage.visible = false;
    const shop = Common.dlgMgr.getDialogByName('common', 'ShopBuyDialog');
    if (shop?.isPopup && ((shop.data as RenderData | undefined)?.param2 as UnrushInfo | undefined)?.id === CELL_GOODS) Common.dlgMgr.close(shop);
  }

  private get goods(): UnrushInfo | undefined {
    return UnrushInfo.fromObject(mallGoods.row(CELL_GOODS));
  }

  private switchAutoResolve(): void {
    setAutoResolve(this.__checkAuto.selected);
    Logics.hookLogic.save();
    this.__checkAuto.selected = resolvesByItself();
  }

  private showMoney(): void {
    const { baseemoney, emoney2, tongbao } = Game.player;
    [baseemoney, emoney2, tongbao].forEach((amount, i) => { this[`__labMoney${(i + 1) as 1 | 2 | 3}`].text = StringUtils.formatScore(amount); });
  }
}

function isStorageShown(): boolean {
  return Common.dlgMgr.getDialog(StorageDialog)?.isPopup === true;
}
