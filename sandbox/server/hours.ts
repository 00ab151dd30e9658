import type { HallRow } from '../tables/dailyactivities';
import type { World } from './World';

const hourMs = 3_600_000;

/** When an event of the day opens and ends today, by its function. It may have several hours. */
export function hoursOf(world: World, fun: number): { fromMs: number; toMs: number }[] {
  const midnightMs = world.nowMs - world.dayTimeMs;
  const at = (time: string): number => midnightMs + time.split(':').reduce((sum, part, i) => sum + (Number(part) * hourMs) / 60 ** i, 0);
  return Object.values(world.rows<HallRow>('dailyactivities')).filter(({ functionid }) => functionid === fun).map(({ time }) => {
    const [fromMs, toMs] = time.split('-').map(at);
    return { fromMs, toMs };
  });
}
