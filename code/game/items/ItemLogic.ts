import { Common } from '#game/Common';
import { EProperty } from '#game/data/attributes';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { type ItemAction, ItemActionId, type ItemInfo } from '#game/net/ItemRecords';
import { StringUtils } from '#game/utils/StringUtils';
import { WorldEvent } from '#game/WorldEvent';
import { allAttributes, lineAt, mainAttribute } from './equipLines';
import { EquipProperty } from './EquipProperty';
import { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { ItemPosition } from './ItemPosition';
import { MEDECINE } from './MEDECINE';
import { PackItems } from './PackItems';
import { WornItems } from './WornItems';

const P = ItemPosition;
const revelationOrder: readonly number[] = [
  P.ITEMPOSITION_HELMET, P.ITEMPOSITION_WRISTBANDS, P.ITEMPOSITION_RING, P.ITEMPOSITION_BELT, P.ITEMPOSITION_SHOES, P.ITEMPOSITION_TROUSERS,
  P.ITEMPOSITION_BRACELET, P.ITEMPOSITION_NECKLACE, P.ITEMPOSITION_GLOVES, P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_CLOTH, P.ITEMPOSITION_WEKJIN,
];

/** The player's items: those in the pack and the storages, and those that are worn. */
export class ItemLogic extends LogicBase {
  static readonly MAX_RANDOM_PROPERTY_COUNT = 7;
  static readonly PACKAGE_INITIAL_ITEMS = 100;
  static readonly STORAGE_INITIAL_ITEMS = 50;
  /** The potion that heals in a fight. */
  static readonly BUY_MEDIC_NEED = 960000601;

  override interesting = WorldEvent.loginOk;

  readonly itemEquip = new WornItems();
  readonly itemPack = new PackItems();
  readonly equipProperty = new EquipProperty(this.itemEquip);
  /** What other players wear, by player. */
  readonly otherItemEquip: Record<number, WornItems> = {};

  /** Nine pages. */
  readonly maxPackageCount = 405;
  /** EXP medicines taken today. */
  expUseNum = 0;
  /** Boxes that open once a day, and how often each was opened. */
  readonly limitBoxItemTypeId: readonly number[] = [980001086, 980001087, 980001088, 980001090];
  readonly limitBoxDataInfo: ({ todayOpenTimes: number } | undefined)[] = [];
  /** The revelation piece that belongs to each piece on the body, by position. */
  readonly normaltoshenqiequip: Readonly<Record<number, number>> = Object.fromEntries(
    revelationOrder.map((position, i) => [position, ItemPosition.ITEMPOSITION_GODREVELATIONEOUIPB + i]),
  );

  /** Every container by its `ItemPosition`; the pack is one of them. */
  private readonly containers: Record<number, PackItems> = { [ItemPosition.ITEMPOSITION_NORMALPACK]: this.itemPack };

  constructor() {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_INFO, this, (record) => this.onInfo(record as ItemInfo));
    Common.evtMgr.listen(ItemEvents.ITEM_ACTION, this, (record) => this.onAction(record as ItemAction));
  }

  override loginOk(): void {
    super.loginOk();
    Game.commander.msgAction.queryMyEquip();
  }

  /** A login tells anew what he has; what was lost meanwhile would stay for good. */
  forget(): void {
    for (const { container } of [...Object.values(this.containers), this.itemEquip]) for (const item of Object.values(container)) this.take(item);
  }

  checkItemCountInPackage(typeId: number): number {
    return this.itemPack.countOf(typeId);
  }

  /** The same in any store, by its `ItemPosition`. */
  countIn(store: number, typeId: number): number {
    return this.store(store).countOf(typeId);
  }

  /** Whether the pack has so many free cells; with `showTips` the player is told when it has not. */
  checkPackageCount(count = 1, showTips = false, tipsType = 2): boolean {
    // Away from home the pack is not known; the server decides.
    if (Game.webParam.isRemoted || count <= Game.player.packageCount - this.itemPack.count) return true;
    if (!showTips) return false;
    const text = StringUtils.format(StringTable.SYS_NOTICE_PACKAGE_NOT_ENOUGH, count);
    if (tipsType === 2) Logics.messageLogic.showSystemTips(text);
    else Logics.messageLogic.showMouseTips(text);
    return false;
  }

  /** Uses an item, or puts it on: at `position`, else at its own place. */
  useItem(item: Item, _roleId = 0, position = 0): void {
    Game.commander.item.useItem(item.id, 0, position);
  }

  /** Whether a piece is better than the one worn in its place; anything is better than nothing. */
  checkIsBatter(item: Item): boolean {
    const worn = this.itemEquip.get(item.equipposition);
    return item.isEquip && (!worn || item.calcBaseFromProperty() > worn.calcBaseFromProperty());
  }

  /** Whether the role's level allows an EXP medicine. */
  isCanFastUseMedecine(item: Item): boolean {
    return Game.player.level >= (item.typeData.reqlevel ?? 0);
  }

  isExpPointItem(item: Item): boolean {
    return item.itemTypeId >= MEDECINE.EXPPOINT_START && item.itemTypeId <= MEDECINE.EXPPOINT_END;
  }

  /** The pack (1) or the storage (2) has got more cells. */
  onUpdatePackageCount(kind: number): void {
    Common.evtMgr.dispatch(ModuleEvent.packageCountChange, kind);
  }

  getItemPropertyTypeByEquipPosition(position: number): number {
    return mainAttribute(position);
  }

  getItemPropertyNameByEquipPosition(position: number): string {
    return EProperty[mainAttribute(position)];
  }

  getItemAllPropertyTypeByEquipPosition(position: number): readonly number[] {
    return allAttributes(position);
  }

  // ---- What the server tells

  private onInfo(record: ItemInfo): void {
    if (record.ownerId !== 0 && record.ownerId !== Game.player?.id) return;
    const fresh = Item.fromAction(record);
    const known = this.find(fresh.id);
    if (!known) {
      this.put(fresh);
      return;
    }
    if (known.position !== fresh.position) this.take(known);
    known.copy(fresh);
    this.put(known);
  }

  private onAction({ id, itemId, data }: ItemAction): void {
    const item = id === ItemActionId.unEquip ? this.itemEquip.get(data) : this.find(itemId);
    if (!item) return;
    if (id === ItemActionId.drop) {
      this.take(item);
    } else if (id === ItemActionId.equip) {
      const before = this.itemEquip.get(data);
      if (before) this.move(before, ItemPosition.ITEMPOSITION_NORMALPACK);
      this.move(item, data);
    } else if (id === ItemActionId.unEquip) {
      this.move(item, ItemPosition.ITEMPOSITION_NORMALPACK);
    } else if (id === ItemActionId.amount) {
      item.amount = data;
      this.store(item.position).changed(item.itemTypeId);
      Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
    }
  }

  private find(id: number): Item | undefined {
    for (const position in this.containers) {
      const item = this.containers[position].get(id);
      if (item) return item;
    }
    return Object.values(this.itemEquip.container).find((item) => item.id === id);
  }

  private store(position: number): PackItems {
    return (this.containers[position] ??= new PackItems());
  }

  private move(item: Item, position: number): void {
    this.take(item);
    item.position = position;
    this.put(item);
  }

  private put(item: Item): void {
    const { position } = item;
    if (lineAt(position)) {
      const isNew = this.itemEquip.get(position) !== item;
      this.itemEquip.container[position] = item;
      item.on('AttribDirty', this, this.onWornChange, [position]);
      this.onWornChange(position);
      if (isNew) Common.evtMgr.dispatch(ItemEvents.ITEM_EQUIP, item);
      Common.evtMgr.dispatch(ItemEvents.EQUIP_UPDATE, position);
      return;
    }
    const store = this.store(position);
    store.container[item.id] = item;
    store.changed(item.itemTypeId);
    if (position !== ItemPosition.ITEMPOSITION_NORMALPACK) return;
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
  }

  private take(item: Item): void {
    const { position } = item;
    if (this.itemEquip.get(position) === item) {
      delete this.itemEquip.container[position];
      item.off('AttribDirty', this, this.onWornChange);
      this.onWornChange(position);
      Common.evtMgr.dispatch(ItemEvents.ITEM_UN_EQUIP, item);
      Common.evtMgr.dispatch(ItemEvents.EQUIP_UPDATE, position);
      return;
    }
    const store = this.store(position);
    delete store.container[item.id];
    store.changed(item.itemTypeId);
    if (position !== ItemPosition.ITEMPOSITION_NORMALPACK) return;
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_DROPED, item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
  }

  private onWornChange(position: number): void {
    this.itemEquip.changed(position);
    this.equipProperty.dataChanged();
  }
}
