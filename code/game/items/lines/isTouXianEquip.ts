/*
 * Describes one line of equipment as constant data, with the same range of places used for the
 * line and its only set.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

const places = { first: P.ITEMPOSITION_TOUXIANEQUIP_START, last: P.ITEMPOSITION_TOUXIANEQUIP_END };

export const line = { name: 'Phẩm Hàm', lowest: 5000, ...places, fn: F.TOUXIAN, risesByPlace: true, sum: ['row'], sets: [places] } as const satisfies EquipLine;
