/*
 * Describes one line of equipment as constant data, worn in one range of places and given a store
 * of its own with room for 120, with its own notice for when that is full.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Thần Khởi',
  lowest: 4001,
  first: P.ITEMPOSITION_GODREVELATIONEOUIPB,
  last: P.ITEMPOSITION_GODREVELATIONEOUIPE,
  fn: F.SHENQIEQUIPFORESHOW,
  sum: ['row', 'enchant', 'special'],
  better: 'base',
  isKnownFromStart: true,
  store: { position: P.ITEMPOSITION_SHENQIPACK, size: 120, full: StringTable.SYS_NOTICE_SHENQIPACKAGE_NOT_ENOUGH, told: 'shenqicangku' },
} as const satisfies EquipLine;
