import type { EName } from '#core/EName';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { RemindKind } from '#game/remind/RemindData';
import { StringUtils } from '#game/utils/StringUtils';
import { EquipProperty } from './EquipProperty';
import type { Item } from './Item';
import { ItemConst } from './ItemConst';
import { ItemContainer } from './ItemContainer';
import { ItemEquipContainer } from './ItemEquipContainer';
import { ItemEvents } from './ItemEvents';
import { ItemPackContainer } from './ItemPackContainer';
import { ItemPosition as P } from './ItemPosition';
import { OWN_STORAGE } from './ItemStorageLogic';
import { itemTypes, virtualItems } from './itemTables';
import { rewardsOf } from './rewards';

/** Where the gear of one line lies while it is not worn, and who is told of it. */
export interface LineStorage {
  position: number;
  items: ItemContainer;
  added: EName<[item: Item]>;
  updated: EName<[item: Item]>;
  dropped: EName<[item: Item]>;
  /** Whether a piece that is taken off goes here. */
  takes(item: Item): boolean;
}

// Bits of a type's flag, and of an item's.
export const STACKABLE = 2;
const NOT_STORABLE = 32;
export const BOUND = 2;
const SYSTEM_TIP = 2;

/** Every place that items can be in, what it holds and how much more it can take. */
export class ItemStores extends LogicBase {
  readonly itemPack = new ItemPackContainer();
  readonly itemStorage = new ItemContainer();
  readonly bawangItemStorage = new ItemContainer();
  readonly shenqiItemStorage = new ItemContainer();
  readonly putiItemStorage = new ItemContainer();
  readonly wukuItemStorage = new ItemContainer();
  /** What is offered on the guild's market. */
  readonly itemGangMarket = new ItemContainer();
  readonly itemEquip: ItemEquipContainer = new ItemEquipContainer(() => this.equipProperty.dataChanged());
  readonly equipProperty = new EquipProperty(this.itemEquip);
  /** What other players wear, by player; made when somebody asks for it. */
  readonly otherItemEquip: Record<number, ItemEquipContainer> = {};

  readonly lineStorages: readonly LineStorage[] = [
    {
      position: P.ITEMPOSITION_BAWANGPACK, items: this.bawangItemStorage, takes: (item) => item.isOverlordEquip(),
      added: ItemEvents.ITEM_BAWANGSTORAGEADD, updated: ItemEvents.ITEM_BAWNAGSTORAGEUPDATE, dropped: ItemEvents.ITEM_BAWANGSTORAGEDROP,
    },
    {
      position: P.ITEMPOSITION_SHENQIPACK, items: this.shenqiItemStorage, takes: (item) => item.isShenQiEquip(),
      added: ItemEvents.ITEM_SHENQISTORAGEADD, updated: ItemEvents.ITEM_SHENQISTORAGEUPDATE, dropped: ItemEvents.ITEM_SHENQISTORAGEDROP,
    },
    {
      position: P.ITEMPOSITION_PUTIPACK, items: this.putiItemStorage, takes: (item) => item.isPutiEquip(),
      added: ItemEvents.ITEM_PUTISTORAGEADD, updated: ItemEvents.ITEM_PUTISTORAGEUPDATE, dropped: ItemEvents.ITEM_PUTISTORAGEDROP,
    },
    {
      // Armory gear that is taken off goes to the pack; only the armory itself brings it here.
      position: P.ITEMPOSITION_WUKUPACK, items: this.wukuItemStorage, takes: () => false,
      added: ItemEvents.ITEM_WUKUSTORAGEADD, updated: ItemEvents.ITEM_WUKUSTORAGEUPDATE, dropped: ItemEvents.ITEM_WUKUSTORAGEDROP,
    },
  ];

  // Cells: on a page, and at most.
  readonly pagePackageCount = 45;
  readonly maxPackageCount = ItemConst.maxPackageCount;
  readonly pageStorageCount = 25;
  readonly maxStorageCount = ItemConst.maxStorageCount;
  readonly maxBawangCount = 100;
  readonly maxshenqiCount = 120;
  readonly maxputiCount = 80;
  /** Pack cells bought so far. */
  boughtPackageCount = 0;

  /** What has not been told again since the last login, by store. */
  private untold: Map<ItemContainer | ItemEquipContainer, Set<number>> | undefined;

  // ---- A login tells anew all that he has

  /** Until all is told, what comes is nothing new. */
  get isTelling(): boolean {
    return this.untold !== undefined;
  }

  /** A login has begun: what does not come again was used up meanwhile. */
  expectAll(): void {
    const stores = [this.itemPack, this.itemStorage, this.itemEquip, ...this.lineStorages.map(({ items }) => items)];
    this.untold = new Map(stores.map((store) => [store, new Set(Object.values(store.container).map(({ id }) => id))]));
  }

  told(store: ItemContainer | ItemEquipContainer, id: number): void {
    this.untold?.get(store)?.delete(id);
  }

  /** The login has told everything. */
  protected allTold(): void {
    const gone = this.untold;
    this.untold = undefined;
    for (const [store, ids] of gone ?? []) for (const id of ids) Logics.itemActionLogic.leave(store, id);
  }

  // ---- How many there are

  checkItemCountInPackage(typeId: number): number {
    return this.itemPack.countOf(typeId);
  }

  /** How many can be spent in any store, by its `ItemPosition`. */
  countIn(position: number, typeId: number): number {
    if (position === P.ITEMPOSITION_STORAGE) return this.itemStorage.freeOf(typeId);
    return (this.lineStorages.find((storage) => storage.position === position)?.items ?? this.itemPack).freeOf(typeId);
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

  /** Whether the pack has so many free cells; with `showTips` the player is told when it has not. */
  checkPackageCount(count = 1, showTips = false, tipsType = SYSTEM_TIP): boolean {
    // Away from home the pack is not known; the server decides. And money finds room in a pack that is too full.
    if (Game.webParam.isRemoted || count <= 0 || count <= Game.player.packageCount - this.itemPack.count) return true;
    if (!showTips) return false;
    Logics.notifyLogic.showRemind({ remindType: RemindKind.packFull, mainID: GameFunNumber.PACKAGE_BASE, priority: 1 });
    const text = StringUtils.format(StringTable.SYS_NOTICE_PACKAGE_NOT_ENOUGH, count);
    if (tipsType === SYSTEM_TIP) Logics.messageLogic.showSystemTips(text);
    else Logics.messageLogic.showMouseTips(text);
    return false;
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
    const texts = StringTable.STRING_TIPS_ARRAY;
    if (item.typeFlag & NOT_STORABLE) messageLogic.showSystemTips(texts[4]);
    else if (this.itemStorage.count >= Game.player.storageCount) messageLogic.showSystemTips(StringUtils.format(texts[3], 1));
    else Game.commander.item.sendCheckIn(itemStorageLogic.idnpc, OWN_STORAGE, item.id);
  }

  /** Takes an item out, onto a stack of its kind where the pack has one. */
  getItemFromStroage(id: number): void {
    if (!this.checkPackageCount()) {
      Logics.messageLogic.showSystemTips(StringUtils.format(StringTable.STRING_TIPS_ARRAY[0], 1));
      return;
    }
    const { item: items } = Game.commander;
    items.sendCheckOut(Logics.itemStorageLogic.idnpc, OWN_STORAGE, id);
    const item = this.itemStorage.get(id);
    const stack = item && item.typeFlag & STACKABLE && this.itemPack.ofType(item.itemTypeId).find(({ flag }) => (flag & BOUND) === (item.flag & BOUND));
    if (stack) items.overDrapItem(stack.id, id);
  }
}
