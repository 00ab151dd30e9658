/*
 * Groups the contest's two lands as war maps under one check.
 */
import { eventMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isFactionVieMap: eventMaps([M.FACTIONVIE_ONE, M.FACTIONVIE_TWO], { isWarMap: true, pk: 3 }) };
