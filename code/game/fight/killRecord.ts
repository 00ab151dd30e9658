/** Monster types of the boss families that are counted. */
const bosses: readonly (readonly [first: number, last: number])[] = [
  [30001, 30230], [30460, 30574], [32001, 32080], [34001, 34150], [34501, 34644], [44001, 51248], [39000, 39291], [43009, 43951],
];
const BOSS_KILLED = 8;
const GUARDIAN_KILLED = 23;
const GUARDIAN = 104;

/** The numbers under which the kill of a monster is recorded: none for most, two for a guardian that is one of the bosses. */
export function killRecords({ id, sort }: { id: number; sort: number }): number[] {
  const isBoss = bosses.some(([first, last]) => id >= first && id <= last);
  return [...(isBoss ? [BOSS_KILLED] : []), ...(sort === GUARDIAN ? [GUARDIAN_KILLED] : [])];
}
