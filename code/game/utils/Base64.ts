/**
 * Turns bytes into Base64 text and back. Encoding is static and reads the alphabet by index;
 * decoding needs an instance, whose constructor builds the reverse table from character code to
 * value.
 */
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Base64 as RFC 4648 has it. */
export class Base64 {
  private readonly values = new Uint8Array(256);

  constructor() {
    for (let i = 0; i < ALPHABET.length; i++) this.values[ALPHABET.charCodeAt(i)] = i;
  }

  static base64Encode(bytes: ArrayBuffer | Uint8Array): string {
    const source = bytes instanceof Uint8Array ? bytes : new Uint8Array(bytes);
    const parts: string[] = [];
    for (let i = 0; i < source.length; i += 3) {
      // Bytes past the end count as 0, and = replaces the letters that they alone would fill: the
      // single byte 77 gives "TQ==".
      const group = (source[i] << 16) | ((source[i + 1] ?? 0) << 8) | (source[i + 2] ?? 0);
      parts.push(
        ALPHABET[group >> 18] +
          ALPHABET[(group >> 12) & 63] +
          (i + 1 < source.length ? ALPHABET[(group >> 6) & 63] : '=') +
          (i + 2 < source.length ? ALPHABET[group & 63] : '='),
      );
    }
    return parts.join('');
  }

  base64Decode(text: string): ArrayBuffer {
    const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
    // Expects padded text, four letters to three bytes: "TQ==" makes 3 - 2 = 1 byte.
    const bytes = new Uint8Array((text.length / 4) * 3 - padding);
    for (let i = 0, at = 0; i < text.length; i += 4) {
      let group = 0;
      for (let k = 0; k < 4; k++) group = (group << 6) | this.values[text.charCodeAt(i + k)];
      for (let shift = 16; shift >= 0 && at < bytes.length; shift -= 8) bytes[at++] = (group >> shift) & 255;
    }
    return bytes.buffer;
  }
}
