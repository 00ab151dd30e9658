import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeNum, num, table } from '#game/data/table';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

/** Stars of the places, by 100 x place + star. */
export const bodyStars = table('deputybodyupstar', { id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, maxstar: maybeNum });

/** The four golden bodies. */
export const line = {
  name: 'Kim Thân', first: P.ITEMPOSITION_DEPUTYBODYEQUIPB, last: P.ITEMPOSITION_VITALEQUIPE, main: 'adadadlllladadla', fn: F.JINSHENEQUIP, sum: ['row', 'activation'],
  steps: { bodyStar: { level: 'param1', rows: bodyStars, key: (position, star) => 100 * position + star, gives: 'all', isBare: true, top: 'Max Sao' } },
} as const satisfies EquipLine;
