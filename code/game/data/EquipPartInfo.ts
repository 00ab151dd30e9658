import type { GemInfo } from './Item';

/**
 * The growth of one place to wear something. It belongs to the place, so a piece put there later takes it over; what
 * the numbers mean is the line's matter.
 */
export class EquipPartInfo {
  ucPlay = 0;
  param1 = 0;
  param2 = 0;
  param3 = 0;
  gems: Record<number, GemInfo> = {};
  /** Revelation gear: enchant progress by slot, and which slots are perfect. */
  shenqipro: Record<number, number> = {};
  shenqiproisMax: Record<number, number> = {};

  constructor(readonly part: number) {}
}
