import type { Companion } from '../summons';

/** The status's value is the number of the hero, of four. */
export const companion: Companion = {
  times: 20,
  figures: { 793: (hero) => [80100, 80101, 80102, 80103][hero - 1] },
  strikes: { 6050: { casts: [[793, 6050]], everyMs: 2000, keepsLevel: true, returns: true } },
};
