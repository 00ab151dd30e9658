import { EventDispatcher } from '#engine/EventDispatcher';
import { TimerManager } from './TimerManager';

/** Fields that the pool keeps on its objects. */
export interface Linked {
  /** 1 free, 2 on loan, absent on a new object. */
  inLink?: number;
  nextLink?: Linked | null;
  /** When it came back, for pools that drop unused objects. */
  inLinkTime?: number;
  needReset?: boolean;
  reset?(): void;
  destroy(): void;
}

/**
 * A free list of heavy objects such as actors and effects. Keeps at most `maximum` free ones and, with an ageing
 * time, drops those unused for so long; "ClearComplete" then tells its owner that nothing of it is left.
 */
export class LinkListPool<T extends Linked, P = unknown> extends EventDispatcher {
  private head: T | null = null;
  private _size = 0;
  private requested = 0;
  private sweepTask = -1;

  constructor(
    readonly cls: new () => T,
    private readonly maximum: number,
    private readonly ageMs = 0,
    readonly param?: P,
  ) {
    super();
    if (ageMs > 0) this.sweepTask = TimerManager.Inst().setInterval(this, this.sweep, ageMs);
  }

  /** Free objects. */
  get size(): number {
    return this._size;
  }

  /** No object is free and none on loan. */
  get clearComplete(): boolean {
    return this._size === 0 && this.requested === 0;
  }

  request(): T {
    this.requested += 1;
    const object = this.head ?? new this.cls();
    if (object === this.head) {
      this.head = (object.nextLink ?? null) as T | null;
      object.nextLink = null;
      this._size -= 1;
    }
    object.inLink = 2;
    return object;
  }

  release(object: T): void {
    if (object.inLink === 1) return;
    if (object.inLink !== 2) {
      object.destroy();
      return;
    }
    this.requested -= 1;
    if (object.needReset) object.reset?.();
    if (this._size >= this.maximum) {
      // Gone for good: giving it back again must not count as a second loan.
      object.inLink = undefined;
      object.destroy();
      return;
    }
    object.inLink = 1;
    if (this.ageMs > 0) object.inLinkTime = Date.now();
    object.nextLink = this.head;
    this.head = object;
    this._size += 1;
  }

  /** Takes an object over that another pool has on loan, because it has changed into what is kept here. */
  adopt(object: T, from: LinkListPool<T, P>): void {
    from.requested -= 1;
    this.requested += 1;
    object.inLink = 2;
  }

  /** Ends an object on loan that is wanted nowhere any more. */
  dismiss(object: T): void {
    this.requested -= 1;
    object.inLink = undefined;
    object.destroy();
  }

  /** Destroys one free object. */
  clearItem(object: T): void {
    let before: T | null = null;
    for (let at = this.head; at; before = at, at = (at.nextLink ?? null) as T | null) {
      if (at !== object) continue;
      if (before) before.nextLink = object.nextLink;
      else this.head = (object.nextLink ?? null) as T | null;
      this._size -= 1;
      break;
    }
    object.nextLink = null;
    object.inLink = undefined;
    object.destroy();
  }

  destroy(): void {
    while (this.head) this.clearItem(this.head);
    TimerManager.Inst().clearTask(this.sweepTask);
    this.sweepTask = -1;
  }

  private sweep(): void {
    const before = Date.now() - this.ageMs;
    const aged: T[] = [];
    for (let at = this.head; at; at = (at.nextLink ?? null) as T | null) if ((at.inLinkTime ?? 0) <= before) aged.push(at);
    for (const object of aged.reverse()) this.clearItem(object);
    if (this.clearComplete) this.event('ClearComplete', this);
  }
}
