type Numbers = Float32Array | Int16Array | Uint8Array | Uint16Array | Uint32Array;

const kinds = { Float32Array, Int16Array, Uint8Array, Uint16Array, Uint32Array };
type KindName = keyof typeof kinds;

/** A record and the long lists of numbers that belong to it, as one file. */
interface PackedArrays {
  head: unknown;
  arrays: Record<string, Numbers>;
}

interface Directory {
  head: unknown;
  arrays: Record<string, { kind: KindName; start: number; length: number }>;
}

/** Length of the directory (32 bit, little-endian), the directory as JSON, then the lists, each on a multiple of 4. */
export function packArrays({ head, arrays }: PackedArrays): Uint8Array {
  const directory: Directory = { head, arrays: {} };
  let size = 0;
  for (const [name, list] of Object.entries(arrays)) {
    directory.arrays[name] = { kind: list.constructor.name as KindName, start: size, length: list.length };
    size += Math.ceil(list.byteLength / 4) * 4;
  }
  const text = new TextEncoder().encode(JSON.stringify(directory));
  const start = Math.ceil((4 + text.length) / 4) * 4;
  const bytes = new Uint8Array(start + size);
  new DataView(bytes.buffer).setUint32(0, text.length, true);
  bytes.set(text, 4);
  for (const [name, list] of Object.entries(arrays)) {
    bytes.set(new Uint8Array(list.buffer, list.byteOffset, list.byteLength), start + directory.arrays[name].start);
  }
  return bytes;
}

/** Reads what `packArrays` wrote. A file that is cut short or lists what it lacks is refused. */
export function unpackArrays(bytes: Uint8Array): PackedArrays {
  const length = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength).getUint32(0, true);
  const directory = JSON.parse(new TextDecoder().decode(bytes.subarray(4, 4 + length))) as Directory;
  const start = Math.ceil((4 + length) / 4) * 4;
  const arrays: Record<string, Numbers> = {};
  for (const [name, entry] of Object.entries(directory.arrays)) {
    const List = kinds[entry.kind];
    const from = start + entry.start;
    const size = entry.length * List.BYTES_PER_ELEMENT;
    if (from + size > bytes.length) throw new RangeError(`the file ends within "${name}": ${from + size} bytes needed, ${bytes.length} there`);
    // Copied, so that it begins where its numbers need it to.
    arrays[name] = new List(bytes.slice(from, from + size).buffer);
  }
  return { head: directory.head, arrays };
}
