import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { gemTypes } from '#game/items/gemPlaces';
import { ItemPosition } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { confirm } from '#game/module/screens';
import { once } from '#game/net/once';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeEName } from './ForgeEName';
import { ForgeStringTable as T } from './ForgeStringTable';
import { GemProxy } from './GemProxy';
import {
  bestOf,
  firstOf,
  gainsOfGems,
  gemOf,
  gemPages,
  type GemState,
  hasAllOf,
  inlayRefusal,
  isBetterThere,
  isOpen,
  isPageGem,
  kindAt,
  kindOf,
  lockItem,
  lockPrices,
  type OwnGems,
  pageRefusal,
  pieceOf,
  PLACES,
  type SetGem,
  slotOf,
  unlockRefusal,
  upgradeRefusal,
} from './gems';

export const isWorn = (position: number): boolean => Logics.itemLogic.itemEquip.has(position);

/** The player's gems, as the server last told them. Whatever reads them follows them. */
export class GemLogic implements OwnGems {
  readonly proxy = new GemProxy(this);
  /** What gems give, with the rewards of their pages. */
  readonly forgeGem = new ForgeGemAttribute(this);

  private equipGems: Record<number, SetGem | undefined> = {};
  private packageGems: Record<number, number> = {};
  private maskArr: readonly number[] = [];
  /** A login has asked anew: what it is told replaces what was known. */
  private isAsked = false;
  private readonly followed = new Followed<'gems'>();
  private readonly loose = new Derived(() => this.readLoose());

  get set(): GemState['set'] { return this.read().equipGems; }
  get masks(): GemState['masks'] { return this.read().maskArr; }
  get realm(): number { return Logics.commonLogic.realmlevel; }

  /** Loose gems; a page's own may still lie in the bag as an item. */
  get pack(): GemState['pack'] { return this.loose.value; }

  /** Each login asks anew, and believes the answer. */
  query(): void {
    this.isAsked = true;
    this.packageGems = {};
    this.proxy.queryGemData();
    this.proxy.queryLockInfo();
  }

  // ---- what can be done

  /** Whether a page is open; with `tell` the player learns why not. */
  checkTabOpen(tab: number, tell = false): boolean {
    return gemPages.row(tab) !== undefined && can(pageRefusal(this, tab), tell);
  }

  /** The pages that are open. */
  get openPages(): ReturnType<typeof gemPages.rows> {
    return gemPages.rows().filter(({ id }) => this.checkTabOpen(id));
  }

  /** The gems of the open pages as items, that of the newest page last. */
  get openItems(): number[] {
    return this.openPages.flatMap(({ gemtype }) => firstOf(gemtype)?.showid ?? []);
  }

  /** Whether one more gem of a page is of use. */
  checkZhuGem(item: number): boolean {
    return !hasAllOf({ set: this.set, pack: this.packageGems, masks: this.masks }, item);
  }

  unlockRefusal(place: number): Refusal | undefined {
    // The server has not told yet which slots are open: this one may be.
    if (!this.masks.length) return T.locked;
    return unlockRefusal(this, place) ?? shortOf([{ item: lockItem, num: lockPrices[slotOf(place)] }]);
  }

  /** Whether something can be done in a place: set a gem or a better one, raise it, or open the slot. */
  checkGemInfo(place: number, withLocks = true): boolean {
    if (!isOpen(this, place)) return withLocks && !this.unlockRefusal(place);
    if (!this.set[place]) return !inlayRefusal(this, place);
    return isBetterThere(this, place) || !upgradeRefusal(this, place);
  }

  // ---- what the player does

  /** Sets a gem, or the best there is; one that is there goes back to the pack before. */
  inlay(place: number, id = bestOf(this, kindAt(place)), tell = true): boolean {
    if (!can(inlayRefusal(this, place, id), tell)) return false;
    this.outOfBag(id, T.setFromBag, () => {
      if (this.set[place]) this.proxy.toGemUnInlay(place);
      this.proxy.toGemInlay(id, place);
    });
    return true;
  }

