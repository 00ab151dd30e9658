/*
 * Makes six sets for each golden body, one per rank. A body's number is the order in which its
 * `whose` first appears among the pieces, so changing that order moves set ids.
 */
import type { suits } from '#game/items/suits';
import { bodySet, SET_SKILL } from '../bodySets';
import { growingPieces } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const pieces = growingPieces.filter(({ name }) => name === 'isJinShenSpecialEquip');

/** The sets of the golden bodies: what they strengthen stands in their skill. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries([...new Set(pieces.map(({ whose }) => whose))].flatMap((whose, body) => [1, 2, 3, 4, 5, 6].map((rank) => {
  // The set's name comes from `own[0]`, so each body needs a piece at every rank.
  const own = pieces.filter((piece) => piece.whose === whose && piece.rank === rank);
  const id = bodySet(body, rank);
  return [id, { id, name: `${whose} ${own[0].rankName}`, part: own.map(({ type }) => type).join('-'), magic1_1: 1000 * SET_SKILL + rank, showskill: 1 }];
})));
