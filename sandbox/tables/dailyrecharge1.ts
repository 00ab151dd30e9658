/*
 * Builds six brackets of four tiers each, pairing overlord gear with its material.
 */
import { growingPieces, materialOf } from '../gearLines';

const overlord = growingPieces.filter(({ name }) => name === 'isOverlordEquip');
const BRACKETS = 6;
const TIERS = 4;

/** What the overlord's daily amounts bring, better the older the server is. */
export const rows = Object.fromEntries(Array.from({ length: BRACKETS }, (_, i) => {
  const id = i + 1;
  // The bracket number doubles as gear rank, so each rank from 1 to 6 needs at least four pieces.
  const piece = (place: number): number => overlord.filter(({ rank }) => rank === id)[place].type;
  // Bracket 3's second tier gives one piece and 60 of the material.
  return [id, { id, ...Object.fromEntries(Array.from({ length: TIERS }, (_none, tier) => [`items${tier + 1}`, `${piece(tier)}*${tier > 1 ? 2 : 1},${materialOf('isOverlordEquip', 0)}*${10 * id * (tier + 1)}`])) }];
}));
