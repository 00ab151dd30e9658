import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { MEDECINE } from '#game/items/MEDECINE';
import { BOUND, homeOf, storeOf, stores } from '#game/items/stores';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { type Cost, WORN } from '#game/shop/costs';
import { Commands } from '#game/net/Commands';
import { itemAction, ItemActionId, itemInfo, itemInfoAction } from '#game/net/ItemRecords';
import { StringUtils } from '#game/utils/StringUtils';
import { silverItem } from '../tables/dropitem';
import type { ItemRow } from '../tables/itemtype';
import type { SavedPlayer } from '../players/PlayerFile';
import { chance } from './chance';
import { cultivate } from './cultivation';
import type { Player } from './Player';
import { packIsFull } from './refusals';

export interface HeldItem {
  id: number;
  type: number;
  amount: number;
  /** The container it lies in, or where it is worn. */
  position: number;
  /** Bit 2: bound. */
  flag?: number;
  /** 1: locked, so that it is not melted by mistake. */
  lock?: number;
  /** When its time is over. */
  endsMs?: number;
}

/** What is won or paid: item type, amount, and the flag of what comes bound. */
export type Entry = readonly [type: number, amount: number, flag?: number];
/** Whether other players may have it. */
export const isForOthers = ({ endsMs, flag = 0, lock }: HeldItem): boolean => !lock && !endsMs && !(flag & BOUND);

const added = 1;
const updated = 3;
/** So many items fit into one packet. */
const perPacket = 9;
/** So many lie in one cell, where a row says no other number. */
const mostInStack = 999;
/** More do not go while a line that is lost still seems to stand. */
const LOST_AT_MOST = 200;
/** The first id that this host may have given, by player. */
const firstIds = new WeakMap<SavedPlayer, number>();
const pack: number = ItemPosition.ITEMPOSITION_NORMALPACK;
const storage: number = ItemPosition.ITEMPOSITION_STORAGE;

/** The role attribute behind each currency. */
const currencies: Record<number, number> = {
  [ItemResource.SPECIAL_EMONEY2]: PlayerAttrib.ATTRIB_EMONEY2,
  [ItemResource.SPECIAL_EMONEY]: PlayerAttrib.ATTRIB_EMONEY,
  [ItemResource.SPECIAL_TONGBAO]: PlayerAttrib.ATTRIB_TONGBAO,
  [ItemResource.SPECIAL_JUNGONG]: PlayerAttrib.ATTRIB_JUNGONG,
  [ItemResource.SPECIAL_BLACKDIAMOND]: PlayerAttrib.USERATTRIB_BLACKDIAMOND,
  [silverItem]: PlayerAttrib.ATTRIB_EMONEY2,
};

/** What something costs so many times, by type. */
function summed(price: readonly Cost[], times: number): Map<number, Cost> {
  const sums = new Map<number, Cost>();
  for (const cost of price) {
    const type = cost.purse ?? cost.item;
    sums.set(type, { ...cost, num: cost.num * times + (sums.get(type)?.num ?? 0) });
  }
  return sums;
}

/** All that a player has: items in every container and on the body, and money under its item numbers. */
export class Bag {
  constructor(private readonly player: Player) {}

  get items(): HeldItem[] {
    return this.memory.items;
  }

  find(id: number): HeldItem | undefined {
    return this.items.find((item) => item.id === id);
  }

  worn(position: number): HeldItem | undefined {
    return this.items.find((item) => item.position === position);
  }

  row(type: number): ItemRow | undefined {
    return this.player.world.rows<ItemRow>('itemtype')[type];
  }

  /** Whether giving it changes anything: tables may name what there is none of. */
  knows([type, amount]: Entry): boolean {
    return amount > 0 && (type in currencies || type === ItemResource.SPECIAL_EXP || type === ItemResource.XIUWEI || this.row(type) !== undefined);
  }

  stacks(type: number): boolean {
    return ((this.row(type)?.flag ?? 0) & 2) > 0;
  }

  /** So many make a full stack. */
  mostIn(type: number): number {
    return this.stacks(type) ? this.row(type)?.overlapamount ?? mostInStack : 1;
  }

