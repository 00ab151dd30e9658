import { listOf } from '#engine/counts';
import { asText } from '#engine/text/peoplesText';

const TWO_32 = 4294967296;
const SMALLEST = 64;

/**
 * The byte buffer of the game protocol: packets are built in it and bodies are read from it, all little-endian.
 * A 64-bit value is held as an ordinary number, exact up to 53 bits; roles, items and actors have such ids.
 */
export class XByteArray {
  endian = 'littleEndian' as const;
  /** What the object pool keeps of it. */
  cacheStatus = 0;

  /** The storage it works on: its own, or another one of which it shows a piece. */
  private bytes: Uint8Array<ArrayBuffer>;
  private view: DataView<ArrayBuffer>;
  private own: Uint8Array<ArrayBuffer>;
  private ownView: DataView<ArrayBuffer>;
  // Places in `bytes`: where the content begins, the next read or write, the end for reads, the room for writes. Only a
  // buffer that shows a piece of another one begins elsewhere than at 0; it has no room of its own.
  private base = 0;
  private at = 0;
  private end = 0;
  private room: number;
  private stored = 0;
  private logical = -1;

  constructor(source?: Uint8Array) {
    this.bytes = this.own = new Uint8Array(Math.max(SMALLEST, source?.length ?? 0));
    this.view = this.ownView = new DataView(this.own.buffer);
    this.room = this.own.length;
    if (source) {
      this.bytes.set(source);
      this.end = this.stored = source.length;
    }
  }

  /** Where the next read or write starts, in bytes from the start of the content. */
  get pos(): number {
    return this.at - this.base;
  }

  set pos(value: number) {
    this.at = this.base + value;
  }

  /** The end of the furthest write since the buffer was last emptied. */
  get length(): number {
    return this.stored;
  }

  set length(value: number) {
    this.reserve(value);
    if (value > this.stored) this.bytes.fill(0, this.stored, value);
    this.stored = value;
    if (value === 0) this.logical = -1;
    this.findEnd();
  }

  /** Where the present content ends when the buffer is reused and longer than it; -1 when the stored length tells. */
  get actLength(): number {
    return this.logical;
  }

  set actLength(value: number) {
    this.logical = value;
    this.findEnd();
  }

  get bytesAvailable(): number {
    return this.end - this.at;
  }

  clear(): void {
    this.bytes = this.own;
    this.view = this.ownView;
    this.room = this.own.length;
    this.base = 0;
    this.at = 0;
    this.end = 0;
    this.stored = 0;
    this.logical = -1;
  }

  // ---- reading

  // Each read tests the end by itself: short enough to be built into the loops that read whole records.

  readByte(): number {
    const { at } = this;
    if ((this.at = at + 1) > this.end) this.outOfBounds(1);
    return this.view.getInt8(at);
  }

  readUint8(): number {
    const { at } = this;
    if ((this.at = at + 1) > this.end) this.outOfBounds(1);
    return this.bytes[at];
  }

  readUnsignedByte(): number {
    return this.readUint8();
  }

  readInt16(): number {
    const { at } = this;
    if ((this.at = at + 2) > this.end) this.outOfBounds(2);
    return this.view.getInt16(at, true);
  }

  readUint16(): number {
    const { at } = this;
    if ((this.at = at + 2) > this.end) this.outOfBounds(2);
    return this.view.getUint16(at, true);
  }

  readUnsignedShort(): number {
    return this.readUint16();
  }

  readInt32(): number {
    const { at } = this;
    if ((this.at = at + 4) > this.end) this.outOfBounds(4);
    return this.view.getInt32(at, true);
  }

  readInt(): number {
    return this.readInt32();
  }

  readUint32(): number {
    const { at } = this;
    if ((this.at = at + 4) > this.end) this.outOfBounds(4);
    return this.view.getUint32(at, true);
  }

  readUnsignedInt(): number {
    return this.readUint32();
  }

  readDWord(): number {
    return this.readUint32();
  }

  readInt64(): number {
    const { at, view } = this;
    if ((this.at = at + 8) > this.end) this.outOfBounds(8);
    return view.getUint32(at, true) + view.getUint32(at + 4, true) * TWO_32;
  }

  readObjectId(): number {
    return this.readInt64();
  }

  read64String(): string {
    return this.bytesAvailable < 64 ? this.readUTFBytes(64) : this.nameAt(this.take(64));
  }

  readNameString(): string {
    return this.read64String();
  }

