import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { Commands } from '#game/net/Commands';
import type { ItemInfo } from '#game/net/ItemRecords';
import { onAnswer } from '#game/net/once';
import { tellUnusable } from '#game/net/unusable';
import { AutoResolve } from './AutoResolve';
import { lineAt } from './equipLines';
import { Item } from './Item';
import { ItemConst } from './ItemConst';
import { ItemEvents } from './ItemEvents';
import { echoConsumeItem, tianjieEquipPosition } from './itemLookups';
import { ItemPosition as P } from './ItemPosition';
import { itemTypeRow } from './itemTables';
import { loadChosen, noteArrival } from './stillWanted';

const Told = { added: 1, updated: 3 } as const;

/** Puts the server's item records where they belong, and tells everybody of it: the one place where a store learns of new items. */
export class ItemInfoLogic extends LogicBase {
  private readonly autoResolve = new AutoResolve();

  constructor() {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_INFO, this, (record) => this._onItemInfo(record));
  }

  override initLogin(): void {
    const { msgAction } = Game.commander;
    msgAction.queryMyEquip();
    msgAction.queryItemSet();
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_CHOSENITEMS);
  }

  /** What is resolved by itself, by family of gear (`RESOLVEEQUIPINDEX`): the highest rank, and 1 where it is on. */
  get resolveSet(): number[] { return this.autoResolve.ranks; }
  set resolveSet(ranks: number[]) { this.autoResolve.ranks = ranks; }
  get resolvecheckSet(): number[] { return this.autoResolve.switches; }
  set resolvecheckSet(switches: number[]) { this.autoResolve.switches = switches; }

  private _onItemInfo(record: ItemInfo): void {
    if (!itemTypeRow(record.type)) tellUnusable(`item type ${record.type} has no row in the table itemtype`);
    if (record.id === Told.added) this.add(Item.fromAction(record));
    else if (record.id === Told.updated) this.update(Item.fromAction(record));
  }

  private add(item: Item): void {
    const { itemLogic, forgeLogic, profileLogic } = Logics;
    const { position, ownerid } = item;
    if (position === P.ITEMPOSITION_XIANMENG_EXCHANGE) {
      Common.evtMgr.dispatch(ItemEvents.ITEM_MARKET_CHANGE, itemLogic.itemGangMarket.renew(item));
    } else if (position === P.ITEMPOSITION_XIANMENG_DEPOTITEM) {
      if (item.time > Common.timMgr.serverTime) Common.evtMgr.dispatch(ItemEvents.ITEM_XIANMENGWAREHOUSE_ADDED, item);
    } else if (ownerid && ownerid !== Game.player.id) {
      if (item.isEquip && lineAt(position)) profileLogic.onWornItem(item);
    } else {
      forgeLogic.equipBuildProperty(item);
      this.addOwn(item);
    }
  }

  private addOwn(item: Item): void {
    const { itemLogic, forgeLogic, itemStorageLogic } = Logics;
    const { position } = item;
    if (inPack(position)) {
      const before = itemLogic.itemPack.get(item.id)?.amount ?? 0;
      itemLogic.onItemCame(itemLogic.itemPack, item.id);
      this.onAddItem(itemLogic.itemPack.renew(item), item.amount - before);
      return;
    }
    if (position === P.ITEMPOSITION_STORAGE) {
      itemStorageLogic.onUpdateItem(item);
      return;
    }
    const storage = itemLogic.storageAt(position);
    if (storage) {
      const before = storage.items.get(item.id)?.amount ?? 0;
      itemLogic.onItemCame(storage.items, item.id);
      const held = storage.items.renew(item);
      this.onAddItem(held, item.amount - before);
      if (position === P.ITEMPOSITION_PUTIPACK || position === P.ITEMPOSITION_WUKUPACK) forgeLogic.equipBuildPartProperpty(item.equipposition);
      Common.evtMgr.dispatch(storage.added, held);
    } else if (item.isEquip && lineAt(position)) {
      const { itemEquip } = itemLogic;
      itemLogic.onItemCame(itemEquip, item.id);
      const worn = itemEquip.get(position);
      // Told again after a lost connection: nobody has put anything on.
      if (worn?.id === item.id) worn.copy(item);
      else {
        itemEquip.put(item);
        Common.evtMgr.dispatch(ItemEvents.ITEM_EQUIP, item);
      }
    }
  }

  /** An update concerns the player's own items. What has moved stays in its old store until an action takes it out there. */
  private update(item: Item): void {
    const { itemLogic, forgeLogic, itemStorageLogic } = Logics;
    const { position } = item;
    forgeLogic.equipBuildProperty(item);
    const storage = itemLogic.storageAt(position);
    if (storage) {
      const held = storage.items.renew(item);
      this.onUpdateItem(held);
      Common.evtMgr.dispatch(storage.updated, held);
      return;
    }
    if (position === P.ITEMPOSITION_STORAGE) {
      itemStorageLogic.onUpdateItem(item);
      return;
    }
    const known = itemLogic.itemPack.get(item.id);
    // A worn piece that has changed is nothing new, nor is what lies elsewhere.
    const gained = inPack(position) ? item.amount - (known?.amount ?? 0) : 0;
    if (known || inPack(position)) item = itemLogic.itemPack.renew(item);
    if (inPack(position)) this.onUpdateItem(item);
    else if (lineAt(position)) {
      const worn = itemLogic.itemEquip.get(position);
      // Gear that grows comes so.
      onAnswer(Commands.MSG_EQUIPFORGE);
      if (worn?.id === item.id) {
        if (worn.itemTypeId === item.itemTypeId) worn.copy(item);
        else itemLogic.itemEquip.put(item, position);
      }
      itemLogic.equipProperty.dataChanged();
      Common.evtMgr.dispatch(ItemEvents.EQUIP_UPDATE, position);
    }
    if (gained > 0) itemLogic.onItemAdded(item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, item, itemLogic.isTelling ? 0 : Math.max(gained, 0));
  }

  // ---- What follows a change in the pack or in the storage of a line

  /** `gained`: how many more there are than the player had; 0 when he is only told again. */
  onAddItem(item: Item, gained = item.amount): void {
    const { itemLogic } = Logics;
    if (gained > 0) itemLogic.onItemAdded(item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, item, itemLogic.isTelling ? 0 : Math.max(gained, 0));
    Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
    // What a login tells lay there before.
    if (itemLogic.isTelling) return;
    noteArrival(item);
    this.autoResolve.check(item);
  }

  onUpdateItem(item: Item): void {
    Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
  }

  onDropItem(item: Item): void {
    Logics.itemLogic.onItemDroped(item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_DROPED, item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
  }

  // ---- What is resolved

  /** Whether the settings pick an item to be resolved. */
  checkItemIsSelect(item: Item): boolean {
    return this.autoResolve.selects(item);
  }

  readonly loadChosen = loadChosen;
  readonly echoConsumeItem = echoConsumeItem;
  readonly tianjieEquip_getNeddItemPosByID = tianjieEquipPosition;

  /** A title's item is spare when the title is the player's and at its last star. */
  checkTitleResolve(typeId: number): boolean {
    return typeId >= ItemConst.TITLE_START && typeId <= ItemConst.TITLE_END && Logics.commonLogic.isTitleMaxStar(typeId % 1000);
  }
}

function inPack(position: number): boolean {
  return position === P.ITEMPOSITION_NORMALPACK || position === P.ITEMPOSITION_PACK_END;
}
