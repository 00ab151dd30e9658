import { protocolKeys, type TableSeed } from './protocolKeys';
import type { XByteArray } from './XByteArray';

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

/** After so many bytes the keystream begins again. */
const PERIOD = 65536;

class Channel {
  private readonly first: Uint8Array<ArrayBuffer>;
  private readonly second: Uint8Array<ArrayBuffer>;
  /** The whole keystream, as bytes and as 64-bit values. */
  private readonly keys = new Uint8Array(PERIOD);
  private readonly keyLongs = new BigInt64Array(this.keys.buffer);
  private at = 0;
  /** The bytes last worked on, and their buffer seen as 64-bit values: a connection comes with the same ones again and again. */
  private bytes: Uint8Array | null = null;
  private longs: BigInt64Array = new BigInt64Array(0);

  constructor(seeds: readonly [TableSeed, TableSeed]) {
    this.first = table(seeds[0]);
    this.second = table(seeds[1]);
    this.fill();
  }

  scramble(bytes: Uint8Array, from: number, to: number): void {
    const { keys, keyLongs } = this;
    let i = from;
    let { at } = this;
    // Eight bytes at a time where bytes and keystream lie alike.
    if (to - from >= 16 && ((bytes.byteOffset + from - at) & 7) === 0) {
      for (; (at & 7) !== 0; at++) bytes[i++] ^= keys[at];
      const longs = this.longsOf(bytes);
      const last = (bytes.byteOffset + to) >> 3;
      let n = (bytes.byteOffset + i) >> 3;
      let k = at >> 3;
      while (n < last) {
        const end = Math.min(last, n + keyLongs.length - k);
        for (; n + 4 <= end; n += 4, k += 4) {
          longs[n] ^= keyLongs[k];
          longs[n + 1] ^= keyLongs[k + 1];
          longs[n + 2] ^= keyLongs[k + 2];
          longs[n + 3] ^= keyLongs[k + 3];
        }
        for (; n < end; n++, k++) longs[n] ^= keyLongs[k];
        if (k === keyLongs.length) k = 0;
      }
      i = (n << 3) - bytes.byteOffset;
      at = k << 3;
    }
    for (; i < to; i++, at++) bytes[i] ^= keys[at & (PERIOD - 1)];
    this.at = at & (PERIOD - 1);
  }

  /** The tables change by their words; browsers and Node run on little-endian machines only. */
  rekey(code: number): void {
    const square = Math.imul(code, code);
    for (const [bytes, key] of [[this.first, code], [this.second, square]] as const) {
      const words = new Uint32Array(bytes.buffer);
      for (let w = 0; w < words.length; w++) words[w] ^= key;
    }
    this.fill();
  }

  private fill(): void {
    const { second } = this;
    const keyWords = new Int32Array(this.keys.buffer);
    const first = new Int32Array(this.first.buffer);
    for (let w = 0; w < keyWords.length; w++) keyWords[w] = first[w & 63] ^ Math.imul(second[w >> 6], 0x01010101);
  }

  private longsOf(bytes: Uint8Array): BigInt64Array {
    if (this.bytes !== bytes) {
      this.bytes = bytes;
      this.longs = new BigInt64Array(bytes.buffer, 0, bytes.buffer.byteLength >> 3);
    }
    return this.longs;
  }
}

function table([multiplier, coefficient, addend, start]: TableSeed): Uint8Array<ArrayBuffer> {
  const entries = new Uint8Array(256);
  entries[0] = start;
  for (let i = 0; i < 255; i++) {
    const entry = entries[i];
    entries[i + 1] = multiplier * entry * entry + coefficient * entry + addend;
  }
  return entries;
}
