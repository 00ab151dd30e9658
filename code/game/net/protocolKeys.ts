/** Multiplier, linear coefficient, addend and first entry of one scrambler table, a byte each. */
export type TableSeed = readonly [multiplier: number, coefficient: number, addend: number, start: number];

export interface ProtocolKeys {
  /** The seeds of the two scrambler tables, alike for both directions. */
  seeds: readonly [TableSeed, TableSeed];
  /** Changes the client's sending channel right after the connect packet; below 65536. */
  rekey: number;
}

/** What client and game server must have in common: the values of the local server. */
export const protocolKeys: ProtocolKeys = {
  // Odd addend, even multiplier m and a coefficient of m + 1 mod 4: every byte value occurs once in a table.
  seeds: [[18, 107, 181, 58], [36, 77, 31, 199]],
  rekey: 25913,
};

/**
 * The keys of another game server, as the launch parameter `protocolKeys` tells them: the eight seeds of the two tables
 * and the number that changes them, commas between. Without the parameter those of the local server.
 */
export function protocolKeysOf(parameter: string): ProtocolKeys {
  if (!parameter) return protocolKeys;
  const numbers = parameter.split(',').map(Number);
  const isWhole = numbers.length === 9 && numbers.every((number, i) => Number.isInteger(number) && number >= 0 && number < (i < 8 ? 256 : 65536));
  if (!isWhole) throw new Error(`protocolKeys is "${parameter}", expected are eight numbers below 256 and one below 65536`);
  const [a, b, c, d, e, f, g, h, rekey] = numbers;
  return { seeds: [[a, b, c, d], [e, f, g, h]], rekey };
}
