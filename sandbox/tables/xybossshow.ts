import type { rareLayers } from '#modules/artifactboss/rareLayers';
import { levelGate, powerGate, rareLand } from '../bossFamilies';
import type { RowFor, Rows } from './Tables';

/** What opens each layer of the rare bosses. */
export const rows: Rows<RowFor<typeof rareLayers>> = Object.fromEntries(rareLand.map(({ level }, i) => [
  i + 1, { id: i + 1, condition1: levelGate(level), condition2: i ? powerGate(i) : 0 },
]));