  /** How much there is of something that is paid: where such things lie, or where it is said to. */
  count(type: number, from: Partial<Cost> = {}): number {
    const key = currencies[type];
    return key ? this.player.attribute(key) : this.lying(type, from).reduce((sum, { amount }) => sum + amount, 0);
  }

  /** Cells of the pack, the storage or the store of a line: all that are open, and those that hold something. EXP pills take none. */
  cells(position = pack): { open: number; used: number } {
    const used = this.items.filter((item) => item.position === position && !isPill(item.type)).length;
    const store = stores.find((one) => one.position === position);
    if (store) return { open: store.size ?? Infinity, used };
    const [initial, most, key] = position === storage
      ? [ItemConst.STORAGE_INITIAL_ITEMS, ItemConst.maxStorageCount, PlayerAttrib.ATTRIB_STORAGECOUNT]
      : [ItemConst.PACKAGE_INITIAL_ITEMS, ItemConst.maxPackageCount, PlayerAttrib.ATTRIB_PACKAGECOUNT];
    return { open: Math.min(most, initial + this.player.attribute(key)), used };
  }

  /** Whether all of it finds room: in the pack, or where pieces of its line lie. */
  fits(...entries: readonly Entry[]): boolean {
    const amounts = new Map<string, Entry>();
    for (const [type, amount, flag = 0] of entries) amounts.set(`${type} ${flag}`, [type, amount + (amounts.get(`${type} ${flag}`)?.[1] ?? 0), flag]);
    const needed = new Map<number, number>();
    for (const [type, amount, flag] of amounts.values()) {
      if (currencies[type] || type === ItemResource.SPECIAL_EXP || type === ItemResource.XIUWEI || isPill(type) || !this.row(type)) continue;
      const most = this.mostIn(type);
      const cells = this.stacks(type)
        ? Math.ceil(Math.max(0, amount - this.stacksOf(type, flag).reduce((room, item) => room + most - item.amount, 0)) / most)
        : amount;
      needed.set(homeOf(type), (needed.get(homeOf(type)) ?? 0) + cells);
    }
    return [...needed].every(([position, cells]) => {
      const { open, used } = this.cells(position);
      return cells === 0 || used + cells <= open;
    });
  }

  /** Why so many of a type find no room, as the player reads it; nothing when they do. */
  full(type: number, amount = 1): string | undefined {
    if (this.fits([type, amount])) return undefined;
    return StringUtils.format(storeOf(type)?.full ?? packIsFull, amount);
  }

  /** Gives what has changed hands, or comes back: it was won or bought before, and counts no second time. It has found room. */
  giveBack(...entries: readonly Entry[]): void {
    for (const [type, amount, flag] of entries) this.give(type, amount, flag, true);
  }

  /** Gives what was won. What finds no room comes by mail. */
  award(...entries: readonly Entry[]): void {
    for (const entry of entries) if (this.fits(entry)) this.give(...entry); else this.player.world.happens('overflowed', this.player, entry[0], entry[1]);
  }

  /** Gives what fights and pills bring, with all that features add to it. Parts of a whole come now and then. */
  earn(type: number, amount: number): void {
    const more = this.player.world.features.reduce((sum, { earnsMore }) => sum + (earnsMore?.(this.player, type) ?? 0), 0);
    const bonus = (amount * more) / 10_000;
    this.give(type, amount + Math.floor(bonus) + (chance(bonus % 1) ? 1 : 0));
  }

  /** Gives items, money or experience by item type; false, and nothing given, for a type that does not exist or finds no room. */
  give(type: number, amount = 1, flag = 0, isOld = false): boolean {
    const key = currencies[type];
    if (key) {
      this.player.setAttributes({ [key]: this.player.attribute(key) + amount });
      if (!isOld) this.player.world.happens('enriched', this.player, type, amount);
    } else if (type === ItemResource.SPECIAL_EXP) this.player.gainExp(amount);
    else if (type === ItemResource.XIUWEI) cultivate(this.player, amount);
    else return this.put(type, amount, flag, isOld);
    return true;
  }

  /** Takes a price; false, and nothing taken, when there is less. */
  take(type: number, amount = 1, from: Partial<Cost> = {}): boolean {
    const isPaid = this.hand(type, amount, from);
    if (isPaid) this.player.world.happens('spent', this.player, type, amount);
    return isPaid;
  }

