import type { shining } from '#game/ui/tips/item/effects';
import { growingPieces, RANKS } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** The last rank of a line of gear shines. */
export const rows: Rows<RowFor<typeof shining>> = Object.fromEntries(
  growingPieces.filter(({ rank }) => rank === RANKS).map(({ line, type }) => [type, { effectname: line.light ?? 'u_jin_tips' }]),
);
