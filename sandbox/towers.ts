import { stepId } from '#game/dungeon/dungeonTables';
import { numbers } from '#game/data/numbers';

/** A floor's master: name, level and figure. */
export type Master = readonly [name: string, level: number, rid: number];

const masters = (names: readonly (readonly [name: string, rid: number])[], first: number, step: number): Master[] =>
  names.map(([name, rid], i) => [name, first + step * i, rid]);
/** Behind the first floors, which follow each other closely, are those for who has long been on his way: up to the highest levels. */
const HIGHEST = 300;
function further(below: readonly Master[], names: readonly (readonly [name: string, rid: number])[]): readonly Master[] {
  const [, last] = below.at(-1)!;
  return [...below, ...names.map(([name, rid], i): Master => [name, Math.round(last + ((HIGHEST - last) * (i + 1)) / names.length), rid])];
}

/** Who keeps the player awake in the trial for experience. */
export const trialMasters = further(masters([
  ['Cáo Giũ Chiếu', 20_001], ['Sói Thổi Đèn', 20_002], ['Trâu Uống Trăng', 20_003], ['Rùa Canh Bếp', 20_004], ['Hổ Ngậm Chuông', 20_202],
  ['Quỷ Hái Ngáp', 20_006], ['Hồ Ru Hời', 20_007], ['Bóng Đáy Giếng', 20_008], ['Lân Ôm Gối', 20_009], ['Rùa Khép Cửa', 20_204],
  ['Sói Thở Đều', 20_207], ['Hồ Nói Mớ', 20_206], ['Trâu Trở Mình', 20_208], ['Lân Chăn Bông', 20_205], ['Rồng Ghét Gà', 20_201],
], 18, 6), [
  ['Rắn Cuộn Chiếu', 20_210], ['Bằng Vỗ Mùng', 20_209], ['Quỷ Hát Ru', 20_214], ['Vượn Đánh Trống', 20_212], ['Phượng Đốt Đèn', 20_203],
  ['Bọ Cạp Cù Lét', 20_217], ['Hồ Gõ Cửa', 20_206], ['Sói Gọi Đò', 20_207], ['Hộ Vệ Đổi Ca', 20_215], ['Côn Uống Hồ', 20_211],
  ['Trâu Nhai Đêm', 20_208], ['Lân Đếm Sao', 20_205], ['Núi Trằn Trọc', 20_213], ['Biển Thở Dài', 20_216], ['Rồng Chờ Sáng', 20_201],
]);
/** Their numbers are those of the floors. */
export const trialMaster = (floor: number): number => 42_000 + floor;

/** Small gods along the road: each has his own worry, and none has slept. */
export const roadMasters = further(masters(
  [
    ['Thần Giày Rách', 20_001],
    ['Thần Chổi Cùn', 20_002],
    ['Thần Gác Cổng', 20_215],
    ['Thần Nồi Thủng', 20_003],
    ['Thần Ngõ Hẹp', 20_004],
    ['Thần Đèn Dầu', 20_206],
    ['Thần Áo Vá', 20_005],
    ['Thần Mái Dột', 20_006],
    ['Thần Giếng Cạn', 20_204],
    ['Thần Cầu Tre', 20_001],
    ['Thần Gió Lùa', 20_008],
    ['Thần Ruộng Bậc', 20_208],
    ['Thần Khói Bếp', 20_007],
    ['Thần Sương Mai', 20_008],
    ['Thần Đường Mòn', 20_207],
    ['Thần Bóng Râm', 20_006],
    ['Thần Mưa Rào', 20_003],
    ['Thần Đò Ngang', 20_204],
    ['Thần Lá Rụng', 20_007],
    ['Thần Đá Lăn', 20_005],
    ['Thần Núi Nhỏ', 20_213],
    ['Thần Sấm Con', 20_009],
    ['Thần Mây Trôi', 20_008],
    ['Thần Sông Dài', 20_210],
    ['Thần Trăng Khuyết', 20_007],
    ['Thần Sao Lạc', 20_009],
    ['Thần Lửa Rừng', 20_202],
    ['Thần Biển Lặng', 20_216],
    ['Thần Núi Lớn', 20_213],
    ['Thần Giấc Ngủ', 20_214],
  ],
  22,
  4,
), [
  ['Thần Cột Mốc', 20_215], ['Thần Quán Trọ', 20_206], ['Thần Bến Vắng', 20_204], ['Thần Đèo Mây', 20_209], ['Thần Cỏ May', 20_207],
  ['Thần Trống Canh', 20_208], ['Thần Lò Gạch', 20_203], ['Thần Rễ Đa', 20_210], ['Thần Đá Vọng', 20_213], ['Thần Sương Muối', 20_214],
  ['Thần Gió Chướng', 20_209], ['Thần Thác Đổ', 20_216], ['Thần Chân Trời', 20_205], ['Thần Cuối Đường', 20_202], ['Thần Đường Về', 20_201],
]);

