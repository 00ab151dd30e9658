import { DAY_MS } from '#game/utils/TimeUtils';

/** The demon lord's divination is held in the last days of every round. */
const [ROUND_DAYS, OPEN_DAYS] = [24, 3];

/** The divination that is held now, or the next one. `firstMs`: the beginning of the first round. */
export function divinationAt(nowMs: number, firstMs: number): { startTime: number; endTime: number } {
  const day = Math.floor((nowMs - firstMs) / DAY_MS) + 1;
  const endTime = firstMs + Math.ceil(day / ROUND_DAYS) * ROUND_DAYS * DAY_MS;
  return { startTime: endTime - OPEN_DAYS * DAY_MS, endTime };
}
