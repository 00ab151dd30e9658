/** What a new role has, by attribute key. Money is plenty: this host is for trying things. */
export const freshRole: Record<number, number> = {
  1: 1000, // life
  6: 1, // level
  7: 1_000_000, // silver
  8: 100_000, // bound silver
  9: 100_000, // KNB
  10: 100_000, // bound KNB
  40: 100, // stamina
  41: 10_000, // tongbao
};
