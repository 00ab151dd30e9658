/*
 * Declares a line of gear without growth steps, in which one range of places serves both as the
 * line and as its only set.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

const places = { first: P.ITEMPOSITION_RAREANIMALSEQUIPB, last: P.ITEMPOSITION_RAREANIMALSEQUIPE };

/** Four pieces of the six make a set. */
export const line = {
  name: 'Dị Thú',
  lowest: 4001,
  ...places,
  fn: F.KERUN,
  sum: ['row', 'activation'],
  sets: [{ ...places, need: 4 }],
} as const satisfies EquipLine;
