import type { XByteArray } from './XByteArray';
import { protocolKeys } from './protocolKeys';
import type { TableSeed } from './protocolKeys';

/**
 * Scrambles the byte stream of one connection, each direction with a keystream of its own: byte n is combined with
 * first[n mod 256] and second[n div 256 mod 256]. The same call scrambles and unscrambles, so both ends must pass
 * exactly the same bytes in the same order.
 */
export class AchmLib {
  /** 0 carries what the client sends, 1 what it receives. */
  private readonly channels: readonly Channel[];

  constructor(seeds: readonly [TableSeed, TableSeed] = protocolKeys.seeds) {
    this.channels = [new Channel(seeds), new Channel(seeds)];
  }

  /** The first `count` bytes of the buffer's storage, in place. Leaves the buffer's position behind them. */
  doEncrypt(bytes: XByteArray, channel: number, count: number): void {
    this.channels[channel].scramble(bytes.storage, 0, count);
    bytes.pos = count;
  }

  scramble(bytes: Uint8Array, channel: number, from: number, to: number): void {
    this.channels[channel].scramble(bytes, from, to);
  }

  encryptChangeCode(code: number, channel: number): void {
    this.channels[channel].rekey(code);
  }
}

class Channel {
  private readonly first: Uint8Array;
  private readonly firstWords: Uint32Array;
  private readonly second: Uint8Array;
  private readonly secondWords: Uint32Array;
  private at = 0;
  private round = 0;
  /** The buffer last worked on, seen as words: a connection comes with the same one again and again. */
  private words: Uint32Array = new Uint32Array(0);

  constructor(seeds: readonly [TableSeed, TableSeed]) {
    this.first = table(seeds[0]);
    this.second = table(seeds[1]);
    this.firstWords = new Uint32Array(this.first.buffer);
    this.secondWords = new Uint32Array(this.second.buffer);
  }

  scramble(bytes: Uint8Array, from: number, to: number): void {
    const { first } = this;
    let i = from;
    while (i < to) {
      const key = this.second[this.round];
      const end = Math.min(to, i + 256 - this.at);
      let at = this.at;
      // Four bytes at a time where buffer and keystream lie alike.
      if (end - i >= 16 && ((bytes.byteOffset + i - at) & 3) === 0) {
        for (; (at & 3) !== 0; at++) bytes[i++] ^= first[at] ^ key;
        const { firstWords } = this;
        const words = this.wordsOf(bytes);
        const keys = Math.imul(key, 0x01010101);
        const shift = ((bytes.byteOffset + i) >> 2) - (at >> 2);
        const last = (at + end - i) >> 2;
        for (let w = at >> 2; w < last; w++) words[w + shift] ^= firstWords[w] ^ keys;
        i += (last << 2) - at;
        at = last << 2;
      }
      for (; i < end; at++) bytes[i++] ^= first[at] ^ key;
      if (at === 256) {
        at = 0;
        this.round = (this.round + 1) & 255;
      }
      this.at = at;
    }
  }

  /** Browsers and Node run on little-endian machines only, so the tables' words can be taken as they lie. */
  rekey(code: number): void {
    const square = Math.imul(code, code);
    for (let w = 0; w < 64; w++) {
      this.firstWords[w] ^= code;
      this.secondWords[w] ^= square;
    }
  }

  private wordsOf(bytes: Uint8Array): Uint32Array {
    if (this.words.buffer !== bytes.buffer) this.words = new Uint32Array(bytes.buffer, 0, bytes.buffer.byteLength >> 2);
    return this.words;
  }
}

function table([multiplier, coefficient, addend, start]: TableSeed): Uint8Array {
  const entries = new Uint8Array(256);
  entries[0] = start;
  for (let i = 0; i < 255; i++) {
    const entry = entries[i];
    entries[i + 1] = multiplier * entry * entry + coefficient * entry + addend;
  }
  return entries;
}
