/*
 * Gives the map the flag by which the module's event knows it.
 */
import { eventMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isAbattoirMap: eventMaps([M.ABATTOIR_MAP], { isWarMap: true, pk: 5 }) };