  /** The same for what is not spent: another player has it then, or it comes back. */
  hand(type: number, amount = 1, from: Partial<Cost> = {}): boolean {
    if (!(amount > 0) || this.count(type, from) < amount) return false;
    const key = currencies[type];
    if (key) this.player.setAttributes({ [key]: this.player.attribute(key) - amount });
    else this.takeItems(this.lying(type, from), amount);
    return true;
  }

  /** Takes all that something costs, so many times. Who lacks any of it reads of what, and pays nothing. */
  pay(price: readonly Cost[], times = 1): boolean {
    const sums = summed(price, times);
    const short = this.shortOf(sums);
    if (short) this.player.tip(`Không đủ ${this.nameOf(short)}`);
    else for (const [type, cost] of sums) this.take(type, cost.num, cost);
    return !short;
  }

  /** Whether what he owns would pay so many times, also what he has put into the storage. */
  owns(price: readonly Cost[], times = 1): boolean {
    return !this.shortOf(summed(price.map((cost) => ({ ...cost, stores: [...(cost.stores ?? [homeOf(cost.item)]), storage] })), times));
  }

  /** Of an item or of money. */
  nameOf(type: number): string {
    return this.row(type)?.name ?? this.player.world.rows<{ name: string }>('virtualitem')[type]?.name ?? 'vật phẩm';
  }

  private shortOf(sums: ReadonlyMap<number, Cost>): number | undefined {
    return [...sums].find(([type, cost]) => this.count(type, cost) < cost.num)?.[0];
  }

  /** Takes some of one stack. */
  reduce(item: HeldItem, amount: number): void {
    if (amount >= item.amount) return this.drop(item);
    item.amount -= amount;
    this.player.changed();
    this.tell(ItemActionId.amount, item.id, 0, item.amount);
  }

  /** Takes some of a stack into a cell of its own. */
  split(item: HeldItem, amount: number): void {
    this.reduce(item, amount);
    this.add({ ...item, id: this.newId(), amount });
  }

  drop(item: HeldItem): void {
    const wornAt = isWorn(item) ? item.position : 0;
    if (wornAt) this.takeOff(item);
    this.items.splice(this.items.indexOf(item), 1);
    const { gone } = this.memory;
    gone.push([item.id, wornAt]);
    if (gone.length > LOST_AT_MOST) gone.shift();
    this.player.changed();
    this.tellGone(item.id);
  }

  tellGone(id: number): void {
    this.tell(ItemActionId.drop, id, 1);
  }

  /** After a login: what has gone since the line was lost, or just before, his game may still hold, also where the host has started anew meanwhile. */
  tellLost(): void {
    for (const [id, wornAt] of this.memory.gone) {
      if (this.find(id)) continue;
      // It goes from the pack only. What is worn there now is told by itself.
      if (wornAt && !this.worn(wornAt)) this.tell(ItemActionId.unEquip, id, this.player.id, wornAt);
      this.tellGone(id);
    }
    for (const id of this.forgotten) if (!this.find(id)) this.tellGone(id);
  }

  /** A host that was killed has forgotten its last gifts: their ids come next. */
  private get forgotten(): number[] {
    const { saved, id } = this.player;
    const { nextId } = this.memory;
    if (!firstIds.has(saved)) firstIds.set(saved, nextId);
    const first = firstIds.get(saved)!;
    return first > 1 ? Array.from({ length: LOST_AT_MOST }, (_, i) => id * 1_000_000 + first + i) : [];
  }

  /** Puts an item on at its own place; what was worn there goes where such pieces lie. */
  wear(item: HeldItem, position: number): void {
    const old = this.worn(position);
    if (old) old.position = homeOf(old.type);
    item.position = position;
    this.player.changed();
    this.tell(ItemActionId.equip, item.id, this.player.id, position);
    this.player.world.happens('dressed', this.player, position);
  }

  /** Makes another piece of one, where it is. */
  turn(item: HeldItem, type: number): void {
    item.type = type;
    this.player.changed();
    this.send([item], false);
    if (isWorn(item)) this.player.world.happens('dressed', this.player, item.position);
  }

  takeOff(item: HeldItem): void {
    const { position } = item;
    item.position = homeOf(item.type);
    this.player.changed();
    this.tell(ItemActionId.unEquip, item.id, this.player.id, position);
    this.player.world.happens('dressed', this.player, position);
  }

