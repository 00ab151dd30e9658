/*
 * Watches the state that can be reached from some roots and can put it back in place. Memory walks
 * the roots, turns plain members into accessors that work on a Cell, and notes the content of
 * arrays, maps, sets and plain objects in a Listing. A write to a member lands in one log; a
 * container read through a member lands in another, since its content may then change without a
 * write. undo and settle empty both logs, compare the containers noted there, and either restore
 * the old state or take the new one as the base.
 */
import { Latest } from '#engine/Latest';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

type Owner = Record<string, unknown>;

/** An array, a map, a set or an object of entries, and what it held when all was well. */
interface Listing {
  path: string;
  one: object;
  keys: readonly unknown[];
  values: readonly unknown[];
  members?: PropertyDescriptorMap;
  isRead: boolean;
}

/** A member of somebody. */
export interface Cell {
  path: string;
  value: unknown;
  listing: Listing | undefined;
}

// Each look at something global takes long where tests run.
const { keys: keysOf, values: valuesOf, getPrototypeOf, defineProperty, getOwnPropertyDescriptor, getOwnPropertyDescriptors } = Object;
const { isArray } = Array;
const plainObject = Object.prototype;

/**
 * A set gives its items twice, as keys and as values, because Set.entries() yields such pairs too
 * and isSame compares both halves.
 */
const entriesOf = (one: object): [keys: unknown[], values: unknown[]] =>
  one instanceof Map ? [[...one.keys()], [...one.values()]] : one instanceof Set ? [[...one], [...one]] : [keysOf(one), valuesOf(one)];
const isListing = (one: object): boolean => isArray(one) || one instanceof Map || one instanceof Set || getPrototypeOf(one) === plainObject;
const noKeepers = [Sprite, Latest, WeakRef, WeakMap, WeakSet, ArrayBuffer, Promise] as const;
const isLeftOut = (one: object): boolean =>
  noKeepers.some((kind) => one instanceof kind) ||
  ArrayBuffer.isView(one) ||
  Object.isFrozen(one) ||
  ([Common, Game, Logics, Game.jsons] as unknown[]).includes(one);
const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Notes what features and logics change in all that they keep, and undoes it. */
export class Memory {
  readonly cells: Cell[] = [];
  private readonly held = new Set<unknown>();
  private readonly listings = new Map<object, Listing>();
  private readonly read: Listing[] = [];
  private readonly written: [cell: Cell, before: unknown][] = [];

  constructor(roots: readonly (readonly [name: string, root: object])[]) {
    for (const table of valuesOf(Game.jsons as object)) if (isObject(table)) for (const row of valuesOf(table)) this.held.add(row);
    for (const [, root] of roots) this.held.add(root);
    for (const [name, root] of roots) this.hold(root, name);
  }

  /** From now on each change of it is noted. */
  private hold(one: object, path: string): void {
    const listing = isListing(one) ? { path, one, keys: [], values: [], isRead: false } : undefined;
    // Entered before its content is walked, so that something inside which refers back to it finds
    // the listing.
    if (listing) this.listings.set(one, listing);
    if (isArray(one) || one instanceof Map || one instanceof Set) {
      const [keys, values] = entriesOf(one);
      for (const [i, value] of values.entries()) this.holdValue(value, `${path}.${isObject(keys[i]) ? i : String(keys[i])}`);
    } else for (const key of keysOf(one)) this.holdMember(one, key, `${path}.${key}`);
    // Comes after holdMember has run, as the descriptors that look keeps have to be the accessors;
    // with the old data members, restore would cut the object off from its cells.
    if (listing) look(listing);
  }

  private holdMember(one: object, key: string, path: string): void {
    const own = getOwnPropertyDescriptor(one, key)!;
    if (!('value' in own) || !own.configurable || !own.writable || typeof own.value === 'function') return;
    const cell: Cell = { path, value: own.value, listing: this.holdValue(own.value, path) };
    this.cells.push(cell);
    // The accessors hold on to these two arrays, so takeWritten and takeChanged must empty them in
    // place; a new array would not receive what is noted.
    const { read, written } = this;
    defineProperty(one, key, {
      enumerable: true,
      configurable: true,
      // Reading is noted because owner.list.push(4) runs this getter and not the setter. isRead
      // keeps a listing from being entered twice.
      get: () => {
        if (cell.listing && !cell.listing.isRead) {
          cell.listing.isRead = true;
          read.push(cell.listing);
        }
        return cell.value;
      },
      // The listing goes, as the value that comes in may not be held yet; put or settle looks it
      // up again.
      set: (value) => {
        written.push([cell, cell.value]);
        cell.value = value;
        cell.listing = undefined;
      },
    });
  }

