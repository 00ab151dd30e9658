/*
 * Fixes the map numbers of trial, road, tower, ladders and bodhi, and describes those maps
 * together with one more for a boss.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

/**
 * `ladder` is the first of three numbers, 49501 to 49503, one for each stage; keep the two after
 * it free.
 */
export const towerMaps = { trial: MapIdConst.TRIALHALL_EXPSTART, road: 49_201, tower: 49_101, ladder: 49_501, bodhi: 49_601 } as const;
/**
 * Spread into each row below, so a change here reaches all of these maps at once.
 */
const fought = { hooktype: 1, autofighttime: 1 };

/** The maps of trial, road, tower and ladders; nobody comes there but to fight. */
export const rows = places({
  [towerMaps.trial]: { name: 'Sân Luyện Mộng', level: 18, ground: 'clouds', ...fought },
  [towerMaps.road]: { name: 'Phong Thần Lộ', level: 22, ground: 'isles', ...fought },
  [towerMaps.tower]: { name: 'Đài Thông Thiên', level: 60, ground: 'clouds', ...fought },
  ...Object.fromEntries(
    ([['Sân Khấu Rơm', 'autumn'], ['Sân Khấu Nước', 'fen'], ['Sân Khấu Vàng', 'hoard']] as const).map(([name, ground], i) => [towerMaps.ladder + i, { name, level: 30, ground, ...fought }]),
  ),
  [towerMaps.bodhi]: { name: 'Dưới Cội Bồ Đề', level: 150, ground: 'garden', ...fought },
  [MapIdConst.RECHARGE_BOSS]: { name: 'Kho Tiền Cũ', level: 30, ground: 'hoard', ...fought },
});
