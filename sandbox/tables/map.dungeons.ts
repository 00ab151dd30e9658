import { MapIdConst } from '#game/map/MapIdConst';
import { firstLineMap, LINES } from './duplicate';
import { places } from './map';

export const rows = places(Object.fromEntries([
  ...LINES.map((name, i) => [firstLineMap + i, { name, level: 30, hooktype: 1, autofighttime: 1 }]),
  [MapIdConst.ATTACKCITY_MAPID, { name: 'Đường Về Thành', level: 20, hooktype: 1, autofighttime: 1 }],
]));
