import type { rareLayers } from '#modules/artifactboss/rareLayers';
import { levelGate, powerGate, rareLand } from '../bossFamilies';
import type { RowFor, Rows } from './Tables';

/** What opens each layer of the rare bosses; the great one of each guards its entrance. */
export const rows: Rows<RowFor<typeof rareLayers>> = Object.fromEntries(rareLand.map(({ bosses, level }, i) => [
  i + 1, { id: i + 1, monstertype: bosses.at(-1)!.id, condition1: levelGate(level), condition2: i ? powerGate(i) : 0 },
]));