  /** Pieces that lie in the pack from the time before their line had a store move there, as far as there is room. */
  bringHome(): void {
    for (const item of this.items) if (item.position === pack && homeOf(item.type) !== pack && this.fits([item.type, 1])) item.position = homeOf(item.type);
  }

  /** Tells the client of items as they are; `isNew` where it does not have them yet. */
  send(items: readonly HeldItem[], isNew = true): void {
    for (let i = 0; i < items.length; i += perPacket) {
      this.player.send(Commands.MSG_ITEMINFO, itemInfoAction, items.slice(i, i + perPacket).map((item) => this.record(item, isNew)));
    }
  }

  record({ id, type, amount, position, flag = 0, lock = 0, endsMs = 0 }: HeldItem, isNew = true): ReturnType<typeof itemInfo.make> {
    return itemInfo.make({ id: isNew ? added : updated, ownerId: this.player.id, itemId: id, type, amount, position, flag, time: endsMs, equipLock: lock });
  }

  /** `gone`: what has gone lately, the last one last. */
  private get memory(): { items: HeldItem[]; nextId: number; gone: [id: number, wornAt: number][] } {
    return this.player.memory('bag', () => ({ items: [], nextId: 1, gone: [] }));
  }

  /** Item ids are the host's own: one player's never meet another's. */
  private newId(): number {
    return this.player.id * 1_000_000 + this.memory.nextId++;
  }

  private put(type: number, amount: number, flag: number, isOld: boolean): boolean {
    if (!this.row(type) || !(amount > 0) || !this.fits([type, amount, flag])) return false;
    const most = this.mostIn(type);
    let left = amount;
    const grown = this.stacks(type) ? this.stacksOf(type, flag) : [];
    for (const stack of grown) {
      const part = Math.min(left, most - stack.amount);
      stack.amount += part;
      left -= part;
    }
    this.send(grown, false);
    const fresh: HeldItem[] = [];
    const { duration } = this.row(type)!;
    for (; left > 0; left -= most) {
      fresh.push({
        id: this.newId(),
        type,
        amount: Math.min(left, most),
        position: homeOf(type),
        ...(flag && { flag }),
        ...(duration && { endsMs: this.player.world.nowMs + 1000 * duration }),
      });
    }
    this.add(...fresh);
    this.player.world.happens('gained', this.player, type, amount, isOld);
    return true;
  }

  private add(...fresh: HeldItem[]): void {
    this.items.push(...fresh);
    this.send(fresh);
    this.player.changed();
  }

  /** Stacks of a type that can still grow where they lie: what is bound lies apart. */
  private stacksOf(type: number, flag = 0): HeldItem[] {
    return this.items.filter(
      (item) => item.type === type && item.position === homeOf(type) && item.amount < this.mostIn(type) && (item.flag ?? 0) === flag && !item.endsMs,
    );
  }

  /** The stacks that pay for something: what is put away before what is worn, and nothing that is locked or whose time is over. */
  private lying(type: number, { stores = [homeOf(type)], anyOf = [type] }: Partial<Cost>): HeldItem[] {
    const { nowMs } = this.player.world;
    const found = this.items.filter(
      (item) => !item.lock && !(item.endsMs && item.endsMs <= nowMs) && anyOf.includes(item.type) && stores.includes(isWorn(item) ? WORN : item.position),
    );
    return found.sort((a, b) => Number(isWorn(a)) - Number(isWorn(b)));
  }

  private takeItems(items: readonly HeldItem[], amount: number): void {
    let left = amount;
    for (const item of items) {
      if (!left) return;
      const part = Math.min(left, item.amount);
      left -= part;
      this.reduce(item, part);
    }
  }

  private tell(id: number, itemId: number, targetId = 0, data = 0): void {
    this.player.send(Commands.MSG_ITEM, itemAction, { id, itemId, targetId, data });
  }
}

export function isWorn({ position }: HeldItem): boolean {
  return position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE;
}

export function isPill(type: number): boolean {
  return type >= MEDECINE.MEDECINE_START && type <= MEDECINE.MEDECINE_END;
}

/** Gear of a line that has a store, or in the pack: it can be put on. */
export const isAtHand = ({ position }: HeldItem): boolean => position === pack || stores.some((store) => store.position === position);
