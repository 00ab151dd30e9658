/*
 * Checks the fast scrambler against a slow keystream worked out byte by byte from the same seeds.
 * Scrambling zeros leaves the bare keystream in the buffer, so the two can be compared directly,
 * across cuts and after a key change.
 */
import { expect, test } from 'vitest';
import { AchmLib } from './AchmLib';
import { protocolKeys } from './protocolKeys';
import { XByteArray } from './XByteArray';

/** The keystream by its definition, one byte at a time. */
function keystream(from: number, count: number, rekey = 0): number[] {
  const [first, second] = protocolKeys.seeds.map(([a, b, c, start]) => {
    const entries = [start];
    for (let i = 0; i < 255; i++) entries.push((a * entries[i] ** 2 + b * entries[i] + c) % 256);
    return entries;
  });
  const keyByte = (key: number, i: number) => Math.floor(key / 256 ** (i % 4)) % 256;
  // BigInt, as the square can pass 2^53; the low 32 bits are those that `Math.imul` keeps.
  const square = Number((BigInt(rekey) * BigInt(rekey)) % 4294967296n);
  return Array.from({ length: count }, (_, i) => {
    const n = from + i;
    const round = Math.floor(n / 256) % 256;
    return first[n % 256] ^ keyByte(rekey, n % 256) ^ second[round] ^ keyByte(square, round);
  });
}

test('the keystream holds over any cuts, rounds and places in the buffer', () => {
  const lib = new AchmLib();
  const whole = keystream(0, 70000);
  let at = 0;
  // The first four cuts end round 0 at byte 256. The 17 bytes start at 259 with offset 3, alike
  // modulo 8: five go singly, eight at once, four singly.
  for (const count of [1, 10, 20, 225, 3, 17, 40, 1000, 65536, 700]) {
    const offset = count % 7;
    const bytes = new Uint8Array(offset + count + 3);
    lib.scramble(bytes, 1, offset, offset + count);
    // The zeros around the slice show that nothing outside the given range is touched.
    expect([...bytes]).toEqual([...Array(offset).fill(0), ...whole.slice(at, at + count), 0, 0, 0]);
    at += count;
  }
});

test('a changed key goes on at the same place, in that direction alone', () => {
  const lib = new AchmLib();
  const buffer = new XByteArray(new Uint8Array(300));
  lib.doEncrypt(buffer, 0, 96);
  expect(buffer.pos).toBe(96);
  lib.encryptChangeCode(protocolKeys.rekey, 0);
  for (const [channel, expected] of [[0, keystream(96, 300, protocolKeys.rekey)], [1, keystream(0, 300)]] as const) {
    const bytes = new Uint8Array(300);
    lib.scramble(bytes, channel, 0, 300);
    expect([...bytes]).toEqual(expected);
  }
});
