import { type EName, named } from '#core/EName';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { OWN_STORAGE } from '#game/items/stores';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { choose } from '#game/net/once';
import { RemindKind } from '#game/remind/RemindData';
import type { Tell } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { Store } from './EquipLine';
import { equipLines } from './equipLines';
import { EquipProperty } from './EquipProperty';
import type { Item } from './Item';
import { ItemConst } from './ItemConst';
import { ItemContainer } from './ItemContainer';
import { ItemEquipContainer } from './ItemEquipContainer';
import { isExpMedicine } from './itemFamilies';
import { ItemPackContainer } from './ItemPackContainer';
import { ItemPosition as P } from './ItemPosition';
import { itemTypes, virtualItems } from './itemTables';
import { type Reward, rewardsOf, summed } from './rewards';
import { BOUND, homeOf, NOT_STORABLE, storeOf, stores } from './stores';

/** The store of a line of gear with what lies there, and who is told of it. */
interface LineStorage extends Store {
  items: ItemContainer;
  added: EName<[item: Item]>;
  updated: EName<[item: Item]>;
  dropped: EName<[item: Item]>;
}

// Bits of a type's flag, and of an item's.
export const STACKABLE = 2;
const SYSTEM_TIP = 2;
const FULL_STACK = 999;
/** A login has told everything when no item has come for so long; who wins something all the time waits no longer than the second. */
const QUIET_MS = 3000;
const TELLS_MS = 15_000;
/** Whether other players may have it: it is not bound to its owner, not locked, and does not last for a time only. */
export const isForOthers = ({ duration, equipLockTime, flag, time }: Item): boolean => !(flag & BOUND) && !equipLockTime && !time && !duration;
export const fullStack = ({ typeData }: Item): number => typeData.overlapamount || FULL_STACK;

/** Every place that items can be in, what it holds and how much more it can take. */
export class ItemStores extends LogicBase {
  readonly itemPack = new ItemPackContainer();
  readonly itemStorage = new ItemContainer();
  readonly lineStorages: readonly LineStorage[] = stores.map((store) => ({
    ...store, items: new ItemContainer(), added: named(`${store.told}add`), updated: named(`${store.told}update`), dropped: named(`${store.told}drop`),
  }));
  readonly bawangItemStorage = this.storageAt(P.ITEMPOSITION_BAWANGPACK)!.items;
  readonly shenqiItemStorage = this.storageAt(P.ITEMPOSITION_SHENQIPACK)!.items;
  readonly putiItemStorage = this.storageAt(P.ITEMPOSITION_PUTIPACK)!.items;
  readonly wukuItemStorage = this.storageAt(P.ITEMPOSITION_WUKUPACK)!.items;
  /** What is offered on the guild's market. */
  readonly itemGangMarket = new ItemContainer();
  readonly itemEquip: ItemEquipContainer = new ItemEquipContainer(() => this.equipProperty.dataChanged());
  readonly equipProperty = new EquipProperty(this.itemEquip);
  /** What other players wear, by player; made when somebody asks for it. */
  readonly otherItemEquip: Record<number, ItemEquipContainer> = {};

  // Cells: on a page, and at most.
  readonly pagePackageCount = 45;
  readonly maxPackageCount = ItemConst.maxPackageCount;
  readonly pageStorageCount = 25;
  readonly maxStorageCount = ItemConst.maxStorageCount;
  readonly maxBawangCount = equipLines.isOverlordEquip.store.size;
  readonly maxshenqiCount = equipLines.isShenQiEquip.store.size;
  readonly maxputiCount = equipLines.isPutiEquip.store.size;
  /** Pack cells bought so far. */
  boughtPackageCount = 0;

  // ---- After a login

  /** What a login tells was there before, in whatever order it comes, and however much of it comes again. */
  isTelling = false;
  private quiet = -1;
  private latest = -1;

  /** A login has begun. No store is emptied: what has gone meanwhile the server tells, as it tells every change. */
  expectAll(): void {
    this.stopWaiting();
    this.isTelling = true;
  }

  override loginOk(): void {
    if (!this.isTelling) return;
    this.stopWaiting();
    this.latest = Common.timMgr.setTimeout(this, this.allTold, TELLS_MS);
    this.waitForMore();
  }

  /** An item has come to a store: it lies nowhere else, also where its way there was lost with the line. */
  onItemCame(to: ItemContainer | ItemEquipContainer, id: number): void {
    if (this.latest !== -1) this.waitForMore();
    for (const store of [this.itemPack, this.itemStorage, this.itemEquip, ...this.lineStorages.map(({ items }) => items)]) {
      if (store !== to) Logics.itemActionLogic.leave(store, id);
    }
  }

  /** The login has told everything: from now on what comes is new. */
  allTold(): void {
    this.stopWaiting();
    this.isTelling = false;
  }

  private waitForMore(): void {
    Common.timMgr.clearTask(this.quiet);
    this.quiet = Common.timMgr.setTimeout(this, this.allTold, QUIET_MS);
  }

  private stopWaiting(): void {
    for (const task of [this.quiet, this.latest]) Common.timMgr.clearTask(task);
    this.quiet = this.latest = -1;
  }

  /** The store of a line, by its `ItemPosition`. */
  storageAt(position: number): LineStorage | undefined {
    return this.lineStorages.find((storage) => storage.position === position);
  }

  // ---- How many there are

  checkItemCountInPackage(typeId: number): number {
    return this.itemPack.countOf(typeId);
  }

