import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

/** The holy lands, where mounts, weapons, wings and clothes grow. */
const lands = [
  [M.RIDE_SHENGDI_START, M.RIDE_SHENGDI_END], [M.WEAPON_SHENGDI_START, M.WEAPON_SHENGDI_END],
  [M.WING_SHENGDI_START, M.WING_SHENGDI_END], [M.FASHION_SHENGDI_START, M.FASHION_SHENGDI_END],
] as const;

export const maps = { isUpLevBossMap: bossMaps(lands, { isDuplicate: true, isHelperMap: true }) };
