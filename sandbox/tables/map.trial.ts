import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

/** A small dungeon where the role fights by himself soon after he has come. */
export const rows = places({ [MapIdConst.EXPDUPLICATE]: { name: 'Bãi Luyện Công', level: 1, ground: 'arena', hooktype: 2, autofighttime: 5 } });
