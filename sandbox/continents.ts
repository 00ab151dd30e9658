import { numbers } from '#game/data/numbers';
import type { figureOf } from './bossFamilies';

type Figure = Parameters<typeof figureOf>[0];
type Named = readonly [name: string, figure: Figure];

const { monster: first, other } = numbers.continents;

interface Land {
  place: string;
  map: number;
  level: number;
  /** Conditions that open it: a level, and a fight power. */
  gates: readonly [level: number, power: number];
  bosses: readonly { id: number; name: string; figure: Figure; level: number }[];
}

/** Lands of one kind, each `step` levels above the one before. `base`: where their bosses and conditions begin. */
function landsOf(
  base: number,
  firstMap: number,
  firstLevel: number,
  step: number,
  lands: readonly (readonly [place: string, ...bosses: Named[]])[],
): readonly Land[] {
  return lands.map(([place, ...bosses], i) => {
    const level = firstLevel + step * i;
    const gate = other + base + 2 * i;
    return {
      place,
      map: firstMap + i,
      level,
      gates: [gate, gate + 1],
      bosses: bosses.map(([name, figure], n) => ({ id: first + 10 * base + 10 * i + n + 1, name, figure, level: level + 10 * n })),
    };
  });
}

/** The continents of the gods. Whoever has felled the first boss of one has found the way to the next. */
export const godContinents = landsOf(0, 47_501, 180, 40, [
  ['Đại Lục Thái Nhất', ['Sói Một Mình', 'wolf'], ['Côn Ngủ Nghiêng', 'whale']],
  ['Đại Lục Lưỡng Nghi', ['Rắn Hai Ý', 'serpent'], ['Hổ Hai Giấc', 'tiger']],
  ['Đại Lục Tam Tài', ['Vượn Ba Hoa', 'ape'], ['Bằng Ba Canh', 'roc']],
  ['Đại Lục Tứ Phân', ['Trâu Bốn Mùa', 'ox'], ['Hồ Bốn Đuôi', 'fox']],
  ['Đại Lục Ngũ Hành', ['Rùa Năm Canh', 'turtle'], ['Lân Năm Màu', 'qilin']],
  ['Đại Lục Lục Hợp', ['Quỷ Sáu Tay', 'ghost'], ['Bọ Cạp Sáu Kìm', 'scorpion']],
  ['Đại Lục Thất Tinh', ['Hộ Vệ Bảy Vía', 'guardian'], ['Phượng Bảy Sao', 'phoenix']],
  ['Đại Lục Bát Quái', ['Đá Đón Tám Gió', 'giant'], ['Hải Thần Tám', 'sea']],
  ['Đại Lục Cửu Cung', ['Ma Chín Cửa', 'ghost'], ['Rồng Chín Giấc', 'dragon']],
]);

/** The layers of the tower beside them. */
export const towerLayers = landsOf(20, 49_001, 180, 60, [
  ['Tầng Mây Thấp', ['Sói Canh Mây', 'wolf'], ['Trâu Chở Mây', 'ox']],
  ['Tầng Gió Ngủ', ['Bằng Say Gió', 'roc'], ['Hổ Nghe Gió', 'tiger']],
  ['Tầng Sao Rơi', ['Bọ Cạp Giữ Sao', 'scorpion'], ['Lân Nhặt Sao', 'qilin']],
  ['Tầng Không Tên', ['Quỷ Vô Danh', 'ghost'], ['Rồng Quên Tên', 'dragon']],
]);

/** The land between mountains and sea, where three people keep a door each. */
export const mountainSea = { map: 48_000, place: 'Sơn Hải Giới', level: 200 } as const;
/** Whoever keeps a door, so many nodes from where players arrive. */
export const doorkeepers = [
  [113, 'Người Đếm Thần', 101, -7, -6, 'Mười tầng, mười vị thần mất ngủ. Ta đếm hoài mà chưa vị nào chịu ngáp.'],
  [114, 'Người Vẽ Biển', 128, 0, 8, 'Năm vùng này ta vẽ rồi đấy. Vẽ xong quay lại thì núi đã đổi chỗ.'],
  [115, 'Sứ Giả Chia Phe', 121, 9, 5, 'Phe nào? Đừng hỏi ta, ta chỉ phát cờ.'],
] as const;

const regionBoss = 75_001;
const PER_REGION = 5;

/** Regions of the mountain sea, with five bosses each; the last one is the greatest. `shape`: of the four great shapes, the one that is at home there. */
export const seaRegions = (
  [
    ['Núi Non', 2, ['Khỉ Gõ Núi', 'ape'], ['Hổ Mài Đá', 'tiger'], ['Rắn Đếm Khe', 'serpent'], ['Trâu Đội Núi', 'ox'], ['Sơn Chủ Ngáy', 'giant']],
    ['Ngoài Khơi', 3, ['Rùa Chở Đảo', 'turtle'], ['Bọ Cạp Rẽ Sóng', 'scorpion'], ['Hồ Qua Biển', 'fox'], ['Bằng Lạc Gió', 'roc'], ['Côn Nuốt Sóng', 'whale']],
    [
      'Đồng Hoang',
      1,
      ['Sói Gặm Hoang', 'wolf'],
      ['Lân Giẫm Cát', 'qilin'],
      ['Quỷ Đồng Trống', 'ghost'],
      ['Hộ Vệ Vô Chủ', 'guardian'],
      ['Phượng Ngủ Ngày', 'phoenix'],
    ],
    ['Ven Sông', 4, ['Rắn Uốn Sông', 'serpent'], ['Rùa Tìm Bến', 'turtle'], ['Hồ Soi Nước', 'fox'], ['Trâu Lội Đêm', 'ox'], ['Hải Thần Mộng', 'sea']],
    ['Ngũ Tạng', 4, ['Hổ Giữ Gan', 'tiger'], ['Vượn Giữ Tim', 'ape'], ['Lân Giữ Phổi', 'qilin'], ['Bằng Giữ Thận', 'roc'], ['Rồng Giữ Hồn', 'dragon']],
  ] satisfies readonly (readonly [name: string, shape: number, ...bosses: Named[]])[]
).map(([name, shape, ...bosses], i) => ({
  place: `Sơn Hải ${name}`, map: 48_101 + i, level: 200 + 40 * i, shape,
  bosses: bosses.map(([boss, figure], n) => ({ id: regionBoss + PER_REGION * i + n, name: boss, figure, level: 200 + 40 * i + 8 * n })),
}));

/** Where the god floors lie: the first one's map, less one. */
export const FLOOR_MAPS = 48_000;
const firstGod = first + 500;
/** Ten gods whom the whole world wakes together. `shield`: the level that it takes to break what is around him. */
export const godFloors = ([
  ['Thần Gác Bến', 'guardian'], ['Thần Sóng Bạc', 'sea'], ['Thần Đá Ngủ', 'giant', 260], ['Thần Gió Lạc', 'roc'], ['Thần Lửa Rơm', 'phoenix', 300],
  ['Thần Rắn Đôi', 'serpent'], ['Thần Trăng Non', 'fox', 360], ['Thần Sấm Gọi', 'tiger'], ['Thần Biển Sâu', 'whale', 420], ['Thần Chưa Ngủ', 'dragon', 460],
] satisfies readonly (readonly [name: string, figure: Figure, shield?: number])[]).map(([name, figure, shield = 0], i) => (
  { floor: i + 1, name, figure, shield, id: firstGod + i + 1, level: 200 + 30 * i, map: FLOOR_MAPS + i + 1, place: `Thần Tầng ${i + 1}` }));
