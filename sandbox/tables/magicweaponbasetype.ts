import type { mainTreasureModels } from '#game/actors/actorTables';
import { MAIN_LEVELS } from '../treasures';
import type { RowFor, Rows } from './Tables';

const steps = Array.from({ length: MAIN_LEVELS / 10 }, (_, i) => i + 1);

/** The main treasure looks different at each step. */
export const rows: Rows<RowFor<typeof mainTreasureModels>> = Object.fromEntries(steps.map((step) => [step, { rid3d: 100 * step + 1 }]));
