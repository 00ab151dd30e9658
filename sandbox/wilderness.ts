import { numbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { figureOf } from './bossFamilies';

type Figure = Parameters<typeof figureOf>[0];

const { monster: first, other } = numbers.wilderness;
const firstMap = MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB;

/** Lands of the wilderness: seven bosses and their guards on each. `body`: the Bá Thể that opens it; each boss asks for a little more. */
export const wildLands = ([
  {
    place: 'Hẻm Núi Hoang Cổ', level: 120, body: 0, step: 60, guard: 'Hộ Vệ Hẻm Núi', bosses: [
      ['Sói Gặm Trăng', 'wolf'], ['Trâu Húc Gió', 'ox'], ['Vượn Đếm Vách', 'ape'], ['Hồ Giấu Bóng', 'fox'], ['Rắn Lột Đá', 'serpent'], ['Hổ Canh Khe', 'tiger'], ['Khổng Lồ Đá', 'giant'],
    ],
  },
  {
    place: 'Dãy Núi Long Tức', level: 160, body: 600, step: 200, guard: 'Hộ Vệ Sườn Núi', bosses: [
      ['Rùa Đội Sương', 'turtle'], ['Bằng Ngủ Đông', 'roc'], ['Lân Thở Khói', 'qilin'], ['Bọ Cạp Than', 'scorpion'], ['Quỷ Vách Gió', 'ghost'], ['Phượng Tro', 'phoenix'], ['Rồng Ngáy', 'dragon'],
    ],
  },
  {
    place: 'Đỉnh Long Tức', level: 200, body: 2400, step: 400, guard: 'Hộ Vệ Đỉnh Núi', bosses: [
      ['Thủ Vệ Rêu', 'guardian'], ['Côn Nuốt Mây', 'whale'], ['Hải Thần Lạc', 'sea'], ['Mãng Xà Bạc', 'serpent'], ['Hổ Gầm Sấm', 'tiger'], ['Khổng Lồ Tuyết', 'giant'], ['Long Tức Vương', 'dragon'],
    ],
  },
] satisfies { place: string; level: number; body: number; step: number; guard: string; bosses: [string, Figure][] }[]).map(({ bosses, guard, ...land }, i) => ({
  ...land, map: firstMap + i, gate: land.body ? other + i : 0, guard: { id: first + 50 + i, name: guard, level: land.level },
  bosses: bosses.map(([name, figure], n) => ({ id: first + 10 * i + n + 1, name, figure, level: land.level + 4 * n, body: land.body + land.step * n })),
}));
