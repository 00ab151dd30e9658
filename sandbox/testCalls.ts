import { Sprite } from '#engine/Sprite';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';

const MOST_DEPTH = 5;
/** `go() {}` */
const EMPTY = /^[^{]*\{\s*\}$/;

/** A thing by its type or its number. */
const nameOf = (value: unknown): unknown =>
  typeof value === 'object' ? ((value as Partial<Item> | null)?.itemTypeId ?? (value as { id?: unknown } | null)?.id) : value;
const isPlain = (value: unknown): boolean => ['number', 'string', 'boolean'].includes(typeof value);
const isShared = (one: object): boolean => one instanceof Sprite || one instanceof ModuleBase || Object.values(Logics).includes(one);

/**
 * What the sample of a screen can do does nothing: from now on it tells that it was called, by its place in the sample, and with what. So it shows when
 * a button calls another one, or hands over something else.
 */
export function tellCalls<T>(given: T, tell: (what: string) => void, path: readonly string[] = [], seen = new Set<unknown>()): T {
  if (typeof given !== 'object' || given === null || path.length > MOST_DEPTH || seen.has(given) || isShared(given)) return given;
  seen.add(given);
  for (const [name, value] of Object.entries(given)) {
    const at = [...path, name];
    if (typeof value !== 'function') tellCalls(value, tell, at, seen);
    else if (EMPTY.test(String(value)))
      Reflect.set(given, name, (...values: unknown[]) => tell(['calls', at.join('.'), ...values.map(nameOf).filter(isPlain)].join(' ')));
  }
  return given;
}
