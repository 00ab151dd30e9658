/*
 * Makes one row for a level 40 map without gates on 'volcano'.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

export const rows = places({ [MapIdConst.WODLRBOSS_MAP]: { name: 'Ma Vực', level: 40, ground: 'volcano' } });
