import { stepId } from '#game/dungeon/dungeonTables';
import { numbers } from '#game/data/numbers';

/** A floor's master: name, level and figure. */
export type Master = readonly [name: string, level: number, rid: number];

const masters = (names: readonly (readonly [name: string, rid: number])[], first: number, step: number): Master[] =>
  names.map(([name, rid], i) => [name, first + step * i, rid]);

/** Who keeps the player awake in the trial for experience. */
export const trialMasters = masters([
  ['Cáo Giũ Chiếu', 20_001], ['Sói Thổi Đèn', 20_002], ['Trâu Uống Trăng', 20_003], ['Rùa Canh Bếp', 20_004], ['Hổ Ngậm Chuông', 20_202],
  ['Quỷ Hái Ngáp', 20_006], ['Hồ Ru Hời', 20_007], ['Bóng Đáy Giếng', 20_008], ['Lân Ôm Gối', 20_009], ['Rùa Khép Cửa', 20_204],
  ['Sói Thở Đều', 20_207], ['Hồ Nói Mớ', 20_206], ['Trâu Trở Mình', 20_208], ['Lân Chăn Bông', 20_205], ['Rồng Ghét Gà', 20_201],
], 18, 6);
/** Their numbers are those of the floors. */
export const trialMaster = (floor: number): number => 42_000 + floor;

/** Small gods along the road: each has his own worry, and none has slept. */
export const roadMasters = masters(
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
);

/** They guard the stairs of the tower that one climbs in company. */
export const towerMasters = masters([
  ['Quỷ Quét Thang', 20_006], ['Sói Bậc Hai', 20_207], ['Rùa Chắn Lối', 20_204], ['Hồ Tầng Bốn', 20_206], ['Hổ Tựa Lan Can', 20_202],
  ['Trâu Kéo Mây', 20_208], ['Hồn Trễ Hẹn', 20_214], ['Lân Giữ Gió', 20_205], ['Hộ Pháp Ngủ Gật', 20_215], ['Rồng Chống Nóc', 20_201],
], 60, 10);

/** Puppets that somebody has forgotten to put away: the three ladders have the same ones, each time better strung. */
export const ladderMasters = masters([
  ['Rối Rơm', 20_001], ['Rối Giấy', 20_002], ['Rối Tre', 20_003], ['Rối Gỗ', 20_004], ['Rối Sứ', 20_007],
  ['Rối Nước', 20_210], ['Rối Bóng', 20_214], ['Rối Đồng', 20_215], ['Rối Ngọc', 20_205], ['Rối Vàng', 20_201],
], 30, 8);

/** They sit on what was recharged. */
export const richMasters: readonly Master[] = [['Cóc Ngậm Tiền', 40, 20_204], ['Trâu Ống Heo', 60, 20_208], ['Rồng Giữ Kho', 80, 20_201]];
export const richMaster = (place: number): number => 62_501 + place;

/** Stands under the bodhi tree and does not fall: one counts how hard he was hit. */
export const bodhiMaster: Master = ['Bóng Cây Bồ Đề', 150, 20_214];

const first = numbers.towers.monster;
export const roadMaster = (floor: number): number => first + floor;
export const towerMaster = (floor: number): number => first + 100 + floor;
export const ladderMaster = (ladder: number, stage: number): number => first + 200 + 100 * ladder + stage;
export const bodhiBoss = first + 900;

/** The conditions of the road's floors. */
export const roadCondition = (floor: number): number => numbers.towers.other + floor;

/** What the first win of a stage brings stands under its own id. */
export const prizeSet = (type: number, stage: number): number => stepId(type, stage);