  /** The text of a field of `count` bytes, or of all that is left. It ends at the first zero byte; the field is passed whole. */
  readUTFBytes(count = this.bytesAvailable): string {
    if (count <= 0) return '';
    if (count > this.bytesAvailable) throw new RangeError('readUTFBytes error - Out of bounds');
    const start = this.at;
    this.at = start + count;
    return decode(this.bytes, start, this.at);
  }

  /** What somebody has written, ready to be shown wherever texts are. */
  readText(count?: number): string {
    return asText(this.readUTFBytes(count));
  }

  /** All that is left, as a text of the game's own: it may hold markup, or an address. */
  readMarkup(): string {
    return this.readUTFBytes();
  }

  readMultiByteString(count?: number): string {
    return this.readUTFBytes(count);
  }

  // The busiest records know their places: they test the end once and read straight from the storage.

  /** Passes `count` bytes and tells where in `data` they begin. */
  take(count: number): number {
    const { at } = this;
    if ((this.at = at + count) > this.end) this.outOfBounds(count);
    return at;
  }

  get data(): DataView {
    return this.view;
  }

  /** The name of 64 bytes that begins at a place which `take` told. */
  nameAt(place: number): string {
    return knownName(this.bytes, this.view, place);
  }

  /** Passes over bytes that nobody needs. */
  skip(count: number): void {
    if ((this.at += count) > this.end) this.outOfBounds(count);
  }

  // ---- writing

  writeByte(value: number): void {
    const at = this.grow(1);
    this.bytes[at] = value;
  }

  writeUint8(value: number): void {
    this.writeByte(value);
  }

  writeInt16(value: number): void {
    const at = this.grow(2);
    this.view.setInt16(at, value, true);
  }

  writeShort(value: number): void {
    this.writeInt16(value);
  }

  writeUint16(value: number): void {
    this.writeInt16(value);
  }

  writeInt32(value: number): void {
    const at = this.grow(4);
    this.view.setInt32(at, value, true);
  }

  writeInt(value: number): void {
    this.writeInt32(value);
  }

  writeUint32(value: number): void {
    this.writeInt32(value);
  }

  writeUnsignedInt(value: number): void {
    this.writeInt32(value);
  }

  writeDWord(value: number): void {
    this.writeInt32(value);
  }

  writeInt64(value: number): void {
    const at = this.grow(8);
    this.view.setUint32(at, value, true);
    this.view.setUint32(at + 4, Math.floor(value / TWO_32), true);
  }

  writeObjectId(value: number): void {
    this.writeInt64(value);
  }

  write64String(text: string): void {
    this.writeString(text, 64);
  }

  write32String(text: string): void {
    this.writeString(text, 32);
  }

  /** A text field of fixed width: cut at `width` bytes, or filled up with zero bytes. */
  writeString(text: string, width: number): void {
    const at = this.grow(width);
    const field = this.bytes.subarray(at, at + width);
    const { read, written } = encoder.encodeInto(text, field);
    // The encoder stops before a character that does not fit; the field keeps those of its bytes that do.
    if (read < text.length) field.set(encoder.encode(text.slice(read, read + 2)).subarray(0, width - written), written);
    else field.fill(0, written);
  }

  writeUTFBytes(text: string): void {
    const encoded = encoder.encode(text);
    const at = this.grow(encoded.length);
    this.bytes.set(encoded, at);
  }

  writeMultiByteString(text: string): void {
    this.writeUTFBytes(text);
  }

  // ---- copies

  /** Appends bytes of another buffer, counted from the start of its storage; 0 stands for all that it has left to read. */
  writeBytes(source: XByteArray, offset = 0, count = 0): void {
    const wanted = count === 0 ? source.bytesAvailable : count;
    this.append(source.block, offset, Math.min(wanted, source.stored - offset));
  }

  /** Copies `count` bytes from here to the target's position and moves both. */
  readBytes(target: XByteArray, count: number): void {
    const { at } = this;
    this.skip(count);
    target.append(this.bytes, at, count);
  }

  append(block: Uint8Array, offset = 0, count = block.length - offset): void {
    if (count <= 0) return;
    const at = this.grow(count);
    this.bytes.set(offset === 0 && count === block.length ? block : block.subarray(offset, offset + count), at);
  }

  /** The stored bytes as one block; valid until the next write. */
  get block(): Uint8Array<ArrayBuffer> {
    return this.bytes.subarray(this.base, this.base + this.stored);
  }

  /** The storage itself, longer than what is stored. For the connection and the scrambler. */
  get storage(): Uint8Array<ArrayBuffer> {
    return this.base === 0 ? this.bytes : this.bytes.subarray(this.base);
  }

