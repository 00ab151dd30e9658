import { maybeNum, num, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What points bring. Rows are keyed by the points that they need, with their order in `index`, or by their order, with `points`. */
const columns = { id: num, index: maybeNum, points: maybeNum, awards: text };
type PrizeTable = ReturnType<typeof table<typeof columns>>;
const tables = new Map<string, PrizeTable>();

export interface PointPrize {
  points: number;
  rewards: readonly Reward[];
  isReached: boolean;
  /** All have been taken: this was the last one. */
  isTaken: boolean;
}

const rowsOf = (name: string) => {
  if (!tables.has(name)) tables.set(name, table(name, columns));
  return tables.get(name)!.rows().map(({ id, index = id, points: needed = id, awards }) => ({ index, needed, awards })).sort((a, b) => a.index - b.index);
};

/** All that points can bring, by what they have to reach. */
export const pointPrizes = (name: string): readonly { points: number; rewards: readonly Reward[] }[] =>
  rowsOf(name).map(({ needed, awards }) => ({ points: needed, rewards: rewardsOf(awards) }));

/** The prize after so many that were taken, or the last one; nothing when the table has none. */
export function prizeAfter(name: string, taken: number, points: number): PointPrize | undefined {
  const rows = rowsOf(name);
  const row = rows.find(({ index }) => index > taken);
  const shown = row ?? rows.at(-1);
  return shown && { points: shown.needed, rewards: rewardsOf(shown.awards), isReached: points >= shown.needed, isTaken: !row };
}
