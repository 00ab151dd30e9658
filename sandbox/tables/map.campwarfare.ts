/*
 * Describes a single map of level 100 on guild ground.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

export const rows = places({ [MapIdConst.CAMPWARFARE_MAP]: { name: 'Chiến Trường Hai Phe', level: 100, ground: 'guild' } });
