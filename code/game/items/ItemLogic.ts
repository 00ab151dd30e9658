import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { EProperty } from '#game/data/attributes';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { Commands } from '#game/net/Commands';
import { choose, isChosenComing, once } from '#game/net/once';
import { levels } from '#game/player/levels';
import type { Tell } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { allAttributes, equipLines, mainAttribute } from './equipLines';
import { hasNextRank, isAtTop } from './gates';
import { ownGear } from './gearOf';
import type { Item } from './Item';
import { ItemConst } from './ItemConst';
import { ItemEvents } from './ItemEvents';
import { ItemFlyProxy } from './ItemFlyProxy';
import { ItemPosition as P } from './ItemPosition';
import { type ItemLookups, readLookups } from './itemLookups';
import { ItemStringTable } from './ItemStringTable';
import { itemTypes, rotations } from './itemTables';
import { MEDECINE } from './MEDECINE';
import { offerBetterGear } from './offerBetterGear';
import { pagesOf } from './places';
import { isReached, offerToUse, useExperience } from './quickUse';
import { SpecialItems } from './SpecialItems';
import { SPECIALITEM as S } from './SPECIALITEM';
import { stillWanted } from './stillWanted';
import { storeOf } from './stores';
import { gearOrder, isBetter, wearRefusal } from './wearing';

const revelationOrder: readonly number[] = [
  P.ITEMPOSITION_HELMET, P.ITEMPOSITION_WRISTBANDS, P.ITEMPOSITION_RING, P.ITEMPOSITION_BELT, P.ITEMPOSITION_SHOES, P.ITEMPOSITION_TROUSERS,
  P.ITEMPOSITION_BRACELET, P.ITEMPOSITION_NECKLACE, P.ITEMPOSITION_GLOVES, P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_CLOTH, P.ITEMPOSITION_WEKJIN,
];
/** Pills that raise something by a level. */
const upLevelPills: readonly (readonly [first: number, last: number])[] = [
  [S.WAIGUANUPPELLETSTART, S.WAIGUANUPPELLETEND], [S.FABAOUPPELLETSTART, S.FABAOUPPELLETEND], [S.FABAOUPPELLETSTART2, S.FABAOUPPELLETEND2],
  [S.XIUWEILINGYUSTART, S.XIUWEILINGYUEND], [S.UPLEVFIVEPELLET, S.UPLEVTENPELLET],
];
/** At this rank an overlord's piece needs no other of its place. */
const TOP_OVERLORD_RANK = 21;
const RAINBOW = 8;
/** Requests to resolve go out in groups, so that a large pack does not stop the line. */
const RESOLVE_EVERY_MS = 200;
/** What the server has not taken from a stack by then it has refused. */
const TAKEN_MS = 2000;

/** The player's items: what may be done with them, and what is done by itself when they come and go. */
export class ItemLogic extends SpecialItems {
  static readonly MAX_RANDOM_PROPERTY_COUNT = 7;
  static readonly PACKAGE_INITIAL_ITEMS = ItemConst.PACKAGE_INITIAL_ITEMS;
  static readonly STORAGE_INITIAL_ITEMS = ItemConst.STORAGE_INITIAL_ITEMS;
  static readonly BUY_MEDIC_NEED = ItemConst.BUY_MEDIC_NEED;
  /** An overlord's ordinary piece is kept until the worn one is so many ranks above it. */
  static readonly MAX_STEP_BAWANG = 2;
  /** Places of the body that turn, counted from the helmet. */
  static readonly ROTATEPOSITION = 11;

  readonly flyProxy = new ItemFlyProxy(GameFunNumber.PACKAGE_BASE);
  /** Better gear is offered once; these pieces were. */
  readonly hasCheckNotifyEquip = new Set<number>();
  /** EXP medicines taken today, with those that have just been asked for. */
  expUseNum = 0;
  /** The same as the server told it last. */
  private toldExpUseNum = 0;
  /** Stacks of them that have just been asked for. */
  private readonly asked = new Set<number>();
  /** What the player puts on by a press: whoever shows more of it takes it from here. */
  putOn = 0;
  /** The stack that the player uses one after the other, and how many of it the server still has to take. */
  private inUse = { id: 0, amount: 0, untaken: 0, atMs: -Infinity };
  /** The revelation piece that belongs to each piece on the body, by position. */
  readonly normaltoshenqiequip: Readonly<Record<number, number>> = Object.fromEntries(
    revelationOrder.map((position, i) => [position, P.ITEMPOSITION_GODREVELATIONEOUIPB + i]),
  );

