/*
 * Describes a line of gear whose whole range is one set and whose pieces rise only once their
 * owner has reached a fixed realm.
 */
import { realmName } from '#game/actors/actorTables';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

/** The realm from which its pieces rise. */
export const RISES_FROM = 145;

export const line = {
  name: 'Ma Khí',
  lowest: 1000,
  first: P.ITEMPOSITION_MOQIEQUIP_BEGIN,
  last: P.ITEMPOSITION_MOQIEQUIP_END,
  fn: F.MOQIEQUIP,
  sum: ['row', 'special'],
  better: 'type',
  sets: [{ first: P.ITEMPOSITION_MOQIEQUIP_BEGIN, last: P.ITEMPOSITION_MOQIEQUIP_END }],
  up: {
    isInPack: true,
    // A returned text refuses the rise and undefined lets it pass; realm 144 is refused, 145 is
    // enough.
    gate: (_piece, { owner }) => (owner.realm < RISES_FROM ? `Đạt Cảnh Giới ${realmName(RISES_FROM)} mới nâng được` : undefined),
  },
} as const satisfies EquipLine;
