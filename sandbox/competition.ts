import type { Counted } from './server/activities';

/** What a day of the competition compares: five goals, from the first growth to what the first place asks for. */
interface Subject {
  goals: readonly [number, number, number, number, number];
  /** What is counted from the day's beginning; all else is what a player has by then. */
  counts?: Counted;
}

/** By the day. */
export const subjects: readonly Subject[] = [
  { goals: [20, 40, 60, 90, 120] },
  // Nobody has what the first three places ask for when the server is young.
  { goals: [5_000, 30_000, 200_000, 6_000_000, 8_000_000] },
  { goals: [1, 2, 4, 7, 10] },
  { goals: [20, 100, 300, 800, 1_500], counts: 'killed' },
  { goals: [1, 3, 8, 15, 30], counts: 'bosses' },
  { goals: [500, 5_000, 50_000, 200_000, 500_000], counts: 'cultivated' },
  { goals: [1, 5, 10, 15, 20] },
  { goals: [2, 4, 8, 12, 20] },
  { goals: [50, 200, 500, 2_000, 5_000], counts: 'spent' },
  { goals: [2, 4, 8, 12, 20] },
  { goals: [1, 3, 8, 15, 30], counts: 'forged' },
  { goals: [20, 50, 80, 120, 160] },
  { goals: [100_000, 300_000, 500_000, 1_000_000, 8_000_000] },
];

/** What the best of those whom nobody plays come to in a day of a festival. Recharges are hundredths of a K Xu. */
export const bestADay: Readonly<Partial<Record<Counted, number>>> = { killed: 300, bosses: 8, spent: 500, recharged: 1_000, drawn: 10 };

/** For so much gear that is made in a stage of a few days there is a gift, and places of those who spend ask for so much. */
export const gearGoals = [1, 3, 6] as const;
export const spendingGoals = [2_000, 500, 100] as const;