  private lookups: ItemLookups | undefined;

  constructor() {
    super();
    const bus = Common.evtMgr;
    for (const reason of [ItemEvents.ITEM_EQUIP, ItemEvents.CHECK_REMIND_EQUIP, ModuleEvent.player_attribute_level_change])
      bus.listen(reason, this, this.checkPackItem);
    bus.listen(ModuleEvent.player_attribute_level_change, this, this.offerNowUsable);
    bus.listen(ModuleEvent.equipbubblechange, this, this.checkPackItem);
    bus.listen(ModuleEvent.onReincarnationLevUp, this, this.checkPacketageMedecineFastUseItem);
    bus.listen(ModuleEvent.onBuyPackageQuery, this, this._onBuyPackageQuery);
    bus.listen(ModuleEvent.expitemusenum, this, this._onExpItemUseNum);
  }

  override loginOk(): void {
    super.loginOk();
    Logics.itemStorageLogic.onQueryStorage();
    Game.commander.msgAction.sendQueryBuyPakage(1);
  }

  protected override newDay(): void {
    super.newDay();
    Game.commander.msgAction.toQueryExpItemNum();
  }

  override onClientMinisize(isMinisize: boolean): void {
    this.flyProxy.onClientMinisize(isMinisize);
  }

  get skinType(): ItemLookups['skinType'] { return this.known.skinType; }
  get showSkinType(): ItemLookups['showSkinType'] { return this.known.showSkinType; }
  get gangCorral(): ItemLookups['gangCorral'] { return this.known.gangCorral; }

  private get known(): ItemLookups {
    return (this.lookups ??= readLookups());
  }

  // ---- Judging

  /** Whether an item is an improvement; it may be too early to wear it. */
  checkIsBatter(item: Item): boolean {
    return isBetter(item);
  }

  /** Whether the player may wear a piece now; with `tell` he reads why not. */
  checkEquipItem(item: Item, tell: Tell = false): boolean {
    const refusal = wearRefusal(item);
    if (refusal && tell) Logics.messageLogic.showSystemTips(refusal);
    return !refusal;
  }

  /** Whether a piece should be put on now: what the up arrow shows. */
  checkEquip(item: Item): boolean {
    return item.isEquip && isBetter(item) && !wearRefusal(item);
  }

  packageSortRule(a: Item, b: Item): number {
    return gearOrder(a, b);
  }

  /** Whether a piece on the body is still wanted for a turn of its place. */
  isCanLunzhuan(item: Item): boolean {
    const { godEquipInfo, GodEquipPosition, turnLev } = Logics.commonLogic;
    const slot = item.equipposition - P.ITEMPOSITION_HELMET + 1;
    const turned = slot >= 1 && slot <= ItemLogic.ROTATEPOSITION ? godEquipInfo[slot] : undefined;
    const next = turned && turned.level <= turnLev ? rotations.row(turned.level + 1) : undefined;
    return next !== undefined && item.rank >= (next.needequip ?? 0) && GodEquipPosition.includes(item.rank);
  }

  /** Whether an overlord's piece may be resolved: far below the worn one, or beside one of the rank `top`. */
  checkCanExtraBawang(item: Item, isSelecting = false, top = TOP_OVERLORD_RANK): boolean {
    const worn = this.itemEquip.get(item.equipposition);
    if (!worn || isSelecting) return false;
    return worn.rank === top || worn.rank - (item.isNormalBawang() ? ItemLogic.MAX_STEP_BAWANG : 1) > item.rank;
  }

  /** Whether a piece may be recycled: it melts into something, and the player has no use for it. */
  checkCanExtraction(item: Item): boolean {
    return item.isResolveEquip() && !stillWanted(item);
  }

  isUplevMedecine(item: Item): boolean {
    return item.isXiuweiDan() || upLevelPills.some(([first, last]) => item.itemTypeId >= first && item.itemTypeId <= last);
  }

