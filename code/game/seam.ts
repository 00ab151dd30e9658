import { notBuilt } from '#core/notBuilt';

const missing = new WeakSet<object>();

/** Whether only a seam stands there. */
export function isMissing(logic: object): boolean {
  return missing.has(logic);
}

/**
 * Stands in for a class that is still missing: every operation says so once and answers what `answers` holds for it,
 * or nothing. The interface `T` lists what the game already calls. Members that are values and no operations start
 * with what `fields` gives them. A class that is there in part extends it: `class ProfileLogic extends seam<...>(...)`.
 */
export function seam<T extends object>(name: string, answers: Partial<Record<keyof T, unknown>> = {}, fields: Partial<T> = {}): new () => T {
  return class Seam {
    constructor() {
      const isWhole = new.target === Seam;
      const known = new Map<PropertyKey, unknown>(Object.entries(fields));
      const stand = new Proxy(this, {
        get(target, key, stand) {
          if (known.has(key)) return known.get(key);
          if (!isWhole && key in target) return Reflect.get(target, key, stand) as unknown;
          if (typeof key === 'symbol' || key === 'then') return undefined;
          const answer = (answers as Record<string, unknown>)[key];
          const operation = () => {
            notBuilt(`${name}.${key}`);
            return answer;
          };
          known.set(key, operation);
          return operation;
        },
        set(_target, key, value) {
          known.set(key, value);
          return true;
        },
      });
      if (isWhole) missing.add(stand);
      return stand;
    }
  } as unknown as new () => T;
}
