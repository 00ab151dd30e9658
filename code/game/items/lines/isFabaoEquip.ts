/*
 * Describes the Pháp Bảo line, whose one range of places serves both as its extent and as its only
 * set.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

const places = { first: P.ITEMPOSITION_FABAOEQUIP_START, last: P.ITEMPOSITION_FABAOEQUIP_END };

export const line = { name: 'Pháp Bảo', lowest: 5001, ...places, fn: F.FABAO_VALDOR, sum: ['row', 'activation'], sets: [places] } as const satisfies EquipLine;
