import type { Happening } from '#game/main/report';

/** Monster types of the boss families that are counted. */
const bosses: readonly (readonly [first: number, last: number])[] = [
  [30001, 30230], [30460, 30574], [32001, 32080], [34001, 34150], [34501, 34644], [44001, 51248], [39000, 39291], [43009, 43951],
];
const GUARDIAN = 104;

/** As what the kill of a monster is told of: as nothing for most, as both for a guardian that is one of the bosses. */
export function killRecords({ id, sort }: { id: number; sort: number }): Happening[] {
  const isBoss = bosses.some(([first, last]) => id >= first && id <= last);
  return [...(isBoss ? ['bossKill' as const] : []), ...(sort === GUARDIAN ? ['guardianKill' as const] : [])];
}
