import { conditionKinds, conditionRows, type Standing } from '#game/data/conditions';
import type { Player } from './Player';

class NotTold extends Error {}

/** Whether a condition is complete, by the rules that the client has; 0 is none. What no feature tells of a player is left to the client. */
export function isMet(player: Player, id: number): boolean {
  if (!id) return true;
  const row = conditionRows.row(id);
  const kind = conditionKinds[row?.type ?? 0];
  if (!row || !kind) return row !== undefined;
  const who = standingOf(player);
  try {
    return kind.progress(who, row, false) >= kind.target(row, who, false);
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
