import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Thần Khí', lowest: 5003, first: P.ITEMPOSITION_GODWEAPONEQUIP_START, last: P.ITEMPOSITION_GODWEAPONEQUIP_END, fn: F.GODWEAPONEQUIP, sum: ['divineWeaponMain'],
  parts: {
    isGodWeaponComEquip: [P.ITEMPOSITION_GODWEAPONEQUIP_START, P.ITEMPOSITION_GODWEAPONSPEEQUIP_START - 1],
    isGodWeaponSpeEquip: [P.ITEMPOSITION_GODWEAPONSPEEQUIP_START, P.ITEMPOSITION_GODWEAPONEQUIP_END],
  },
} as const satisfies EquipLine;
