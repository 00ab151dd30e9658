const HEADER = 12;
const CHUNK_HEADER = 8;
const HAS_PROFILE = 0x20;

/** WebP bytes without the colour profile that the encoder adds: browsers assume this one anyway, and it is a fifth of a small icon. */
export function withoutProfile(file: Buffer): Buffer {
  const kept: Buffer[] = [];
  for (let at = HEADER; at < file.length;) {
    const size = file.readUInt32LE(at + 4);
    const end = at + CHUNK_HEADER + size + (size & 1);
    const chunk = file.subarray(at, end);
    const kind = chunk.toString('latin1', 0, 4);
    if (kind === 'VP8X') chunk[CHUNK_HEADER] &= ~HAS_PROFILE;
    if (kind !== 'ICCP') kept.push(chunk);
    at = end;
  }
  const plain = Buffer.concat([file.subarray(0, HEADER), ...kept]);
  plain.writeUInt32LE(plain.length - CHUNK_HEADER, 4);
  return plain;
}
