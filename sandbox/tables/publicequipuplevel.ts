import type { upLevels } from '#game/items/itemTables';
import { growingPieces, materialOf, RANKS } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** What pieces of gear become, and what it costs. */
export const rows: Rows<RowFor<typeof upLevels>> = Object.fromEntries(
  growingPieces.filter(({ line, rank }) => rank < RANKS && !line.isMade).map(({ name, rank, type }) => [type, { id: type, targetequip: type + 1, item1: materialOf(name, 0), num1: 5 * rank }]),
);
