/** Multiplier, linear coefficient, addend and first entry of one scrambler table, a byte each. */
export type TableSeed = readonly [multiplier: number, coefficient: number, addend: number, start: number];

export interface ProtocolKeys {
  /** The seeds of the two scrambler tables, alike for both directions. */
  seeds: readonly [TableSeed, TableSeed];
  /** Changes the client's sending channel right after the connect packet; below 65536. */
  rekey: number;
}

/**
 * What client and game server must have in common. These are the values of the local server; whoever connects to
 * another one puts that server's values here before the first connection.
 */
export const protocolKeys: ProtocolKeys = {
  // Odd addend, even multiplier m and a coefficient of m + 1 mod 4: every byte value occurs once in a table.
  seeds: [[18, 107, 181, 58], [36, 77, 31, 199]],
  rekey: 25913,
};
