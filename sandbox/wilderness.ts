import { numbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { figureOf } from './bossFamilies';

type Figure = Parameters<typeof figureOf>[0];

const { monster: first, other } = numbers.wilderness;
const firstMap = MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB;

/** Lands of the wilderness: seven bosses and their guards on each. `body`: the Bá Thể that opens it; each boss asks for a little more. */
export const wildLands = (
  [
    {
      place: 'Hẻm Núi Hoang Cổ',
      level: 120,
      body: 0,
      step: 60,
      guard: 'Hộ Vệ Hẻm Núi',
      bosses: [
        ['Sói Gặm Trăng', 'wolf'],
        ['Trâu Húc Gió', 'ox'],
        ['Vượn Đếm Vách', 'ape'],
        ['Hồ Giấu Bóng', 'fox'],
        ['Rắn Lột Đá', 'serpent'],
        ['Hổ Canh Khe', 'tiger'],
        ['Khổng Lồ Đá', 'giant'],
      ],
    },
    {
      place: 'Dãy Núi Long Tức',
      level: 160,
      body: 600,
      step: 200,
      guard: 'Hộ Vệ Sườn Núi',
      bosses: [
        ['Rùa Đội Sương', 'turtle'],
        ['Bằng Ngủ Đông', 'roc'],
        ['Lân Thở Khói', 'qilin'],
        ['Bọ Cạp Than', 'scorpion'],
        ['Quỷ Vách Gió', 'ghost'],
        ['Phượng Tro', 'phoenix'],
        ['Rồng Ngáy', 'dragon'],
      ],
    },
    {
      place: 'Đỉnh Long Tức',
      level: 200,
      body: 2400,
      step: 400,
      guard: 'Hộ Vệ Đỉnh Núi',
      bosses: [
        ['Thủ Vệ Rêu', 'guardian'],
        ['Côn Nuốt Mây', 'whale'],
        ['Hải Thần Lạc', 'sea'],
        ['Mãng Xà Bạc', 'serpent'],
        ['Hổ Gầm Sấm', 'tiger'],
        ['Khổng Lồ Tuyết', 'giant'],
        ['Long Tức Vương', 'dragon'],
      ],
    },
  ] satisfies { place: string; level: number; body: number; step: number; guard: string; bosses: [string, Figure][] }[]
).map(({ bosses, guard, ...land }, i) => ({
  ...land, map: firstMap + i, gate: land.body ? other + i : 0, guard: { id: first + 50 + i, name: guard, level: land.level },
  bosses: bosses.map(([name, figure], n) => ({ id: first + 10 * i + n + 1, name, figure, level: land.level + 4 * n, body: land.body + land.step * n })),
}));

/** The sort of the lords' monsters. */
export const LORD_SORT = 137;
/** Lords whom guilds hunt, each on a map of his own. */
export const legendaryLords = (
  [
    { place: 'Điện Đá Lạnh', level: 200, name: 'Lãnh Chúa Băng', figure: 'giant' },
    { place: 'Điện Than Hồng', level: 260, name: 'Lãnh Chúa Hỏa', figure: 'phoenix' },
  ] satisfies { place: string; level: number; name: string; figure: Figure }[]
).map((lord, i) => ({ ...lord, id: i + 1, map: 47_301 + i, monster: first + 100 + i }));

/** Temples of the primordial spirits by the server's day that opens them; each has two bosses. */
export const spiritTemples = ([
  { place: 'Điện Xuất Khiếu', type: 1, day: 1, bosses: [['Phách Lang Thang', 'ghost'], ['Hồn Giữ Cửa', 'guardian']] },
  { place: 'Điện Nhập Mộng', type: 1, day: 1, bosses: [['Hồ Dệt Mộng', 'fox'], ['Hổ Nuốt Mộng', 'tiger']] },
  { place: 'Điện Ly Thể', type: 1, day: 3, bosses: [['Bóng Quên Chủ', 'ghost'], ['Lân Tìm Chủ', 'qilin']] },
  { place: 'Điện Quy Nguyên', type: 1, day: 5, bosses: [['Rắn Cắn Đuôi', 'serpent'], ['Thần Nhớ Nhà', 'giant']] },
  { place: 'Điện Đoạt Xá', type: 2, day: 20, bosses: [['Quỷ Thuê Nhà', 'ghost'], ['Vượn Đòi Nhà', 'ape']] },
  { place: 'Điện Hóa Thân', type: 2, day: 22, bosses: [['Phượng Thay Lông', 'phoenix'], ['Côn Hóa Bằng', 'whale']] },
] satisfies { place: string; type: number; day: number; bosses: [string, Figure][] }[]).map(({ bosses, ...temple }, i) => ({
  ...temple,
  id: i + 1,
  map: 49_701 + i,
  level: 130 + 20 * i,
  bosses: bosses.map(([name, figure], n) => ({ id: first + 200 + 10 * i + n, name, figure, level: 130 + 20 * i + 8 * n })),
}));

/** The temples' dragons, each on a map of his own. The last ones of a type ask for a grown spirit. */
export const spiritDragons = [
  ['Rồng Mở Mắt', 'Rồng Vươn Vai', 'Rồng Rửa Mặt', 'Rồng Pha Trà', 'Rồng Đọc Thư', 'Rồng Ra Cửa'],
  ['Rồng Đi Chợ', 'Rồng Trả Giá', 'Rồng Quên Tiền', 'Rồng Về Nhà'],
].flatMap((names, t) =>
  names.map((name, i) => ({
    id: first + 301 + 10 * t + i,
    name,
    type: t + 1,
    map: MapIdConst.FS_DRAGON_START + 100 * t + i,
    level: 140 + 60 * t + 10 * i,
    needs: 1 + i,
    gate: i > 3 ? other + 10 + 10 * t + i : 0,
    degree: i - 3,
  })),
);

/** Beasts that visit their temple by turns. */
export const templeBeasts = ([['Bạch Hổ Thánh', 'tiger'], ['Chu Tước Thánh', 'phoenix'], ['Huyền Vũ Thánh', 'turtle']] satisfies [string, Figure][])
  .map(([name, figure], i) => ({ id: first + 401 + i, name, figure, place: 'Thánh Thú Điện', map: MapIdConst.SHENGSHOUDIANBOSS + i, level: 200 }));
