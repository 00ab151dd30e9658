import { EventDispatcher } from '#engine/EventDispatcher';

/** What the pool keeps on its objects. */
export interface Linked {
  /** 0 or absent: new. 1: lies in the pool. 2: handed out. */
  inLink?: number;
  inLinkTime?: number;
  nextLink?: unknown;
  /** True: the pool calls `reset` when the object comes back. */
  needReset?: boolean;
  reset?(): void;
  destroy?(): void;
}

interface Intervals {
  setInterval(caller: object, handler: () => void, ms: number): number;
  clearTask(id: number): void;
}

/**
 * Keeps heavy objects of one class for their next use: up to a number, and each only so long.
 * Raises "ClearComplete" at every check at which nothing lies here and nothing is handed out.
 */
export class LinkListPool<T extends Linked> extends EventDispatcher {
  static readonly ClearComplete = 'ClearComplete';
  /** The timer service. It hands itself in, because pools are what it is made of. */
  static timers: Intervals | null = null;

  private head: T | null = null;
  private free = 0;
  private requested = 0;
  private sweep = -1;

  constructor(readonly cls: new () => T, private readonly most: number, private readonly clearMs = 0, readonly param: unknown = null) {
    super();
    if (clearMs > 0 && LinkListPool.timers) this.sweep = LinkListPool.timers.setInterval(this, this.clearOld, clearMs);
  }

  get size(): number { return this.free; }

  get clearComplete(): boolean { return this.free === 0 && this.requested === 0; }

  request(): T {
    this.requested += 1;
    const item = this.head ?? new this.cls();
    if (item === this.head) {
      this.head = (item.nextLink as T | null) ?? null;
      item.nextLink = null;
      this.free -= 1;
    }
    item.inLink = 2;
    return item;
  }

  /** Twice is harmless. What the pool never handed out, or has no room for, is destroyed. */
  release(item: T | null): void {
    if (!item || item.inLink === 1) return;
    if (item.inLink !== 2) {
      item.destroy?.();
      return;
    }
    this.requested -= 1;
    if (item.needReset) item.reset?.();
    if (this.free >= this.most) {
      item.inLink = 0;
      item.destroy?.();
      return;
    }
    item.inLink = 1;
    if (this.clearMs > 0) item.inLinkTime = Date.now();
    item.nextLink = this.head;
    this.head = item;
    this.free += 1;
  }

  /** Destroys an object that lies here. */
  clearItem(item: T): void {
    let before: T | null = null;
    for (let at = this.head; at; before = at, at = (at.nextLink as T | null) ?? null) {
      if (at !== item) continue;
      const next = (item.nextLink as T | null) ?? null;
      if (before) before.nextLink = next;
      else this.head = next;
      this.free -= 1;
      break;
    }
    item.nextLink = null;
    item.inLink = 0;
    item.destroy?.();
  }

  private clearOld(): void {
    const now = Date.now();
    const old: T[] = [];
    for (let at = this.head; at; at = (at.nextLink as T | null) ?? null) if (now - (at.inLinkTime ?? 0) >= this.clearMs) old.push(at);
    while (old.length) this.clearItem(old.pop()!);
    if (this.clearComplete) this.event(LinkListPool.ClearComplete, this);
  }

  destroy(): void {
    while (this.head) this.clearItem(this.head);
    if (this.sweep !== -1) LinkListPool.timers?.clearTask(this.sweep);
    this.sweep = -1;
    this.offAll();
  }
}
