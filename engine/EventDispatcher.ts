import type { AnyFunction } from './Handler';

/** One who asked for an event. */
export interface Listener {
  caller: object | null;
  method: AnyFunction;
  args: readonly unknown[] | undefined;
  once: boolean;
  gone: boolean;
}

/**
 * Raises events to those who asked for them. One registration per event, caller and method: asking again replaces.
 * Listeners may come and go while an event runs: a new one does not hear it, a removed one no longer does.
 */
export class EventDispatcher {
  // Lists are replaced, never changed, so a running event keeps the one it began with.
  private listeners: Map<string, readonly Listener[]> | undefined;

  on(event: string, caller: object | null, method: AnyFunction, args?: readonly unknown[]): this {
    return this.enlist(event, caller, method, args, false);
  }

  once(event: string, caller: object | null, method: AnyFunction, args?: readonly unknown[]): this {
    return this.enlist(event, caller, method, args, true);
  }

  off(event: string, caller: object | null, method: AnyFunction): this {
    return this.drop(event, (listener) => listener.caller === caller && listener.method === method);
  }

  /** Without a name: all listeners of all events. */
  offAll(event?: string): this {
    if (event !== undefined) return this.drop(event, () => true);
    if (this.listeners) for (const name of this.listeners.keys()) this.drop(name, () => true);
    return this;
  }

  offAllCaller(caller: object): this {
    for (const name of this.listeners?.keys() ?? []) this.drop(name, (listener) => listener.caller === caller);
    return this;
  }

  hasListener(event: string): boolean {
    return this.listeners?.has(event) ?? false;
  }

  /** Number of registrations, for checks that nothing was left behind. */
  get listenerCount(): number {
    let count = 0;
    for (const list of this.listeners?.values() ?? []) count += list.length;
    return count;
  }

  /** Raises an event; each listener gets its bound values, then these. Tells whether anybody listened. */
  event(name: string, ...values: unknown[]): boolean {
    const list = this.listeners?.get(name);
    if (!list) return false;
    this.tell(name, list, values);
    return true;
  }

  /** Those who listen now. An event that visits several dispatchers asks all of them before it begins. */
  protected listenersOf(event: string): readonly Listener[] | undefined {
    return this.listeners?.get(event);
  }

  protected tell(name: string, list: readonly Listener[], values: readonly unknown[]): void {
    for (const listener of list) {
      if (listener.gone) continue;
      if (listener.once) this.off(name, listener.caller, listener.method);
      listener.method.apply(listener.caller, (listener.args ? [...listener.args, ...values] : values) as never[]);
    }
  }

  /** Called after the first listener of an event came or the last one went. */
  protected listeningChanged(_event: string, _listened: boolean): void {}

  private enlist(event: string, caller: object | null, method: AnyFunction, args: readonly unknown[] | undefined, once: boolean): this {
    const listeners = (this.listeners ??= new Map());
    if (listeners.has(event)) this.off(event, caller, method);
    const listener = { caller, method, args, once, gone: false };
    const list = listeners.get(event);
    listeners.set(event, list ? [...list, listener] : [listener]);
    if (!list) this.listeningChanged(event, true);
    return this;
  }

  private drop(event: string, leaves: (listener: Listener) => boolean): this {
    const list = this.listeners?.get(event);
    if (!list?.some(leaves)) return this;
    const rest = list.filter((listener) => {
      const leaving = leaves(listener);
      if (leaving) listener.gone = true;
      return !leaving;
    });
    if (rest.length) this.listeners!.set(event, rest);
    else {
      this.listeners!.delete(event);
      this.listeningChanged(event, false);
    }
    return this;
  }
}
