/*
 * Describes a line split into two sets, the first six places and all the rest. Its upgrade gate
 * looks at where the owner stands and not at the piece; an owner without a map counts as being on
 * map 0.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { isKind } from '#game/map/mapKindTable';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

const first = P.ITEMPOSITION_SHENQIEQUIP_BEGIN;

/** The white tiger's gear and the blue dragon's. */
export const line = {
  name: 'Hổ Long', lowest: 1000, first, last: P.ITEMPOSITION_SHENQIEQUIP_END, fn: F.SHENQIEQUIP, sum: ['row', 'special'], better: 'type',
  sets: [{ first, last: first + 5 }, { first: first + 6, last: P.ITEMPOSITION_SHENQIEQUIP_END }],
  up: { isInPack: true, gate: (_piece, { owner: { map = 0 } }) => (isKind('isGodIslandWildMap', map) ? 'Không thể nâng trang bị ở Lục Địa Thần' : undefined) },
} as const satisfies EquipLine;