  /** How many can be spent in any store, by its `ItemPosition`. */
  countIn(position: number, typeId: number): number {
    if (position === P.ITEMPOSITION_STORAGE) return this.itemStorage.freeOf(typeId);
    return (this.storageAt(position)?.items ?? this.itemPack).freeOf(typeId);
  }

  /** Of that very stack; 0 when it is gone. */
  checkItemCountInPackage2(itemId: number): number {
    return this.itemPack.get(itemId)?.amount ?? 0;
  }

  checkItemCountInStroage(typeId: number): number {
    return this.itemStorage.countOf(typeId);
  }

  getItemByType(typeId: number): Item | undefined {
    return this.itemPack.getByItemTypeId(typeId);
  }

  /** Ids of the stacks of a type: in the pack, then in the storage. */
  getItemIdByType(typeId: number): number[] {
    return [...this.itemPack.ofType(typeId), ...this.itemStorage.ofType(typeId)].map(({ id }) => id);
  }

  isEquipById(typeId: number): boolean {
    return Boolean(itemTypes.row(typeId)?.equipposition);
  }

  /** An item that the player has, wherever it lies unworn but in the storage. */
  findUnworn(id: number): Item | undefined {
    return this.itemPack.get(id) ?? this.lineStorages.map(({ items }) => items.get(id)).find(Boolean);
  }

  // ---- Room

  /** Whether the pack has so many free cells. */
  checkPackageCount(count = 1, showTips: Tell = false, tipsType = SYSTEM_TIP): boolean {
    // Away from home the pack is not known; the server decides. And money finds room in a pack that is too full.
    if (Game.webParam.isRemoted || count <= 0 || count <= Game.player.packageCount - this.itemPack.count) return true;
    if (!showTips) return false;
    Logics.notifyLogic.showRemind({ remindType: RemindKind.packFull, mainID: GameFunNumber.PACKAGE_BASE, priority: 1 });
    const text = StringUtils.format(StringTable.SYS_NOTICE_PACKAGE_NOT_ENOUGH, count);
    if (tipsType === SYSTEM_TIP) Logics.messageLogic.showSystemTips(text);
    else Logics.messageLogic.showMouseTips(text);
    return false;
  }

  /** Whether so many of a type find room where they lie: pieces of some lines have a store of their own. With `tell` the player reads when they don't. */
  checkRoomFor(typeId: number, count = 1, tell: Tell = false): boolean {
    const { position = 0, size = Infinity, full = '' } = storeOf(typeId) ?? {};
    const storage = this.storageAt(position);
    if (!storage) return this.checkPackageCount(count, tell);
    const isFree = storage.items.count + count <= size;
    if (!isFree && tell) Logics.messageLogic.showSystemTips(StringUtils.format(full, count));
    return isFree;
  }

  /** Whether all of a reward finds room: on stacks of its kind, in free cells, in the stores of lines. With `tell` the player reads when it does not. */
  holds(rewards: readonly Reward[], tell: Tell = false): boolean {
    /** Cells in each place, by one of the types that lie there. */
    const needed = new Map<number, { type: number; cells: number }>();
    for (const { item: type, num } of summed(rewards)) {
      const home = homeOf(type);
      needed.set(home, { type, cells: (needed.get(home)?.cells ?? 0) + this.cellsOf(type, num) });
    }
    return [...needed.values()].every(({ type, cells }) => this.checkRoomFor(type, cells, tell));
  }

  /** Free cells that so many of a type take: none where the stacks of its kind have room, or where it is money. */
  cellsOf(type: number, num: number): number {
    const row = itemTypes.row(type);
    if (!row || virtualItems.row(type) || isExpMedicine(type)) return 0;
    const full = (row.flag ?? 0) & STACKABLE ? row.overlapamount || FULL_STACK : 1;
    const room = this.itemPack.ofType(type).reduce((sum, { amount, flag, time }) => sum + (flag || time ? 0 : Math.max(0, full - amount)), 0);
    return Math.ceil(Math.max(0, num - room) / full);
  }

  /** Cells that a reward text needs: one for each entry that is no currency. */
  checkNeedPackageCountByItemStr(text: string): number {
    return rewardsOf(text).filter(({ item }) => item && !virtualItems.row(item)).length;
  }

  // ---- Into the storage and out of it

  /** Puts an item of the pack away, or tells why it stays. */
  putItemInStroage(item: Item | undefined): void {
    if (!item) return;
    const { itemStorageLogic, messageLogic } = Logics;
    if (item.typeFlag & NOT_STORABLE) messageLogic.showSystemTips(StringTable.cannotBeStored);
    else if (this.itemStorage.count >= Game.player.storageCount) messageLogic.showSystemTips(StringUtils.format(StringTable.storeNeedsRoom, 1));
    else Game.commander.item.sendCheckIn(itemStorageLogic.idnpc, OWN_STORAGE, item.id);
  }

  /** Takes an item out, onto a stack of its kind where the pack has one with room. */
  getItemFromStroage(id: number): void {
    if (!this.checkPackageCount()) {
      Logics.messageLogic.showSystemTips(StringUtils.format(StringTable.SYS_NOTICE_PACKAGE_NOT_ENOUGH, 1));
      return;
    }
    const { item: items } = Game.commander;
    const item = this.itemStorage.get(id);
    choose(() => items.sendCheckOut(Logics.itemStorageLogic.idnpc, OWN_STORAGE, id), item && [item.itemTypeId]);
    const stack = item && item.typeFlag & STACKABLE && this.itemPack.ofType(item.itemTypeId)
      .find((other) => (other.flag & BOUND) === (item.flag & BOUND) && other.time === item.time && other.amount < fullStack(other));
    if (stack) items.overDrapItem(stack.id, id);
  }
}
