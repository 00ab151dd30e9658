/*
 * Describes one line of equipment as constant data: a single range of places serves both as the
 * whole line and as its one set, behind a rebirth gate.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { fromRebirth } from '../gates';
import { ItemConst } from '../ItemConst';
import { ItemPosition as P } from '../ItemPosition';

const places = { first: P.ITEMPOSITION_REINCARNATIONEQUIP_START, last: P.ITEMPOSITION_REINCARNATIONEQUIP_END };

export const line = {
  name: 'Chuyển Sinh',
  lowest: 2000,
  ...places,
  fn: F.REINCARNATION,
  sum: ['row'],
  sets: [places],
  gate: fromRebirth(ItemConst.USEREINCARNATION / 10),
} as const satisfies EquipLine;