  /** Whether all that a page of the little beasts builds upon has its last rank: the plain pieces, and those of the page before. */
  checkCanSeeMiniKerunPage(page: number): boolean {
    const line = equipLines.isMiniKerunEquip;
    const pages = pagesOf(line);
    return page === 0 || (pages[page] !== undefined && [line.pages.shared, pages[page - 1]].every((places) => isAtTop(ownGear, places, hasNextRank)));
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

  /** A name in a quality's colour; the rainbow goes letter by letter. */
  colorString(text: string, color: number, coloursSpaces = false): string {
    const style = (letters: string, colour: string): string => StringUtils.format(StringTable.COLOR_STRING_STYLE, colour, letters);
    if (color !== RAINBOW) return style(text, SystemConst.SYSTEM_COLORS_STRING[color]);
    const colours = SystemConst.SYSTEM_COLOUR_STRING;
    return [...text].map((letter, i) => (letter === ' ' && !coloursSpaces ? '&nbsp;' : style(letter, colours[i % colours.length]))).join('');
  }

  // ---- EXP medicines

  getMaxExpUseNum(): number {
    return ItemConst.EXP_USENUM;
  }

  /** No EXP medicine can be taken any more today. */
  getExpUseOverLimit(): boolean {
    return this.expUseNum >= this.getMaxExpUseNum();
  }

  /** Whether the role's level allows an EXP medicine. */
  isCanFastUseMedecine(item: Item): boolean {
    return Game.player.level >= (item.typeData.reqlevel ?? 0);
  }

  isExpPointItem(item: Item): boolean {
    return item.itemTypeId >= MEDECINE.EXPPOINT_START && item.itemTypeId <= MEDECINE.EXPPOINT_END;
  }

  /** Whether the experience that lies in the pack brings the next level. */
  checkExpPointBubble(): boolean {
    const { player } = Game;
    if (!levels.row(player.level + 1)) return false;
    let exp = 0;
    for (let type = MEDECINE.EXPPOINT_START; type <= MEDECINE.EXPPOINT_END; type++)
      exp += this.checkItemCountInPackage(type) * (itemTypes.row(type)?.param1 ?? 0);
    return exp > 0 && exp * (1 + Game.commander.utilCommon.getwordexpNum()) >= (levels.row(player.level + 1)?.exp ?? 0) - player.exp;
  }

  // ---- What the player does

  /** Uses an item, or puts it on: at `position`, else at its own place. `roleId`: who puts it on. */
  useItem(item: Item, roleId = 0, position = item.isEquip ? item.equipposition : 0, count = 1): void {
    const { item: items, msgAction } = Game.commander;
    if (item.isEquip) this.putOn = Logics.driverLogic.actsByItself ? 0 : item.id;
    const own = Common.moduleMgr.useOf(item.itemTypeId) ?? Common.moduleMgr.useOf(item.equipposition);
    if (own) return own(item);
    // Of some gifts the player chooses one thing: its place in the list is the position.
    if (item.isOptionalGift() && !position) return void Common.dlgMgr.openByName('package', 'GiftChoiceDialog', item);
    // Whatever it raises tells by how much.
    if (this.isUplevMedecine(item)) Logics.commonLogic.usePelletItemTypeId = item.itemTypeId;
    const useOne = (): void => items.useItem(item.id, roleId, position);
    if (!item.isEquip && count > 1) once(() => msgAction.batchUse(item.id, item.itemTypeId, count), Commands.MSG_ITEM);
    // What he chooses is no loot, and the second of two quick presses opens no other one.
    else if (item.isOptionalGift()) choose(useOne);
    else if (this.takeOne(item) > 1) useOne();
    // The first of two quick presses uses up the last one.
    else once(useOne);
    this.askUsed(item);
  }

  /** One more of a stack is used. Gives back how many there were, without those that are under way. */
  private takeOne({ id, amount }: Item): number {
    const { inUse } = this;
    const isGoingOn = inUse.id === id && frames.time - inUse.atMs < TAKEN_MS;
    const untaken = isGoingOn ? Math.max(0, inUse.untaken - Math.max(0, inUse.amount - amount)) : 0;
    this.inUse = { id, amount, untaken: untaken + 1, atMs: frames.time };
    return amount - untaken;
  }

  /** How many of it the player has used, and when the next may be taken, the server tells only when asked. */
  private askUsed(item: Item): void {
    const { msgAction } = Game.commander;
    if (item.isExpMedecine()) msgAction.toQueryExpItemNum();
    else if (item.itemTypeId === ItemConst.BUY_MEDIC_NEED) msgAction.queryBloodCD();
    else if (this.limitBoxItemTypeId.includes(item.itemTypeId)) this.askBox(item.itemTypeId);
    else Logics.vipCardLogic.askUsed(item.itemTypeId);
    Common.evtMgr.dispatch(ItemEvents.ITEM_USED, item.itemTypeId);
  }

  /** Uses up a stack, as far as it can be used together. */
  batchUseItem(item: Item): void {
    this.useItem(item, 0, 0, Math.min(item.amount, this.mostAtOnce(item.itemTypeId)));
  }

  /** A key needs a cell to open, and of daily boxes one opens. */
  private mostAtOnce(typeId: number): number {
    if (typeId === S.PACKAGE_YAOSHI) return Math.max(1, this.cellsAtHand);
    return this.limitBoxItemTypeId.includes(typeId) ? 1 : Infinity;
  }

  /** Takes as many EXP medicines of a stack as the day still allows. */
  useItemMedecine(item: Item): void {
    if (this.asked.has(item.id)) return;
    const most = this.getMaxExpUseNum();
    const count = Math.min(item.amount, most - this.expUseNum);
    if (count > 0) {
      this.useItem(item, 0, 0, count);
      // Until the server answers, another stack must not ask for the same.
      this.expUseNum += count;
      this.asked.add(item.id);
    }
    // What is left of the stack is for another day.
    if (count < item.amount) Logics.messageLogic.showSystemTips(StringUtils.format(StringTable.EXP_MEDICINES_OVER, most));
  }

  /** Uses `count` of a type, over as many stacks as it takes; without a count all of them. */
  batchUseItemAllCount(typeId: number, count = 0): void {
    let left = count || Infinity;
    const stacks = this.itemPack.ofType(typeId);
    for (const { id, amount } of stacks) {
      if (left <= 0) break;
      Game.commander.msgAction.batchUse(id, typeId, Math.min(left, amount));
      left -= amount;
    }
    if (stacks.length) this.askUsed(stacks[0]);
  }

  /** So many more cells of the pack open with the keys that lie in it: one each. */
  get cellsAtHand(): number {
    return Math.min(this.checkItemCountInPackage(S.PACKAGE_YAOSHI), Math.max(0, ItemConst.maxPackageCount - Game.player.packageCount));
  }

  openCellsAtHand(): void {
    const cells = this.cellsAtHand;
    if (!cells) return;
    this.batchUseItemAllCount(S.PACKAGE_YAOSHI, cells);
    Logics.messageLogic.showSystemTips(StringUtils.format(ItemStringTable.cellsOpened, `<font color='#01FF00'>${cells}</font>`, ItemStringTable.pack));
  }

  /** Takes off what is worn at a position, or tells why not. */
  unEquip(position: number): void {
    if (!this.hasRoomFor(position)) return;
    const { messageLogic } = Logics;
    if (Game.webParam.isRemoted) messageLogic.showSystemTips(StringTable.CROSS_STRING);
    else if (this.itemEquip.get(position)?.isEquipLock) messageLogic.showSystemTips(StringTable.gearLocked);
    else once(() => Game.commander.item.unEquip(Game.player.id, position));
  }

  /** Has the server put one stack onto another of its type. */
  overlapItem(from: Item, onto: Item): void {
    Game.commander.item.overDrapItem(onto.id, from.id);
  }

  /** Resolves items of the pack and the storage, and empties the list. */
  toExtraction(list: Item[], batch = 20, kind = 1): void {
    const [inPack, inStorage] = [new Set<number>(), new Set<number>()];
    for (const item of list.splice(0).reverse()) {
      if (item.isEquip && item.position === item.equipposition) continue;
      const { id, position } = item;
      if (position === P.ITEMPOSITION_STORAGE) inStorage.add(id);
      else if (position === P.ITEMPOSITION_NORMALPACK || position === P.ITEMPOSITION_PACK_END || position === P.ITEMPOSITION_BAWANGPACK) inPack.add(id);
    }
    this.resolve([...inPack], batch, kind);
    this.resolve([...inStorage], batch, P.ITEMPOSITION_STORAGE);
  }

  private resolve(ids: readonly number[], batch: number, kind: number): void {
    for (let i = 0; i < ids.length; i += batch) {
      const part = ids.slice(i, i + batch);
      if (i === 0) Game.commander.item.extraction(part, kind);
      else Common.timMgr.setTimeout(this, () => Game.commander.item.extraction(part, kind), (i / batch) * RESOLVE_EVERY_MS);
    }
  }

  private hasRoomFor(position: number): boolean {
    const type = this.itemEquip.get(position)?.itemTypeId ?? 0;
    return (!storeOf(type)?.asksPack || this.checkPackageCount(1, 'tell')) && this.checkRoomFor(type, 1, 'tell');
  }

  // ---- What happens by itself

  /** An item is in the pack now that was not there before, or there is more of it. */
  onItemAdded(item: Item): void {
    if (isGem(item.itemTypeId)) {
      if (this.isTelling) return;
      useGem(item);
      // Who has bought it looks for it in the pack.
      if (isChosenComing(item.itemTypeId)) Logics.messageLogic.showSystemTips(ItemStringTable.gemStored);
      return;
    }
    this.noteRelic(item.itemTypeId);
    if (item.isEquip) this.checkPackItem();
    if (this.isTelling) return;
    if (!item.isEquip) offerToUse(item);
    this.flyProxy.onItemAdd(item);
  }

  /** What lies in the pack after a login can be of use again. A gem there was asked for on a line that broke. */
  override allTold(): void {
    super.allTold();
    for (const item of Object.values(this.itemPack.container)) if (isGem(item.itemTypeId)) useGem(item);
    this.checkPacketageMedecineFastUseItem();
  }

  onItemDroped(item: Item): void {
    this.hasCheckNotifyEquip.delete(item.id);
    Logics.fastUseLogic.forget(item);
    // Those that bring less have waited for it.
    if (item.isExpMedecine() && !this.isTelling) this.checkPacketageMedecineFastUseItem();
  }

  /** Looks for gear to put on: once for all that comes together. */
  checkPackItem(): void {
    frames.callLater(this, offerBetterGear);
  }

  /** Experience that lies in the pack may be of use now. */
  checkPacketageMedecineFastUseItem(): void {
    for (const item of Object.values(this.itemPack.container)) if (item.isExpOrXiuwei()) offerToUse(item);
  }

  /** What pills of these types raise has come to a step, maybe to that which they wait for. */
  offerPills(first: number, last: number): void {
    for (const item of Object.values(this.itemPack.container)) if (item.itemTypeId >= first && item.itemTypeId <= last) offerToUse(item);
  }

  /** What came below its level is offered with it. */
  private offerNowUsable(before: number, now: number): void {
    for (const item of Object.values(this.itemPack.container)) if (!item.isEquip && isReached(item, before, now)) offerToUse(item);
  }

  /** A privilege card has come: it uses up experience by itself. */
  useStoredExperience(): void {
    if (!this.isTelling) for (const item of Object.values(this.itemPack.container)) if (item.isExpOrXiuwei()) useExperience(item);
  }

  /** The pack (1) or the storage (2) has got more cells. */
  onUpdatePackageCount(kind: number): void {
    Common.evtMgr.dispatch(ModuleEvent.packageCountChange, kind);
  }

  private _onBuyPackageQuery({ param2 }: ActionAnswer): void {
    this.boughtPackageCount = param2;
    Common.evtMgr.dispatch(ModuleEvent.showPackageBuyBtn);
  }

  private _onExpItemUseNum({ param1 }: ActionAnswer): void {
    const isNewDay = param1 < this.toldExpUseNum;
    this.expUseNum = this.toldExpUseNum = param1;
    this.asked.clear();
    if (isNewDay && !this.isTelling) this.checkPacketageMedecineFastUseItem();
  }
}

/** Gems go to a place of their own. The first of the pages' gems is used when the player wants it. */
function isGem(typeId: number): boolean {
  return typeId >= ItemConst.GEM_START && typeId <= ItemConst.GEM_END && typeId !== ItemConst.FORGEGEM_START;
}

const useGem = ({ id, itemTypeId, amount }: Item): void => Game.commander.msgAction.batchUse(id, itemTypeId, amount);
