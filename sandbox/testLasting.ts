import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { LogicBase } from '#game/LogicBase';
import { isKept, type Scripts } from './testKnown';

/*
 * What stays with a page that nobody reloads: something else is put wherever a feature keeps a value or a list. What is gone after a lost line, or after
 * midnight, has been emptied or told anew.
 */

/** No thing, day or place has this number. */
const NOBODY = 987_654;
const DEPTH = 3;
/** How a feature hears of the login, what waits for an answer or a moment, and what stands on the page. */
const isOwn =
  /^(interesting|_isLoginOk|untold|leaving|telling|asking|asked|askedAtMs|isTelling|quiet|latest|stale|waiting|pressed|settling|patience|pendingMoney|floats|life|isPlaced|ownAtMs|itemPack)$|(Task|keeps|screen)$/;
/** By these it knows its own answers and rows. */
const isNoState =
  /^(id|icon|form|fun|dialog|tickets|steps?|facts|activity|action|command|positions)$|(type|sort|kind|rankId|actionid|stringid|distributeid|tag)$/;

interface Planted {
  path: string;
  isGone(): boolean;
  undo(): void;
}

type Owner = Record<string, unknown>;

const isPlain = (value: object): boolean => Object.getPrototypeOf(value) === Object.prototype;

/** One more among things that are all alike; `undefined` where there is none yet, or where they are parts with names. */
function oneMore(kept: object): Omit<Planted, 'path'> | undefined {
  if (kept instanceof Map) {
    const [first] = kept as Map<unknown, unknown>;
    if (!first) return undefined;
    const key = typeof first[0] === 'string' ? String(NOBODY) : NOBODY;
    kept.set(key, first[1]);
    return { isGone: () => !kept.has(key), undo: () => void kept.delete(key) };
  }
  if (kept instanceof Set) {
    if (![...(kept as Set<unknown>)].every((one) => typeof one === 'number')) return undefined;
    kept.add(NOBODY);
    return { isGone: () => !kept.has(NOBODY), undo: () => void kept.delete(NOBODY) };
  }
  if (Array.isArray(kept)) {
    const all = kept as unknown[];
    if (!all.length || Array.isArray(all[0])) return undefined;
    const count = all.length;
    all.push(typeof all[0] === 'number' ? NOBODY : all[0]);
    return { isGone: () => all.length !== count + 1, undo: () => void (all.length = count) };
  }
  const keys = Object.keys(kept);
  if (!isPlain(kept) || !keys.length || !keys.every((key) => Number(key) >= 0)) return undefined;
  Reflect.set(kept, NOBODY, Reflect.get(kept, keys[0]));
  return { isGone: () => !(NOBODY in kept), undo: () => void Reflect.deleteProperty(kept, NOBODY) };
}

function changed(owner: Owner, key: string): Omit<Planted, 'path'> | undefined {
  const before = owner[key];
  const { writable } = Object.getOwnPropertyDescriptor(owner, key)!;
  if (!writable || (typeof before !== 'number' && typeof before !== 'boolean')) return undefined;
  const other = typeof before === 'number' ? before + 1 : !before;
  owner[key] = other;
  return { isGone: () => owner[key] !== other, undo: () => void (owner[key] = before) };
}

/** Puts something else wherever anything is kept. What it gives back tells where that is gone, and takes away the rest. */
export function plant(all: Scripts): () => string[] {
  const planted: Planted[] = [];
  const seen = new Set<unknown>();
  const look = (owner: Owner, path: string, depth: number, isReplaced = (): boolean => false): void => {
    if (seen.has(owner)) return;
    seen.add(owner);
    for (const [key, value] of Object.entries(owner)) {
      if (!isKept(key, value) || isOwn.test(key) || isNoState.test(key)) continue;
      const place = `${path}.${key}`;
      if (typeof value !== 'object' || value === null) {
        const one = changed(owner, key);
        if (one) planted.push({ path: place, ...one, isGone: () => isReplaced() || one.isGone() });
        continue;
      }
      const isGone = (): boolean => isReplaced() || owner[key] !== value;
      const more = Object.isFrozen(value) ? undefined : oneMore(value);
      if (more) planted.push({ path: place, ...more, isGone: () => isGone() || more.isGone() });
      else if (depth && !Array.isArray(value) && !(value instanceof Map) && !(value instanceof Set)) look(value as Owner, place, depth - 1, isGone);
    }
  };
  const logics = Logics as unknown as Record<string, LogicBase>;
  for (const [name, { module }] of Object.entries(all)) look(module as unknown as Owner, name, DEPTH);
  for (const [name, logic] of Object.entries(logics)) if (logic instanceof LogicBase) look(logic as unknown as Owner, name, DEPTH);
  return () => planted.filter((one) => one.isGone() || void one.undo()).map(({ path }) => path);
}

/** What runs or listens more than once for the same owner. */
export function twice(): string[] {
  const { timMgr, evtMgr } = Common;
  const tasks = [...timMgr['tasks'], ...timMgr['frameTasks']]
    .filter(({ deleted }) => !deleted)
    .map(({ caller, handler }) => [caller, String(handler)] as const);
  const listeners = [...evtMgr['lists']].flatMap(([name, { items }]) => items.map((one) => [one?.caller, `${name} ${String(one?.listener)}`] as const));
  const known = new Map<object, Set<string>>();
  return [...tasks, ...listeners].flatMap(([owner, what]) => {
    if (!owner) return [];
    const own = known.get(owner) ?? known.set(owner, new Set()).get(owner)!;
    const isAgain = own.has(what);
    own.add(what);
    return !isAgain ? [] : [`${owner.constructor.name} ${what.replace(/\s+/g, ' ').slice(0, 100)}`];
  });
}
