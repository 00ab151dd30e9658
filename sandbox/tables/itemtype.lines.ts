import { listedLines } from '../gearLines';
import { lineType, piece, rowsOf } from '../pieces';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

/** Gear of the lines that do not rise from rank to rank. */
export const rows: Rows<ItemRow> = Object.fromEntries(listedLines.flatMap(({ sets = {}, pieces = [] }) => [
  ...rowsOf(sets), ...pieces.map(({ first, color, rank = 1, name, word, about, more }) => piece(lineType(first, color, rank), name, word, first, color, rank, about, more)),
]).map((row) => [row.id, row]));
