import { expect, test } from 'vitest';
import { XByteArray } from './XByteArray';

const bytes = (...values: number[]) => new XByteArray(Uint8Array.from(values));

test('a 64-bit id travels low word first, beyond 32 bits too', () => {
  const id = 4294967296 + 7;
  const buffer = new XByteArray();
  buffer.writeObjectId(id);
  expect([...buffer.block]).toEqual([7, 0, 0, 0, 1, 0, 0, 0]);
  buffer.pos = 0;
  expect(buffer.readObjectId()).toBe(id);
  expect(bytes(0, 0, 0, 0, 1, 0, 0, 0).readInt64()).toBe(4294967296);
});

test('signed and unsigned reads differ where they should', () => {
  expect([bytes(255).readByte(), bytes(255).readUint8()]).toEqual([-1, 255]);
  expect([bytes(254, 255).readInt16(), bytes(254, 255).readUint16()]).toEqual([-2, 65534]);
  expect([bytes(0, 0, 0, 128).readInt32(), bytes(0, 0, 0, 128).readDWord()]).toEqual([-2147483648, 2147483648]);
});

// Each name is followed by the byte 9, to show that the field keeps its width.
test.each([
  { name: 'short', text: 'abc', stored: [97, 98, 99, 0], read: 'abc' },
  { name: 'exactly as wide as the field', text: `${'a'.repeat(61)}ử`, read: `${'a'.repeat(61)}ử` },
  { name: 'cut within its last character', text: `${'b'.repeat(63)}ử`, stored: [98], read: 'b'.repeat(63) },
  { name: 'much too long', text: 'Đường'.repeat(30), read: 'Đường'.repeat(7) },
  { name: 'beyond the basic plane', text: 'x😀y', read: 'x😀y' },
])('a name $name', ({ text, stored = [], read }) => {
  const buffer = new XByteArray(new Uint8Array(80).fill(1));
  buffer.write64String(text);
  buffer.writeByte(9);
  expect([...buffer.block.subarray(0, stored.length)]).toEqual(stored);
  buffer.pos = 0;
  expect(buffer.read64String()).toBe(read);
  expect(buffer.readByte()).toBe(9);
});

test('a text too long leaves nothing of itself behind its field', () => {
  const buffer = new XByteArray();
  buffer.write64String('ử'.repeat(40));
  expect(buffer.length).toBe(64);
});

test('a text ends at its first zero byte, the field is passed whole', () => {
  const buffer = bytes(97, 0, 98, 99);
  expect(buffer.readUTFBytes(3)).toBe('a');
  expect(buffer.pos).toBe(3);
  expect(buffer.readUTFBytes(0)).toBe('');
  expect(buffer.readUTFBytes()).toBe('c');
});

test('bytes that are no UTF-8 are read without an error', () => {
  expect(bytes(0xff, 0xbf, 0xbf, 0xbf, 65).readUTFBytes()).toBe('\ufffdA');
});

test('reading past the end fails and moves nothing', () => {
  const buffer = bytes(1, 2, 3, 4, 5, 6, 7, 8, 9);
  expect(() => buffer.readUTFBytes(10)).toThrow('readUTFBytes error - Out of bounds');
  buffer.actLength = 3;
  expect(() => buffer.readInt32()).toThrow('Out of bounds');
  expect(() => buffer.readInt64()).toThrow('Out of bounds');
  expect(buffer.pos).toBe(0);
});

test('the logical end holds until the buffer is emptied', () => {
  const buffer = new XByteArray(new Uint8Array(100));
  buffer.actLength = 40;
  buffer.pos = 10;
  expect(buffer.bytesAvailable).toBe(30);
  buffer.clear();
  expect([buffer.actLength, buffer.bytesAvailable]).toEqual([-1, 0]);
});

test('a refilled buffer holds the new body alone, wherever it lay', () => {
  const source = Uint8Array.from({ length: 41 }, (_, i) => i + 1);
  const view = new DataView(source.buffer);
  const body = new XByteArray();
  body.refill(view, 0, 40);
  for (const [offset, count] of [[3, 6], [30, 11], [40, 1], [41, 0]]) {
    body.refill(view, offset, count);
    expect(body.bytesAvailable).toBe(count);
    expect(Array.from({ length: count }, () => body.readUint8())).toEqual([...source.subarray(offset, offset + count)]);
  }
});
