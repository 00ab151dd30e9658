/*
 * Pins down the byte layout of packets: little-endian numbers, names in fields of 64 bytes, UTF-8
 * text, and what happens at the edge of a field or a buffer. Round trips write a value, set `pos`
 * back to 0 and read it again, since writing and reading move the same position. The record fields
 * run over the same buffer, and the last test carries their text on through `parseMarkup`, so that
 * the stored form and the shown form are checked together.
 */
import { expect, test } from 'vitest';
import { parseMarkup } from '#engine/text/parseMarkup';
import { int32, name64, restText, shortText, uint32 } from './record';
import { XByteArray } from './XByteArray';

const bytes = (...values: number[]) => new XByteArray(Uint8Array.from(values));

test('a 64-bit id travels low word first, beyond 32 bits too', () => {
  const id = 4294967296 + 7;
  const buffer = new XByteArray();
  // 2^32 + 7 splits into low word 7 and high word 1; a writer that kept 32 bits would lose the 1.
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

test.each([[uint32, 0xffff_ffff], [int32, 0x7fff_ffff]])('a score that outgrows its field is told as the highest one', (field, most) => {
  const told = (value: number): number => {
    const buffer = new XByteArray();
    field.write(buffer, value);
    buffer.pos = 0;
    return field.read(buffer);
  };
  // Cut to its low 32 bits, 2^32 + 5 would come back as 5; it must stop at the field's maximum,
  // while 7 passes unchanged.
  expect([told(2 ** 32 + 5), told(7)]).toEqual([most, 7]);
});

// Each name is followed by the byte 9, to show that the field keeps its width.
test.each([
  { name: 'short', text: 'abc', stored: [97, 98, 99, 0], read: 'abc' },
  { name: 'exactly as wide as the field', text: `${'a'.repeat(61)}ử`, read: `${'a'.repeat(61)}ử` },
  { name: 'cut within its last character', text: `${'b'.repeat(63)}ử`, stored: [98], read: 'b'.repeat(63) },
  { name: 'much too long', text: 'Đường'.repeat(30), read: 'Đường'.repeat(7) },
  { name: 'beyond the basic plane', text: 'x😀y', read: 'x😀y' },
])('a name $name', ({ text, stored = [], read }) => {
  // Filled with ones, so that a missing zero after a short name would show. 'ử' takes three bytes:
  // 61 + 3 fill the field exactly, 63 + 3 do not fit and the broken character is dropped. 'Đường'
  // takes nine, so seven of them make 63.
  const buffer = new XByteArray(new Uint8Array(80).fill(1));
  buffer.write64String(text);
  buffer.writeByte(9);
  // Cases without `stored` compare nothing here and rest on the reading below.
  expect([...buffer.block.subarray(0, stored.length)]).toEqual(stored);
  buffer.pos = 0;
  expect(buffer.read64String()).toBe(read);
  expect(buffer.readByte()).toBe(9);
});

test('a text too long leaves nothing of itself behind its field', () => {
  const buffer = new XByteArray();
  // 40 characters of three bytes make 120, of which 56 must not stay behind the field.
  buffer.write64String('ử'.repeat(40));
  expect(buffer.length).toBe(64);
});

test('a text ends at its first zero byte, the field is passed whole', () => {
  const buffer = bytes(97, 0, 98, 99);
  expect(buffer.readUTFBytes(3)).toBe('a');
  expect(buffer.pos).toBe(3);
  // A length of 0 means no bytes; only a missing length means all that is left.
  expect(buffer.readUTFBytes(0)).toBe('');
  expect(buffer.readUTFBytes()).toBe('c');
});

test('bytes that are no UTF-8 are read without an error', () => {
  // The four bad bytes give one replacement character together, where a standard `TextDecoder`
  // would give four.
  expect(bytes(0xff, 0xbf, 0xbf, 0xbf, 65).readUTFBytes()).toBe('\ufffdA');
});

test('reading past the end fails and moves nothing', () => {
  const buffer = bytes(1, 2, 3, 4, 5, 6, 7, 8, 9);
  expect(() => buffer.readUTFBytes(10)).toThrow('readUTFBytes error - Out of bounds');
  // Nine bytes are still stored, but the logical end now decides, so four no longer fit.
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

test('a buffer shows a piece of another one, and leaves it alone when it is written to', () => {
  const source = Uint8Array.from({ length: 40 }, (_, i) => i);
  const body = new XByteArray();
  body.writeUint32(0xffffffff);
  body.show(source, new DataView(source.buffer), 10, 20);
  expect([body.pos, body.bytesAvailable, body.readUint8(), body.readUint16(), body.pos]).toEqual([0, 20, 10, 0x0c0b, 3]);
  // Three of the 20 bytes are read, so 18 more would pass the end of the piece, though the source
  // goes on.
  expect(() => body.skip(18)).toThrow('Out of bounds');
  // The write lands at position 3, which is `source[13]`; the source must keep its 13, and the
  // bytes around the written one must still be there.
  body.writeUint8(200);
  expect([...body.block]).toEqual([10, 11, 12, 200, ...source.subarray(14, 30)]);
  expect([body.readUint8(), source[13]]).toEqual([14, 13]);
  body.clear();
  expect([body.length, body.bytesAvailable]).toEqual([0, 0]);
});

test('names are told apart, however alike', () => {
  const names = ['', 'a', 'ab', 'Ab', 'x'.repeat(64), 'x'.repeat(63), 'Lan', 'Lân'];
  const buffer = new XByteArray();
  // Twice over, so that a name met before reads the same again. The 64 x's leave no room for a
  // closing zero byte, the 63 leave one.
  for (const name of [...names, ...names]) buffer.write64String(name);
  buffer.pos = 0;
  expect(Array.from({ length: 16 }, () => buffer.read64String())).toEqual([...names, ...names]);
});

test.each([
  ['a name', name64],
  ['a wish', shortText],
  ['a notice', restText],
])('%s is text wherever it is shown, and goes back as it was written', (_what, field) => {
  const buffer = new XByteArray();
  // A whole tag, an entity and an unfinished tag: taken as markup, they would underline, turn into
  // a plain "&", or swallow the closing tag that follows.
  const written = '<u>Lan</u> &amp; An <b';
  field.write(buffer, written);
  const stored = [...buffer.block];
  buffer.pos = 0;
  const read = field.read(buffer);
  const style = { size: 16, weight: 400, color: '#fff', italic: false, underline: false } as const;
  const runs = parseMarkup(`<font color='#f00'>${read}</font>`, style);
  // One run without underline means that nothing in the text acted as markup. Word joiners are
  // taken out before comparing, as they have no width.
  expect(runs.map(({ text, style: { underline } }) => [text.replaceAll('\u2060', ''), underline])).toEqual([[written, false]]);
  buffer.clear();
  // Writing what was read must give the same bytes, so whatever reading adds for display may not
  // reach the server.
  field.write(buffer, read);
  expect([...buffer.block]).toEqual(stored);
});