  /** Shows a piece of another storage instead of its own, ready to be read. Nothing is copied until somebody writes. */
  show(bytes: Uint8Array<ArrayBuffer>, view: DataView<ArrayBuffer>, from: number, count: number): void {
    if (this.view !== view) {
      this.bytes = bytes;
      this.view = view;
      this.room = 0;
    }
    this.base = this.at = from;
    this.end = from + count;
    this.stored = this.logical = count;
  }

  /** A read that fails moves nothing. */
  private outOfBounds(count: number): never {
    this.at -= count;
    throw new RangeError(`read error - Out of bounds: ${count} bytes wanted, ${this.bytesAvailable} left`);
  }

  private grow(count: number): number {
    if (this.at + count > this.room) this.reserve(this.pos + count);
    const { at } = this;
    this.at += count;
    if (this.at > this.stored) {
      this.stored = this.at;
      if (this.logical < 0) this.end = this.at;
    }
    return at;
  }

  private findEnd(): void {
    this.end = this.base + (this.logical < 0 ? this.stored : this.logical);
  }

  /** Makes room for so many bytes in its own storage. */
  private reserve(size: number): void {
    if (size <= this.room) return;
    const content = this.bytes.subarray(this.base, this.base + this.stored);
    const least = Math.max(size, this.stored);
    if (least > this.own.length) {
      this.own = new Uint8Array(Math.max(least, this.own.length * 2));
      this.ownView = new DataView(this.own.buffer);
    }
    this.own.set(content);
    this.bytes = this.own;
    this.view = this.ownView;
    this.room = this.own.length;
    this.at -= this.base;
    this.base = 0;
    this.findEnd();
  }
}

/** The 64-bit value at a place of the data. */
export function longAt(data: DataView, place: number): number {
  return data.getUint32(place, true) + data.getUint32(place + 4, true) * TWO_32;
}

const encoder = new TextEncoder();

const codes = new Uint16Array(1024);

/** UTF-8 as it comes, unchecked. A character that the end of the field cuts off is left out. */
function decode(bytes: Uint8Array, start: number, end: number): string {
  let text = '';
  let count = 0;
  for (let at = start; at < end; ) {
    const lead = bytes[at];
    if (lead === 0) break;
    if (count >= codes.length - 1) {
      text += String.fromCharCode.apply(null, codes.subarray(0, count) as unknown as number[]);
      count = 0;
    }
    if (lead < 0x80) {
      codes[count++] = lead;
      at += 1;
      continue;
    }
    const size = lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
    if (at + size > end) break;
    let code = lead & (0xff >> (size + 1));
    let hasZero = false;
    for (let i = 1; i < size; i++) {
      code = (code << 6) | (bytes[at + i] & 0x3f);
      if (bytes[at + i] === 0) hasZero = true;
    }
    // The first zero byte ends the text, within a character too.
    if (hasZero) break;
    at += size;
    if (code < 0x10000) codes[count++] = code;
    else if (code > 0x10ffff) codes[count++] = 0xfffd;
    else {
      codes[count++] = 0xd7c0 + (code >> 10);
      codes[count++] = 0xdc00 + (code & 0x3ff);
    }
  }
  return text + String.fromCharCode.apply(null, codes.subarray(0, count) as unknown as number[]);
}

// The same names come again and again: each is decoded once as long as no other takes its slot.
const NAMES = 1024;
/** A name's field, in words of four bytes. */
const WORDS = 16;
const knownWords = new Int32Array(NAMES * WORDS);
const knownTexts: string[] = listOf(NAMES, () => '');

function knownName(bytes: Uint8Array, data: DataView, start: number): string {
  let hash = 0;
  let count = 0;
  /** The word in which the name ends, without what follows its first zero byte. */
  let last = 0;
  for (; count < WORDS; count++) {
    const word = data.getInt32(start + 4 * count, true);
    const zeros = (word - 0x01010101) & ~word & 0x80808080;
    if (zeros !== 0) {
      last = word & (((zeros & -zeros) >>> 7) - 1);
      break;
    }
    hash = Math.imul(hash, 31) + word;
  }
  hash = Math.imul(Math.imul(hash, 31) + last, 0x9e3779b1);
  const slot = hash >>> 22;
  const known = slot * WORDS;
  let same = 0;
  while (same < count && knownWords[known + same] === data.getInt32(start + 4 * same, true)) same++;
  if (same === count && (count === WORDS || knownWords[known + count] === last)) return knownTexts[slot];
  for (let i = 0; i < count; i++) knownWords[known + i] = data.getInt32(start + 4 * i, true);
  if (count < WORDS) knownWords[known + count] = last;
  return (knownTexts[slot] = asText(decode(bytes, start, start + 4 * WORDS)));
}
