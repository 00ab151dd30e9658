import { listOf } from '#engine/counts';
import { asWritten } from '#engine/text/peoplesText';
import type { XByteArray } from './XByteArray';

/** How one value stands in a packet. Client and local server use the same description, one to read, one to write. */
export interface Field<T> {
  read(body: XByteArray): T;
  write(body: XByteArray, value: T): void;
  /** What a record holds before anybody has set it. */
  readonly zero: T;
  /** Packets may end before it. */
  readonly isTail?: boolean;
  /** What it is made of, and how often: for lists of all messages. */
  readonly parts?: { readonly item: Field<unknown>; readonly count?: number | Field<number> };
  /** Only the local server sends it. */
  readonly isOwn?: boolean;
}

export type ValueOf<F> = F extends Field<infer T> ? T : never;
type Shape = Record<string, Field<unknown>>;
type ValuesOf<S extends Shape> = { -readonly [K in keyof S]: ValueOf<S[K]> };

export interface RecordLayout<T, S = unknown> extends Field<T> {
  /** The values one by one, for layouts that share some. */
  readonly fields: S;
  /** A whole record from some of its values; the others are zero, empty or false. */
  make(values?: Partial<T>): T;
}

/** Values one after another, in the order given: `record({ kills: int32, isSweep: flag8 })`. */
export function record<S extends Shape>(shape: S): RecordLayout<ValuesOf<S>, S> {
  const names = Object.keys(shape);
  const fields = Object.values(shape);
  const make = (values?: Partial<ValuesOf<S>>) => {
    const made: Record<string, unknown> = {};
    for (let i = 0; i < names.length; i++) made[names[i]] = fields[i].zero;
    return Object.assign(made, values) as ValuesOf<S>;
  };
  return {
    fields: shape,
    read(body) {
      const values: Record<string, unknown> = {};
      for (let i = 0; i < names.length; i++) values[names[i]] = fields[i].read(body);
      return values as ValuesOf<S>;
    },
    write(body, values) {
      for (let i = 0; i < names.length; i++) fields[i].write(body, values[names[i]]);
    },
    make,
    get zero() {
      return make();
    },
  };
}

/** Base of a class that holds a record's values as its members: `class Mail extends valuesOf(mailRecord) {}`. */
export function valuesOf<T extends object>(_layout: Field<T>): new (values: T) => T {
  return class {
    constructor(values: T) {
      Object.assign(this, values);
    }
  } as new (values: T) => T;
}

export const int8: Field<number> = { read: (b) => b.readByte(), write: (b, v) => b.writeByte(v), zero: 0 };
export const uint8: Field<number> = { read: (b) => b.readUint8(), write: (b, v) => b.writeUint8(v), zero: 0 };
export const int16: Field<number> = { read: (b) => b.readInt16(), write: (b, v) => b.writeInt16(v), zero: 0 };
export const uint16: Field<number> = { read: (b) => b.readUint16(), write: (b, v) => b.writeUint16(v), zero: 0 };
/** A score or a sum may outgrow four bytes: then their highest value stands there, and the best stays the best. */
export const int32: Field<number> = { read: (b) => b.readInt32(), write: (b, v) => b.writeInt32(Math.min(v, 0x7fff_ffff)), zero: 0 };
export const uint32: Field<number> = { read: (b) => b.readUint32(), write: (b, v) => b.writeUint32(Math.min(v, 0xffff_ffff)), zero: 0 };
/** Ids, and numbers that may grow large. Never negative. */
export const int64: Field<number> = { read: (b) => b.readInt64(), write: (b, v) => b.writeInt64(v), zero: 0 };
export const flag8: Field<boolean> = { read: (b) => b.readUint8() !== 0, write: (b, v) => b.writeUint8(v ? 1 : 0), zero: false };

/** A text in a field of fixed width, 64 bytes for names. */
export function text(width: number): Field<string> {
  return { read: (b) => b.readText(width), write: (b, v) => b.writeString(asWritten(v), width), zero: '' };
}

export const name64 = text(64);

/** The text that fills the rest of the body, so only as the last value. */
export const restText: Field<string> = { read: (b) => b.readText(), write: (b, v) => b.writeUTFBytes(asWritten(v)), zero: '' };

/** The same of a text that is the game's own: it may hold markup, or an address. Nothing in it may come from people as they wrote it. */
export const restMarkup: Field<string> = { read: (b) => b.readMarkup(), write: (b, v) => b.writeUTFBytes(v), zero: '' };

/** A count, then so many items. */
export function list<T>(count: Field<number>, item: Field<T>): Field<T[]> {
  return {
    parts: { item, count },
    read(body) {
      const length = count.read(body);
      if (length > body.bytesAvailable) throw new RangeError(`a list of ${length} items in ${body.bytesAvailable} bytes`);
      const items: T[] = [];
      for (let i = 0; i < length; i++) items.push(item.read(body));
      return items;
    },
    write(body, items) {
      count.write(body, items.length);
      for (const value of items) item.write(body, value);
    },
    get zero() {
      return [];
    },
  };
}

/** A text of up to 255 bytes behind its length. */
export const shortText: Field<string> = {
  read: (body) => body.readText(body.readUint8()),
  write(body, value) {
    const at = body.pos;
    body.writeUint8(0);
    body.writeUTFBytes(asWritten(value));
    // Longer ones are cut.
    const length = Math.min(body.pos - at - 1, 255);
    body.pos = at;
    body.writeUint8(length);
    body.pos += length;
  },
  zero: '',
};

/** A value behind its length, so that later versions may add tails to the items of a list. */
export function sized<T>(field: Field<T>): Field<T> {
  return {
    parts: { item: field, count: uint16 },
    read(body) {
      const length = body.readUint16();
      const end = body.pos + length;
      const outer = body.actLength;
      if (length > body.bytesAvailable) throw new RangeError(`a value of ${length} bytes in ${body.bytesAvailable}`);
      body.actLength = end;
      try {
        return field.read(body);
      } finally {
        body.actLength = outer;
        body.pos = end;
      }
    },
    write(body, value) {
      const at = body.pos;
      body.writeUint16(0);
      field.write(body, value);
      const end = body.pos;
      body.pos = at;
      body.writeUint16(end - at - 2);
      body.pos = end;
    },
    get zero() {
      return field.zero;
    },
  };
}

/** Always the same number of items, without a count. */
export function times<T>(count: number, item: Field<T>): Field<T[]> {
  return {
    parts: { item, count },
    read: (body) => listOf(count, () => item.read(body)),
    write(body, items) {
      for (let i = 0; i < count; i++) item.write(body, i < items.length ? items[i] : item.zero);
    },
    get zero() {
      return listOf(count, () => item.zero);
    },
  };
}

/** A value that packets of older servers end without; they read as `fallback`. Only other tails may follow it. */
export function tail<T>(field: Field<T>, fallback: T = field.zero): Field<T> {
  return {
    read: (body) => (body.bytesAvailable > 0 ? field.read(body) : fallback),
    write: field.write,
    zero: fallback,
    isTail: true,
    parts: { item: field },
  };
}

/** A value that only the local server adds, behind all that is agreed with every server: the client lacks nothing without it. */
export function own<T>(field: Field<T>, fallback: T = field.zero): Field<T> {
  return { ...tail(field, fallback), isOwn: true };
}
