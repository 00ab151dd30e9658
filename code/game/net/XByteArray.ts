const TWO_32 = 4294967296;
const SMALLEST = 64;

/**
 * The byte buffer of the game protocol: packets are built in it and bodies are read from it, all little-endian.
 * A 64-bit value is held as an ordinary number, exact up to 53 bits; roles, items and actors have such ids.
 */
export class XByteArray {
  /** Where the next read or write starts, in bytes from the start of the storage. */
  pos = 0;
  /** What the object pool keeps of it. */
  cacheStatus = 0;

  private bytes: Uint8Array<ArrayBuffer>;
  private view: DataView<ArrayBuffer>;
  private stored = 0;
  private logical = -1;

  constructor(source?: Uint8Array) {
    this.bytes = new Uint8Array(Math.max(SMALLEST, source?.length ?? 0));
    this.view = new DataView(this.bytes.buffer);
    if (source) {
      this.bytes.set(source);
      this.stored = source.length;
    }
  }

  get endian(): 'littleEndian' {
    return 'littleEndian';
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
  }

  /** Where the present content ends when the buffer is reused and longer than it; -1 when the stored length tells. */
  get actLength(): number {
    return this.logical;
  }

  set actLength(value: number) {
    this.logical = value;
  }

  get bytesAvailable(): number {
    return (this.logical < 0 ? this.stored : this.logical) - this.pos;
  }

  clear(): void {
    this.pos = 0;
    this.stored = 0;
    this.logical = -1;
  }

  // ---- reading

  readByte(): number {
    return this.view.getInt8(this.take(1));
  }

  readUint8(): number {
    return this.bytes[this.take(1)];
  }

  readUnsignedByte(): number {
    return this.bytes[this.take(1)];
  }

  readInt16(): number {
    return this.view.getInt16(this.take(2), true);
  }

  readUint16(): number {
    return this.view.getUint16(this.take(2), true);
  }

  readUnsignedShort(): number {
    return this.readUint16();
  }

  readInt32(): number {
    return this.view.getInt32(this.take(4), true);
  }

  readInt(): number {
    return this.readInt32();
  }

  readUint32(): number {
    return this.view.getUint32(this.take(4), true);
  }

  readUnsignedInt(): number {
    return this.readUint32();
  }

  readDWord(): number {
    return this.readUint32();
  }

  readInt64(): number {
    const at = this.take(8);
    return this.view.getUint32(at, true) + this.view.getUint32(at + 4, true) * TWO_32;
  }

  readObjectId(): number {
    return this.readInt64();
  }

  read64String(): string {
    return this.readUTFBytes(64);
  }

  readNameString(): string {
    return this.readUTFBytes(64);
  }

  /** The text of a field of `count` bytes, or of all that is left. It ends at the first zero byte; the field is passed whole. */
  readUTFBytes(count = this.bytesAvailable): string {
    if (count <= 0) return '';
    if (count > this.bytesAvailable) throw new RangeError('readUTFBytes error - Out of bounds');
    const start = this.pos;
    this.pos = start + count;
    return decode(this.bytes, start, start + count);
  }

  readMultiByteString(count?: number): string {
    return this.readUTFBytes(count);
  }

  /** Passes over bytes that nobody needs. */
  skip(count: number): void {
    this.take(count);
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
    this.append(source.bytes, offset, Math.min(wanted, source.stored - offset));
  }

  /** Copies `count` bytes from here to the target's position and moves both. */
  readBytes(target: XByteArray, count: number): void {
    const at = this.take(count);
    target.append(this.bytes, at, count);
  }

  append(block: Uint8Array, offset = 0, count = block.length - offset): void {
    if (count <= 0) return;
    const at = this.grow(count);
    this.bytes.set(offset === 0 && count === block.length ? block : block.subarray(offset, offset + count), at);
  }

  /** The stored bytes as one block; valid until the next write. */
  get block(): Uint8Array<ArrayBuffer> {
    return this.bytes.subarray(0, this.stored);
  }

  /** The storage itself, longer than what is stored. For the connection and the scrambler. */
  get storage(): Uint8Array<ArrayBuffer> {
    return this.bytes;
  }

  /** Replaces the content by `count` bytes of a block, ready to be read, without allocating. */
  refill(source: DataView, offset: number, count: number): void {
    this.reserve(count + 4);
    const { view } = this;
    // Whole words while the source has them; what the last one writes too much lies behind the logical end.
    const words = offset + count + 3 < source.byteLength ? count : count - 3;
    let i = 0;
    for (; i < words; i += 4) view.setInt32(i, source.getInt32(offset + i, true), true);
    for (; i < count; i++) view.setInt8(i, source.getInt8(offset + i));
    if (count > this.stored) this.stored = count;
    this.pos = 0;
    this.logical = count;
  }

  private take(count: number): number {
    const at = this.pos;
    if (at + count > (this.logical < 0 ? this.stored : this.logical)) outOfBounds(count, this.bytesAvailable);
    this.pos = at + count;
    return at;
  }

  private grow(count: number): number {
    const at = this.pos;
    const end = at + count;
    if (end > this.bytes.length) this.reserve(end);
    if (end > this.stored) this.stored = end;
    this.pos = end;
    return at;
  }

  private reserve(size: number): void {
    if (size <= this.bytes.length) return;
    const larger = new Uint8Array(Math.max(size, this.bytes.length * 2));
    larger.set(this.bytes.subarray(0, this.stored));
    this.bytes = larger;
    this.view = new DataView(larger.buffer);
  }
}

const encoder = new TextEncoder();

function outOfBounds(wanted: number, left: number): never {
  throw new RangeError(`read error - Out of bounds: ${wanted} bytes wanted, ${left} left`);
}

/** UTF-8 as it comes, unchecked. A character that the end of the field cuts off is left out. */
function decode(bytes: Uint8Array, start: number, end: number): string {
  let text = '';
  let at = start;
  while (at < end) {
    const lead = bytes[at];
    if (lead === 0) break;
    if (lead < 0x80) {
      text += String.fromCharCode(lead);
      at += 1;
      continue;
    }
    const size = lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
    if (at + size > end) break;
    let code = lead & (0xff >> (size + 1));
    for (let i = 1; i < size; i++) {
      if (bytes[at + i] === 0) return text;
      code = (code << 6) | (bytes[at + i] & 0x3f);
    }
    at += size;
    text += code > 0x10ffff ? '\ufffd' : String.fromCodePoint(code);
  }
  return text;
}
