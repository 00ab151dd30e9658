import type { upLevels } from '#game/items/itemTables';
import { growingPieces, growingType, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** What pieces of gear become, and what it costs. */
export const rows: Rows<RowFor<typeof upLevels>> = Object.fromEntries(
  growingPieces.filter(({ next }) => next !== undefined).map(({ line: { eats }, name, position, rank, type, next }) => [type, {
    id: type, targetequip: next, ...(eats ? { item1: growingType(position, name, eats), num1: 1 + rank - eats } : { item1: materialOf(name, 0), num1: 5 * rank }),
  }]),
);
