import { conditionKinds, type ConditionRow, conditionRows, type Standing } from '#game/data/conditions';
import type { Player } from './Player';

class NotTold extends Error {}

/** Kinds that name something first, and how much of it second. */
const ofSomething = new Set([10, 14, 15, 17, 18, 24, 25, 26, 29, 32, 33, 34, 36, 38, 39, 45]);
/** Those whose numbers are not told as they count: grades of ten stars, levels of ten steps. */
const scaled: Readonly<Record<number, ((row: ConditionRow) => number) | undefined>> = {
  3: ({ param2 = 0 }) => Math.floor(param2 / 10),
  12: ({ param1 = 0 }) => Math.floor(param1 / 10),
  13: ({ param2 = 0 }) => Math.floor(param2 / 10),
  16: ({ param2 = 0 }) => 10 * param2,
  43: ({ param3 = 0 }) => param3,
};
/** What a condition of the usual kinds asks for, in the server's own words; nothing of others, which have rules of their features. */
export function askedIn(row: ConditionRow): number | undefined {
  if (row.type === 11 || row.type > 49) return undefined;
  return scaled[row.type]?.(row) ?? (ofSomething.has(row.type) ? row.param2 : row.param1) ?? 0;
}

/** Whether a condition is complete; 0 is none. How far he is the client's rules tell by what features say of him, and what none says is left to the client. */
export function isMet(player: Player, id: number): boolean {
  if (!id) return true;
  const row = conditionRows.row(id);
  const kind = conditionKinds[row?.type ?? 0];
  if (!row || !kind) return row !== undefined;
  const who = standingOf(player);
  try {
    return kind.progress(who, row, false) >= (askedIn(row) ?? kind.target(row, who, false));
  } catch (error) {
    if (error instanceof NotTold) return true;
    throw error;
  }
}

/** What the client's common logic is for its role: any player, as features tell of him. */
const standingOf = (player: Player): Standing => new Proxy({} as Standing, {
  get(_none, name) {
    const tells = player.world.features.find(({ publishes }) => publishes && name in publishes)?.publishes?.[name as keyof Standing];
    if (!tells) throw new NotTold();
    return tells(player);
  },
});
