import type { upLevels } from '#game/items/itemTables';
import { growingPieces, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** What pieces of gear become, and what it costs. */
export const rows: Rows<RowFor<typeof upLevels>> = Object.fromEntries(
  growingPieces.filter(({ next }) => next !== undefined).map(({ name, rank, type, next }) => [type, { id: type, targetequip: next, item1: materialOf(name, 0), num1: 5 * rank }]),
);
