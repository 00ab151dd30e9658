/*
 * Describes a single map of level 20 on hoard ground.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

export const rows = places({ [MapIdConst.OPENBAO_MAP]: { name: 'Kho Báu Mở Cửa', level: 20, ground: 'hoard' } });
