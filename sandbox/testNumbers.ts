import { Sprite } from '#engine/Sprite';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemContainer } from '#game/items/ItemContainer';
import { itemTypes } from '#game/items/itemTables';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { Hub } from '#game/module/hub';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { openFeatures } from '../tools/faults/families';

/*
 * The numbers that the game keeps: of the player, of what he holds, of what features, their parts and the logics were told. Whoever reads one is noted, and
 * each can be another one for a while.
 */

/** A number that somebody keeps. */
export interface Kept {
  name: string;
  get(): number;
  set(amount: number | undefined): void;
}

let read: Set<Kept> | undefined;
/** Grows with each change: what was worked out before is worked out anew. */
let changes = 0;

/** What is read meanwhile. */
export function readsOf(run: () => void): ReadonlySet<Kept> {
  const all = (read = new Set<Kept>());
  changes += 1;
  try {
    run();
  } finally {
    read = undefined;
  }
  return all;
}

/** Ids, places, pictures and moments are no amounts. */
const isNoAmount =
  /([Mm]ap|[uU]nreal|Ms|At|Clock|Task|Id|ID|id|Fun|position)$|^(tag|readed|number|fun|sex|profession|interesting|x|y|icon|item|type|kind|task|_\w+|rows?|steps?|positions|config|form)$/;
const keepsNone = [Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub];
const [DEPTH, MOST_IN_A_LIST, FIRST_TYPE, LARGEST] = [4, 300, 1e6, 1e9];
const isPart = (value: unknown): value is object => typeof value === 'object' && value !== null && !keepsNone.some((kind) => value instanceof kind);

/** Moments, and things by their types, are none either. */
const isAmount = (value: unknown): boolean =>
  typeof value === 'boolean' || (typeof value === 'number' && Math.abs(value) < LARGEST && !(value > FIRST_TYPE && itemTypes.row(value)));

/** Who keeps them already tells, and rows of tables, which stay as they are. */
const known = new Set<unknown>();

/** From now on it shows who reads a number that somebody keeps, himself or in parts and lists of his. */
export function watchNumbers(owner: object, path: string, depth = DEPTH): void {
  if (known.has(owner) || Object.isFrozen(owner)) return;
  known.add(owner);
  const entries: Iterable<[string, PropertyDescriptor]> =
    owner instanceof Map ? [...owner].map(([key, value]) => [String(key), { value }]) : Object.entries(Object.getOwnPropertyDescriptors(owner));
  // What stands in two lists always goes by the same one, whichever was filled first.
  const inOrder = owner instanceof Map || Array.isArray(owner) ? entries : [...entries].sort(([one], [other]) => (one < other ? -1 : 1));
  let listed = 0;
  for (const [key, { value, configurable }] of inOrder) {
    if (isNoAmount.test(key) || (/^\d+$/.test(key) && ++listed > MOST_IN_A_LIST)) continue;
    if (depth && isPart(value)) watchNumbers(value, `${path}${key}.`, depth - 1);
    else if (configurable && isAmount(value)) watchOne(owner, key, `${path}${key}`);
  }
}

/** What has been written while something was undone afterwards. */
let written: Map<{ set(value: never): void }, unknown> | undefined;

/** Numbers, and what is so or not, are afterwards as they were. */
export function undoing(run: () => void): void {
  const all = (written = new Map<{ set(value: never): void }, unknown>());
  try {
    run();
  } finally {
    written = undefined;
    for (const [kept, value] of all) kept.set(value as never);
  }
}

function watchOne(owner: object, key: string, name: string): void {
  let value: unknown = Reflect.get(owner, key);
  const kept: Kept = { name, get: () => Number(value), set: (amount) => { value = amount; changes += 1; } };
  const isNumber = typeof value === 'number';
  Object.defineProperty(owner, key, {
    enumerable: true,
    configurable: true,
    get: () => (isNumber && read?.add(kept), value),
    set: (next) => {
      if (written && !written.has(kept)) written.set(kept, value);
      value = next;
    },
  });
}

// ---- things

/** So much of a type there is, wherever it lies. */
const held = new Map<number, number>();
const things = new Map<number, Kept>();
export const isThing = (kept: Kept): boolean => kept.name.startsWith('held ');

/** Of each thing that nobody has said anything else of he has so many. */
let usual: number | undefined;
const PLENTY = 9999;

/** Meanwhile there is plenty of all that costs something. */
export function withPlenty(run: () => void): void {
  usual = PLENTY;
  changes += 1;
  run();
  usual = undefined;
  held.clear();
  changes += 1;
}

function thing(type: number, store: ItemContainer): Kept {
  const one = things.get(type) ?? {
    name: `held ${type}`,
    get: () => held.get(type) ?? usual ?? store.countOf(type),
    set: (amount) => {
      if (amount === undefined) held.delete(type);
      else held.set(type, amount);
      changes += 1;
    },
  };
  things.set(type, one);
  return one;
}

function watchThings(): void {
  const { ofType } = ItemContainer.prototype;
  ItemContainer.prototype.ofType = function (this: ItemContainer, type) {
    read?.add(thing(type, this));
    const all = ofType.call(this, type);
    const amount = held.get(type) ?? usual;
    if (amount === undefined) return all;
    return amount ? [Object.assign(Item.fromTypeId(type, amount), { id: all[0]?.id ?? type })] : [];
  };
}

// ---- what follows

/** Totals of others and red dots are worked out once after each change, whoever has told of it. */
function followAtOnce(): void {
  const workedAt = new WeakMap<object, number>();
  const { get: valueOf } = Object.getOwnPropertyDescriptor(Derived.prototype, 'value')!;
  Object.defineProperty(Derived.prototype, 'value', {
    configurable: true,
    get(this: Derived<unknown>): unknown {
      if (workedAt.get(this) !== changes) this['known'] = undefined;
      workedAt.set(this, changes);
      return valueOf!.call(this);
    },
  });
  const answers = new WeakMap<object, { at: number; all: Partial<Record<string, boolean | readonly number[]>> }>();
  Dots.prototype.has = function (this: Dots, name, place) {
    let own = answers.get(this);
    if (own?.at !== changes) answers.set(this, (own = { at: changes, all: {} }));
    const waits = (own.all[name] ??= Logics.distributeLogic.isFunctionOpen(this.funId) && this['ask'](name));
    if (typeof waits === 'boolean') return waits;
    return place === undefined ? waits.length > 0 : waits.includes(place);
  };
}

/** Once, when all is there. */
export function watchGame(): void {
  watchThings();
  followAtOnce();
  for (const table of Object.values(Game.jsons as object) as unknown[]) for (const row of Object.values(table ?? {})) known.add(row);
  watchNumbers(Game.player, '', 1);
  watchNumbers(Logics.commonLogic['values'], '');
  for (const [name, { module }] of openFeatures() as [string, { module: object }][]) watchNumbers(module, `${name}.`);
  for (const [name, logic] of Object.entries(Logics as object)) if (logic instanceof LogicBase) watchNumbers(logic, `${name.replace(/Logic$/, '')}.`);
}
