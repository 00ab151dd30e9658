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
const called = (name: string, values: readonly unknown[]): string => ['calls', name, ...values.map(nameOf).filter(isPlain)].join(' ');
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
      Reflect.set(given, name, (...values: unknown[]) => tell(called(at.join('.'), values)));
  }
  return given;
}

let depth = 0;
/** Who answers, answers a question. */
const question = /refusal|next|[a-z]Of$|^(follow|plan|recount)$/i;

/** From now on these operations tell when they are called, and with what. What they call themselves is not told. Gives back what ends it. */
export function watchDeeds(owner: object, name: string, deeds: Iterable<string>, tell: (what: string) => void): () => void {
  const before = [...deeds].map((deed) => [deed, Object.getOwnPropertyDescriptor(owner, deed)] as const);
  for (const [deed] of before) {
    const run = Reflect.get(owner, deed) as (...values: unknown[]) => unknown;
    const value = function (this: unknown, ...values: unknown[]): unknown {
      let answer: unknown;
      depth += 1;
      try {
        answer = run.apply(this, values);
      } finally {
        depth -= 1;
        if (!depth && answer === undefined && !question.test(deed)) tell(called(`${name}.${deed}`, values));
      }
      return answer;
    };
    Object.defineProperty(value, 'length', { value: run.length });
    Reflect.set(owner, deed, value);
  }
  return () => {
    for (const [deed, own] of before) {
      if (own) Object.defineProperty(owner, deed, own);
      else Reflect.deleteProperty(owner, deed);
    }
  };
}
