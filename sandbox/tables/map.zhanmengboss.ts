/*
 * Makes one row for a level 40 map without gates on 'pass'.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

export const rows = places({ [MapIdConst.ZHANMENGBOSS_MAP]: { name: 'Ải Chiến Minh', level: 40, ground: 'pass' } });
