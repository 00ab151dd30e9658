import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

/** Where lightning decides who reaches the next realm. */
export const rows = places({ [MapIdConst.REALMDUJIEMAP]: { name: 'Đài Độ Kiếp', level: 1, ground: 'thunder' } });
