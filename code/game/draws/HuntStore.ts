import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemContainer } from '#game/items/ItemContainer';
import { HUNT_SPACE } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { huntNotices } from '#game/net/commands/huntNotices';
import type { ItemInfo } from '#game/net/ItemRecords';
import { choose } from '#game/net/once';
import { XunBaoStringTable as T } from './XunBaoStringTable';

/** Where the prizes of a hunt lie until the player takes them. Window, red dot and the question for room ask the same one. */
export class HuntStore {
  private items = new ItemContainer();
  private readonly followed = new Followed<'count'>();
  /** What is still to be taken out. The next is asked for when the one before has come. */
  private wanted: number[] = [];
  private readonly answer = new AwaitedAnswer(() => { this.wanted = []; });
  /** Runs after each change. */
  changed: (() => void) | undefined;

  constructor(readonly kind: number) {
    const { in: come, out: gone } = huntNotices.get(kind)!;
    Common.evtMgr.listen(come, this, (info: ItemInfo) => {
      this.items.renew(Item.fromAction(info));
      this.tell();
    });
    Common.evtMgr.listen(gone, this, this.onGone);
  }

  get list(): readonly Item[] {
    return Object.values(this.items.container);
  }

  get count(): number {
    this.followed.read('count');
    return this.items.count;
  }

  get free(): number {
    return HUNT_SPACE - this.count;
  }

  get isTakingAll(): boolean {
    return this.wanted.length > 0;
  }

  query(): void {
    Game.commander.item.queryStorageItems(Logics.itemStorageLogic.idnpc, this.kind);
  }

  /** At each login it is told anew. */
  forget(): void {
    this.items = new ItemContainer();
    this.wanted = [];
    this.answer.came();
    // Of an empty one the server tells nothing.
    this.tell();
  }

  takeOut(itemId: number): void {
    choose(() => Game.commander.item.sendCheckOut(Logics.itemStorageLogic.idnpc, this.kind, itemId));
  }

  /** Takes everything into the pack, one after the other, until that is full. The rest stays. */
  takeAll(): void {
    if (this.isTakingAll || !this.mayEmpty()) return;
    this.wanted = this.list.map(({ id }) => id);
    this.takeNext();
  }

  /** Melts down the gear that nobody needs. What comes of it goes into the pack. */
  recycle(): void {
    if (!this.mayEmpty()) return;
    const gear = this.list.filter((item) => item.isUserEquip() && Logics.itemLogic.checkCanExtraction(item));
    if (gear.length) Game.commander.item.extraction(gear.map(({ id }) => id), this.kind);
    else Logics.messageLogic.showMouseTips(T.nothingToSmelt);
  }

  /** Whether something lies there and finds room in the pack; tells why not. */
  private mayEmpty(): boolean {
    if (this.list.length) return Logics.itemLogic.checkPackageCount(1, 'tell');
    Logics.messageLogic.showMouseTips(T.storeEmpty);
    return false;
  }

  private takeNext(): void {
    const [next] = this.wanted;
    if (next === undefined) return;
    if (!Logics.itemLogic.checkPackageCount(1)) {
      this.wanted = [];
      return Logics.messageLogic.showMouseTips(T.packFull);
    }
    this.answer.ask();
    this.takeOut(next);
  }

  private onGone(itemId: number): void {
    this.items.delete(itemId);
    this.tell();
    const [asked] = this.wanted;
    // The player may take out another one meanwhile.
    this.wanted = this.wanted.filter((id) => id !== itemId);
    if (asked !== itemId) return;
    this.answer.came();
    this.takeNext();
  }

  private tell(): void {
    this.followed.changed('count');
    this.changed?.();
  }
}

const stores = new Map<number, HuntStore>();

/** The one store of a number. */
export function huntStore(kind: number): HuntStore {
  let store = stores.get(kind);
  if (!store) stores.set(kind, (store = new HuntStore(kind)));
  return store;
}

export function forgetStores(): void {
  for (const store of stores.values()) store.forget();
}