  upgrade(place: number, tell = true): boolean {
    if (!can(upgradeRefusal(this, place), tell)) return false;
    const { id } = this.set[place]!;
    const raise = (): void => once(() => this.proxy.toGemUpgrade(place));
    if (isPageGem(id)) this.outOfBag(id, T.raiseFromBag, raise);
    else raise();
    return true;
  }

  /** Does it with a loose gem. One that lies in the bag is taken out of it before, if the player agrees. */
  private outOfBag(id: number, question: string, act: () => void): void {
    if (this.packageGems[id] > 0) return act();
    const item = gemTypes.row(id)!.showid;
    confirm(StringUtils.format(question, itemTypes.row(item)?.name), () => {
      Logics.itemLogic.batchUseItemAllCount(item, 1);
      act();
    });
  }

  // ---- what the server tells

  /** Many gems come in several lists: a packet has room for some hundred. */
  onGemList(gems: readonly { id: number; position: number }[]): void {
    const known = this.isAsked ? {} : { ...this.equipGems };
    this.isAsked = false;
    for (const { id, position } of gems) if (firstOf(kindOf(id))) known[position] ??= gemOf(id);
    this.equipGems = known;
    for (let piece = 1; piece <= PLACES; piece++) this.dress(piece);
    this.followed.changed('gems');
  }

  onGemInlay(id: number, place: number): void {
    this.put(place, gemOf(id));
    Common.evtMgr.dispatch(ForgeEName.gemRaised, place);
  }

  /** It lies in the pack now: of a kind that is there already the server tells how many. */
  onGemUnInlay(place: number): void {
    const id = this.equipGems[place]?.id;
    if (id !== undefined && !(id in this.packageGems)) this.packageGems = { ...this.packageGems, [id]: 1 };
    this.put(place, undefined);
  }

  onGemUpgrade(place: number): void {
    const gem = this.equipGems[place];
    if (!gem) return;
    this.put(place, { id: isPageGem(gem.id) ? gem.id : gem.id + 1, level: gem.level + 1 });
    Common.evtMgr.dispatch(ForgeEName.gemRaised, place);
  }

  onGemAddAndUpdate(id: number, amount: number): void {
    this.packageGems = { ...this.packageGems, [id]: amount };
    this.followed.changed('gems');
  }

  onGemDrop(id: number): void {
    this.packageGems = Object.fromEntries(Object.entries(this.packageGems).filter(([one]) => Number(one) !== id));
    this.followed.changed('gems');
  }

  onQueryLock(masks: readonly number[]): void {
    this.maskArr = masks;
    this.followed.changed('gems');
  }

  onUnLoicslot(place: number): void {
    this.onQueryLock(this.maskArr.map((mask, i) => (i === pieceOf(place) - 1 ? mask | (1 << (slotOf(place) - 1)) : mask)));
  }

  private readLoose(): Record<number, number> {
    const pack = { ...this.read().packageGems };
    for (const { gemtype } of gemPages.rows()) {
      const gem = firstOf(gemtype);
      const inBag = gem ? Logics.itemLogic.checkItemCountInPackage(gem.showid) : 0;
      if (inBag) pack[gem!.id] = (pack[gem!.id] ?? 0) + inBag;
    }
    return pack;
  }

  private read(): this {
    this.followed.read('gems');
    return this;
  }

  private put(place: number, gem: SetGem | undefined): void {
    this.equipGems = { ...this.equipGems, [place]: gem };
    this.dress(pieceOf(place));
    this.followed.changed('gems');
  }

  /** The gems of a piece belong to its place, as all its growth. */
  private dress(piece: number): void {
    const own = Object.entries(this.equipGems).filter(([place, gem]) => gem && pieceOf(Number(place)) === piece);
    Logics.partLogic.setSlot(ItemPosition.ITEMPOSITION_WRISTBANDS + piece - 1, {
      gems: Object.fromEntries(own.map(([place, gem]) => [place, { oGem: gemTypes.row(gem!.id), level: gem!.level }])),
    });
  }
}

class ForgeGemAttribute extends BaseAttribute {
  constructor(private readonly gems: GemState) {
    super();
  }

  override calcAttribute(): void {
    for (const [type, value] of gainsOfGems(this.gems, isWorn)) this.addValue(type, value);
  }
}
