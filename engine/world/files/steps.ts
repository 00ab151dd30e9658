/*
 * Lists of whole numbers as they travel: for each component what each number differs by from the one before, all low bytes
 * before all high ones. So they pack to a fraction.
 */

/** Numbers of 16 bits, with a sign or without; `size` of them belong together. */
export function packSteps(numbers: ArrayLike<number>, size: number): Uint8Array {
  const { length } = numbers;
  const count = length / size;
  const bytes = new Uint8Array(length * 2);
  for (let component = 0, at = 0; component < size; component++) {
    for (let i = 0, before = 0; i < count; i++, at++) {
      const number = numbers[i * size + component];
      const step = ((number - before) << 16) >> 16;
      const unsigned = (step << 1) ^ (step >> 15);
      bytes[at] = unsigned;
      bytes[length + at] = unsigned >> 8;
      before = number;
    }
  }
  return bytes;
}

/** Reads what `packSteps` wrote. As an `Int16Array` of the same buffer the numbers have their signs. */
export function unpackSteps(bytes: Uint8Array, size: number): Uint16Array {
  const length = bytes.length / 2;
  const count = length / size;
  const numbers = new Uint16Array(length);
  for (let component = 0, at = 0; component < size; component++) {
    for (let i = 0, number = 0; i < count; i++, at++) {
      const unsigned = bytes[at] | (bytes[length + at] << 8);
      number += (unsigned >> 1) ^ -(unsigned & 1);
      numbers[i * size + component] = number;
    }
  }
  return numbers;
}
