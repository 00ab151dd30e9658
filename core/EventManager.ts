import { reportError } from '#engine/reportError';
import { CommonPool } from './CommonPool';
import type { Carried, EName } from './EName';

/** One registration on the bus. */
class Item {
  cacheStatus = 0;
  message: string | null = null;
  caller: object | null = null;
  listener: ((...values: never[]) => unknown) | null = null;
  /** Calls it lasts; 0 means no limit. */
  times = 0;
  trigger = 0;

  reset(): void {
    this.message = null;
    this.caller = null;
    this.listener = null;
    this.times = 0;
    this.trigger = 0;
  }

  destroy(): void {
    this.reset();
  }
}

interface Listeners {
  /** In the order of registration. While a dispatch runs, those that went leave holes. */
  items: Array<Item | null>;
  running: number;
  holes: number;
}

/**
 * The client's one notification bus. The newest listener hears first, so an open page hears before the owner of a
 * value does: owners store first and raise the notification afterwards.
 */
export class EventManager {
  private static instance: EventManager | undefined;
  static Inst(): EventManager {
    return (EventManager.instance ??= new EventManager());
  }

  private readonly pool = new CommonPool(Item, 1100, 1500, 10);
  private readonly lists = new Map<string, Listeners>();

  /** Registers caller and handler once per name; `times` calls long, 0 for ever. */
  listen<Name extends string, C extends object | null>(
    name: Name, caller: C, handler: (this: C, ...values: Carried<Name>) => unknown, times = 0,
  ): void {
    if (this.hasListen(name, caller, handler)) return;
    let list = this.lists.get(name);
    if (!list) this.lists.set(name, (list = { items: [], running: 0, holes: 0 }));
    const item = this.pool.request();
    item.message = name;
    item.caller = caller;
    item.listener = handler as Item['listener'];
    item.times = times;
    item.trigger = 0;
    list.items.push(item);
  }

  /** Removes what matches; a missing caller or handler matches any. */
  cancel(name: string, caller?: object | null, handler?: unknown): false {
    const list = this.lists.get(name);
    if (!list) return false;
    for (let i = list.items.length - 1; i >= 0; i--) {
      const item = list.items[i];
      if (item && (!caller || item.caller === caller) && (!handler || item.listener === handler)) this.take(list, i);
    }
    this.tidy(name, list);
    return false;
  }

  hasListen(name: string, caller: object | null, handler: unknown): boolean {
    const items = this.lists.get(name)?.items;
    if (!items) return false;
    for (const item of items) if (item && item.caller === caller && item.listener === handler) return true;
    return false;
  }

  /** Whether anybody would hear a notification. */
  isHeard(name: string): boolean {
    return this.lists.get(name)?.items.some(Boolean) ?? false;
  }

  /** Calls the listeners that stand now, newest first. One that fails is logged and does not stop the others. */
  dispatch<Args extends readonly unknown[]>(name: EName<Args>, ...values: NoInfer<Args>): unknown {
    const list = this.lists.get(name);
    if (!list) return undefined;
    let answer: unknown;
    list.running += 1;
    for (let i = list.items.length - 1; i >= 0; i--) {
      const item = list.items[i];
      if (!item) continue;
      try {
        answer = item.listener!.apply(item.caller, values as unknown as never[]);
      } catch (error) {
        reportError(`a listener of "${name}" failed`, error, item.caller);
      }
      // It may have cancelled itself, and its record may serve another by now.
      if (list.items[i] !== item) continue;
      item.trigger += 1;
      if (item.times !== 0 && item.trigger >= item.times) this.take(list, i);
    }
    list.running -= 1;
    this.tidy(name, list);
    return answer;
  }

  /** Dispatches, then removes every listener of the name. */
  dispatchAndClear<Args extends readonly unknown[]>(name: EName<Args>, ...values: NoInfer<Args>): void {
    this.dispatch(name, ...values);
    this.cancel(name);
  }

  /** Number of registrations, for checks that nothing was left behind. */
  get listenerCount(): number {
    let count = 0;
    for (const list of this.lists.values()) count += list.items.length - list.holes;
    return count;
  }

  private take(list: Listeners, index: number): void {
    this.pool.release(list.items[index]);
    list.items[index] = null;
    list.holes += 1;
  }

  private tidy(name: string, list: Listeners): void {
    if (list.running || !list.holes) return;
    list.items = list.items.filter((item) => item !== null);
    list.holes = 0;
    if (!list.items.length && this.lists.get(name) === list) this.lists.delete(name);
  }
}
