import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Rows } from './Tables';

/** Functions that rest at night. */
export const rows: Rows<{ id: number; type: number }> = { [GameFunNumber.LEGENDARYLORD]: { id: GameFunNumber.LEGENDARYLORD, type: 0 } };
