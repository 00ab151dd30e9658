/*
 * Describes a single map of level 30 on arena ground.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

export const rows = places({ [MapIdConst.ABATTOIR_MAP]: { name: 'Bãi Tỉnh Mộng', level: 30, ground: 'arena' } });