/** They guard the stairs of the tower that one climbs in company. */
export const towerMasters = further(masters([
  ['Quỷ Quét Thang', 20_006], ['Sói Bậc Hai', 20_207], ['Rùa Chắn Lối', 20_204], ['Hồ Tầng Bốn', 20_206], ['Hổ Tựa Lan Can', 20_202],
  ['Trâu Kéo Mây', 20_208], ['Hồn Trễ Hẹn', 20_214], ['Lân Giữ Gió', 20_205], ['Hộ Pháp Ngủ Gật', 20_215], ['Rồng Chống Nóc', 20_201],
], 60, 10), [
  ['Rắn Quấn Cột', 20_210], ['Vượn Trèo Mái', 20_212], ['Phượng Đậu Nóc', 20_203], ['Bọ Cạp Khe Ngói', 20_217], ['Bằng Đội Tháp', 20_209],
  ['Núi Kê Chân', 20_213], ['Quỷ Tầng Không', 20_214], ['Côn Bơi Mây', 20_211], ['Thần Sóng Trời', 20_216], ['Rồng Đỉnh Tháp', 20_201],
]);

/** Puppets that somebody has forgotten to put away: the three ladders have the same ones, each time better strung. */
export const ladderMasters = further(masters([
  ['Rối Rơm', 20_001], ['Rối Giấy', 20_002], ['Rối Tre', 20_003], ['Rối Gỗ', 20_004], ['Rối Sứ', 20_007],
  ['Rối Nước', 20_210], ['Rối Bóng', 20_214], ['Rối Đồng', 20_215], ['Rối Ngọc', 20_205], ['Rối Vàng', 20_201],
], 30, 8), [
  ['Rối Đá', 20_213], ['Rối Lửa', 20_203], ['Rối Gió', 20_209], ['Rối Sóng', 20_216], ['Rối Sấm', 20_202],
  ['Rối Mây', 20_206], ['Rối Trăng', 20_207], ['Rối Sao', 20_217], ['Rối Mộng', 20_212], ['Rối Không Dây', 20_211],
]);

/** They sit on what was recharged. */
export const richMasters: readonly Master[] = [['Rùa Ngậm Tiền', 40, 20_204], ['Trâu Ống Heo', 60, 20_208], ['Rồng Giữ Kho', 80, 20_201]];
export const richMaster = (place: number): number => 62_501 + place;

/** Stands under the bodhi tree and does not fall: one counts how hard he was hit. */
export const bodhiMaster: Master = ['Bóng Cây Bồ Đề', 150, 20_214];

const first = numbers.towers.monster;
export const roadMaster = (floor: number): number => first + floor;
export const towerMaster = (floor: number): number => first + 100 + floor;
export const ladderMaster = (ladder: number, stage: number): number => first + 200 + 100 * ladder + stage;
export const bodhiBoss = first + 900;

/** The conditions of the road's floors, and of the ladders' stages. */
export const roadCondition = (floor: number): number => numbers.towers.other + floor;
/** How high one should be for a master: of who comes earlier nearly all lose, however strong they are, and nothing calls them there. */
export const levelFor = (level: number): number => 3400 + level;
export const ladderCondition = (ladder: number, stage: number): number => 3100 + 100 * ladder + stage;

/** What the first win of a stage brings stands under its own id. */
export const prizeSet = (type: number, stage: number): number => stepId(type, stage);