  private holdValue(value: unknown, path: string): Listing | undefined {
    if (!isObject(value)) return undefined;
    if (!this.held.has(value) && !isLeftOut(value)) {
      this.held.add(value);
      this.hold(value, path);
    }
    return this.listings.get(value);
  }

  /** What was written since the last look, and what stood there before. */
  private takeWritten(): Map<Cell, unknown> {
    const before = new Map<Cell, unknown>();
    // Writing 2 and then 3 over a 1 leaves two entries, 1 and 2; the first is what stood there at
    // the last look.
    for (const [cell, value] of this.written) if (!before.has(cell)) before.set(cell, value);
    this.written.length = 0;
    return before;
  }

  private takeChanged(): Listing[] {
    const { read } = this;
    // The list grows while it is walked, so a map in an array in a map is reached too. Items of
    // these have no getter that could note that somebody took them.
    for (let i = 0; i < read.length; i++) {
      // What lies in it can be reached by it.
      if (!isArray(read[i].one) && !(read[i].one instanceof Map)) continue;
      for (const value of read[i].values) {
        const inner = isObject(value) ? this.listings.get(value) : undefined;
        if (inner && !inner.isRead) {
          inner.isRead = true;
          read.push(inner);
        }
      }
    }
    const changed = read.filter((one) => !isSame(one));
    // Without this the getter would take them for noted already, and later changes would be
    // missed.
    for (const one of read) one.isRead = false;
    read.length = 0;
    return changed;
  }

  private put(cell: Cell, value: unknown): void {
    cell.value = value;
    cell.listing = isObject(value) ? this.listings.get(value) : undefined;
  }

  /** As if its owner had written it. */
  write(cell: Cell, value: unknown): void {
    this.written.push([cell, cell.value]);
    cell.value = value;
  }

  /** All is as it was. Tells what had changed. */
  undo(tell?: (path: string, now: unknown, before: unknown) => void): void {
    const before = this.takeWritten();
    const changed = this.takeChanged();
    for (const [cell, value] of before) {
      // A member written back to its old value is not told, yet it is still put, which gives the
      // cell its listing again.
      if (cell.value !== value) tell?.(cell.path, cell.value, value);
      this.put(cell, value);
    }
    for (const listing of changed) {
      tell?.(listing.path, listing.one, listing.values);
      restore(listing);
    }
  }

  /** What is another one now is taken for what has always been so. Gives back what ends it. */
  settle(): () => void {
    const before = this.takeWritten();
    for (const cell of before.keys()) cell.listing = this.holdValue(cell.value, cell.path);
    const earlier = this.takeChanged().map((listing) => {
      // A shallow copy is enough, as look replaces keys and values by new arrays and leaves the
      // old ones alone.
      const was = { ...listing };
      for (const value of valuesOf(listing.one)) this.holdValue(value, listing.path);
      look(listing);
      return [listing, was] as const;
    });
    return () => {
      // First back to the state that was settled, then to the one before it, which the logs no
      // longer know.
      this.undo();
      for (const [cell, value] of before) this.put(cell, value);
      for (const [listing, was] of earlier) restore(Object.assign(listing, was, { isRead: false }));
    };
  }
}

function look(listing: Listing): void {
  [listing.keys, listing.values] = entriesOf(listing.one);
  if (getPrototypeOf(listing.one) === plainObject) listing.members = getOwnPropertyDescriptors(listing.one);
}

function isSame({ one, keys, values }: Listing): boolean {
  if (isArray(one)) {
    if (one.length !== values.length) return false;
    for (let i = 0; i < values.length; i++) if (one[i] !== values[i]) return false;
    return true;
  }
  if (!(one instanceof Map || one instanceof Set)) {
    // Its members tell by themselves; others may have come or gone.
    const now = keysOf(one);
    // Order counts: with a and b held, deleting a and adding it again gives b, a, which is a
    // change.
    return now.length === keys.length && now.every((key, i) => key === keys[i]);
  }
  if (one.size !== keys.length) return false;
  let at = 0;
  for (const [key, value] of one.entries()) {
    if (key !== keys[at] || value !== values[at]) return false;
    at += 1;
  }
  return true;
}

function restore({ one, keys, values, members }: Listing): void {
  if (isArray(one)) one.splice(0, one.length, ...values);
  else if (one instanceof Map || one instanceof Set) {
    one.clear();
    for (const [i, key] of keys.entries()) if (one instanceof Map) one.set(key, values[i]); else one.add(key);
  } else {
    for (const key of keysOf(one)) delete (one as Owner)[key];
    // For watched members these are the accessors; the values live in the cells and come back
    // through put.
    Object.defineProperties(one, members!);
  }
}
