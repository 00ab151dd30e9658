import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { realmAwakenings } from '../activationTables';
import type { EquipLine } from '../equipLines';
import { fromRealm } from '../gates';
import { ItemPosition as P } from '../ItemPosition';
import { ItemStringTable } from '../ItemStringTable';

export const line = {
  name: 'Cảnh Giới', lowest: 2000, first: P.ITEMPOSITION_REALMEQUIPB, last: P.ITEMPOSITION_REALMEQUIPE, fn: F.REALMEQUIP, sum: ['realmMain'], isKnownFromStart: true,
  gate: fromRealm(({ piece }) => piece.realm ?? 0, ItemStringTable.WEAR_REFUSALS.realm),
  steps: {
    realmAwakening: {
      level: 'param1', rows: realmAwakenings, key: (position, level) => (level === 1 ? position : 0), gives: 'main', share: 'addbaseper', act: Act.EquipForgeAction_RealmEquipAwaken, ask: ['place'], isInPiece: true,
      top: StringTable.GODEQUIPACTIVATIONSTR[0],
    },
  },
} as const satisfies EquipLine;
