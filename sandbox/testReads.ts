import { published } from '#game/data/published';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { roleNumbers } from '#game/player/PlayerAttrib';
import { typesFor } from './testHolding';
import type { Kept } from './testTurns';

/*
 * What an answer goes by: whatever it reads meanwhile of what the player has, wears and has grown, and of what features have published. Each of that may
 * grow then.
 */

/** From now on it is noted who is read, and by which key. */
let noted: Map<object, Set<unknown>> | undefined;
const { read } = Followed.prototype;
Followed.prototype.read = function (this: Followed<unknown>, key: unknown): void {
  if (noted) noted.set(this, (noted.get(this) ?? new Set()).add(key));
  read.call(this, key);
};
const { get: valueOf } = Object.getOwnPropertyDescriptor(Derived.prototype, 'value')!;
Object.defineProperty(Derived.prototype, 'value', {
  get(this: Derived<unknown>): unknown {
    // What was worked out before is worked out again: it has read something, too.
    if (noted) this['known'] = undefined;
    return valueOf!.call(this);
  },
});

type Way = (key: unknown) => { name: string; get: () => number; set: (amount: number) => void } | undefined;

/** So much of it lies in the pack. */
const inPack: Way = (key) => {
  const type = Number(key);
  const { itemPack } = Logics.itemLogic;
  if (!itemTypes.row(type) || itemTypes.row(type)!.equipposition) return undefined;
  const item = Object.assign(Item.fromTypeId(type), { id: type });
  return {
    name: `${type}`,
    get: () => itemPack.get(type)?.amount ?? 0,
    set: (amount) => {
      if (amount) itemPack.put(item);
      else itemPack.delete(type);
      itemPack.setAmount(item, amount);
    },
  };
};

/** He wears a piece there, the first of the place or a better one. */
const worn: Way = (key) => {
  const position = Number(key);
  const all = typesFor(position);
  const { itemEquip } = Logics.itemLogic;
  if (!all.length) return undefined;
  return {
    name: `worn ${position}`,
    get: () => all.indexOf(itemEquip.container[position]?.itemTypeId) + 1,
    set: (amount) => {
      itemEquip.delete(position);
      const type = all[Math.min(amount, all.length) - 1];
      if (type) itemEquip.put(Object.assign(Item.fromTypeId(type, 1), { id: type, position }), position);
    },
  };
};

const grown: Way = (key) => {
  const position = Number(key);
  return {
    name: `grown ${position}`,
    get: () => Logics.partLogic.equipPart[position]?.param1 ?? 0,
    set: (amount) => Logics.partLogic.setSlot(position, { param1: amount, param2: amount }),
  };
};

/** Of each of its kind he has something whose numbers are all so high. */
const allAt = (amount: number): object =>
  new Proxy(
    {},
    {
      get: (_none, name) => (name === Symbol.toPrimitive ? () => amount : typeof name === 'symbol' || name === 'then' ? undefined : allAt(amount)),
      ownKeys: () => ['1', '2'],
      getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
    },
  );

/** What a feature has published for all others. */
const told: Way = (key) => {
  if (typeof key !== 'string' || !(key in published)) return undefined;
  const { commonLogic } = Logics;
  const name = key as keyof typeof published;
  const start: unknown = published[name].start();
  let at = 0;
  const value = (amount: number): unknown => {
    if (typeof start === 'number') return amount;
    if (typeof start === 'boolean') return amount > 0;
    if (Array.isArray(start)) return start.length ? start.map(() => (typeof start[0] === 'boolean' ? amount > 0 : amount)) : undefined;
    return typeof start === 'string' ? undefined : allAt(amount);
  };
  if (value(1) === undefined) return undefined;
  return {
    name,
    get: () => at,
    set: (amount) => {
      at = amount;
      Object.assign(commonLogic, { [name]: amount ? value(amount) : start });
    },
  };
};

/** A number of the role, also where it is worked out otherwise. */
const ofRole: Way = (key) => {
  const { player } = Game;
  const name = key as 'emoney2';
  if (typeof player[name] !== 'number') return undefined;
  return {
    name,
    get: () => player[name],
    set: (value) => {
      Object.defineProperty(player, name, { value, writable: true, configurable: true, enumerable: true });
      roleNumbers.changed(name);
    },
  };
};

/** Who keeps what may grow, and how many of each an answer is asked about. What places take and bring stands in another list (`testGear.ts`). */
function keepers(): Map<object, readonly [way: Way, most: number]> {
  const { commonLogic, itemLogic, partLogic } = Logics;
  return new Map<object, readonly [way: Way, most: number]>([
    [itemLogic.itemPack['followed'], [inPack, 3]],
    [itemLogic.itemEquip['followed'], [worn, 1]],
    [itemLogic.itemEquip['types'], [worn, 1]],
    [partLogic['followed'], [grown, 1]],
    [commonLogic['followed'], [told, 3]],
    [roleNumbers, [ofRole, 3]],
  ]);
}

const known = new Map<string, Kept>();

/** Asks, and gives what was read meanwhile. */
function noteAll(ask: () => unknown): ReadonlyMap<object, ReadonlySet<unknown>> {
  const all = (noted = new Map<object, Set<unknown>>());
  try {
    ask();
  } catch {
    // So far it has read something.
  }
  noted = undefined;
  return all;
}

/** Which of the numbers that somebody keeps each answer reads: no other can turn it. */
export function readersOf(kept: readonly Kept[], asks: readonly (() => unknown)[]): ReadonlySet<Kept>[] {
  let read = new Set<Kept>();
  // What sets something else, as the server's day does the clock, is read there.
  const unseen = kept.filter(({ owner, key }) => Object.getOwnPropertyDescriptor(owner, key)?.get);
  const undo = kept.map((one) => {
    const { owner, key } = one;
    const own = Object.getOwnPropertyDescriptor(owner, key);
    const get = (): unknown => Reflect.get(Object.getPrototypeOf(owner) as object, key, owner);
    let value: unknown = own && 'value' in own ? own.value : undefined;
    Object.defineProperty(owner, key, {
      configurable: true,
      enumerable: own?.enumerable ?? false,
      get: () => (read.add(one), own ? (own.get ? (own.get.call(owner) as unknown) : value) : get()),
      set: (next) => { value = next; },
    });
    return () => (own ? Object.defineProperty(owner, key, 'value' in own ? { ...own, value } : own) : Reflect.deleteProperty(owner, key));
  });
  const found = asks.map((ask) => {
    read = new Set(unseen);
    noteAll(ask);
    return read;
  });
  for (const back of undo) back();
  return found;
}

/** So many things are read by who looks through all that there is: no single one decides there. */
const MANY = 60;

/** What an answer reads, a few of each kind. */
export function readBy(ask: () => unknown): Kept[] {
  const all = noteAll(ask);
  const found = new Map<string, Kept>();
  for (const [keeper, [way, most]] of keepers()) {
    const keys = all.get(keeper) ?? new Set();
    let count = 0;
    for (const key of keys.size > MANY ? [] : keys) {
      const one = count < most ? way(key) : undefined;
      if (!one || found.has(one.name)) continue;
      count += 1;
      const kept = known.get(one.name) ?? {
        name: one.name, key: 'amount', owner: { get amount() { return one.get(); }, set amount(amount) { one.set(amount); } },
      };
      known.set(one.name, kept);
      found.set(one.name, kept);
    }
  }
  return [...found.values()];
}
