import { great, inPassing, judged, type MonsterRow, sizeInWindows } from './monstertype';
import type { Rows } from './Tables';

/** A boss takes so many blows at least of whoever has not long outgrown it: a quarter of a minute. Who is met in passing, or floor after floor, falls sooner. */
const BLOWS_OF_A_FIGHT = 30;
const IN_PASSING = 15;

/** From this level on players have grown in so many ways that bosses have to keep up. */
const GROWN = 100;

/** Bosses of the dreams: the figure each wears, and the map or dungeon that is his. */
type Boss = readonly [id: number, name: string, level: number, rid: number, flag?: number];

const field: readonly Boss[] = [
  [20_011, 'Sói Đếm Cừu', 20, 20_207, 2], [20_012, 'Trâu Mộng Du', 25, 20_208], [20_013, 'Rùa Ngủ Nướng', 30, 20_204], [20_014, 'Hổ Nói Mớ', 42, 20_202, 2],
  [20_015, 'Hồ Nữ Kén Mộng', 48, 20_206], [20_016, 'Quỷ Bóng Đè', 55, 20_011, 2], [20_017, 'Hồn Quên Tên', 66, 20_214], [20_018, 'Lân Gác Đêm', 73, 20_205, 2],
  [20_019, 'Rồng Khóc Đêm', 80, 20_201, 2],
  [20_081, 'Sói Ngậm Trăng', 100, 20_207], [20_082, 'Trâu Cày Mây', 115, 20_208, 2], [20_083, 'Chim Ấp Nắng', 135, 20_203, 2],
  [20_084, 'Hồ Quên Tuổi', 160, 20_206], [20_085, 'Hổ Gối Núi', 185, 20_202, 2], [20_086, 'Rùa Đợi Đò', 215, 20_204, 2],
  [20_087, 'Lân Vá Trời', 250, 20_205], [20_088, 'Quỷ Đẩy Đêm', 290, 20_213, 2], [20_089, 'Hồn Giữ Bóng', 330, 20_214, 2],
  [20_090, 'Rồng Ngậm Sương', 370, 20_201], [20_091, 'Hổ Nuốt Giờ', 400, 20_202, 2],
];
/** Two of them, near levels 30 and 60 of the story, are its lords. */
const lords = [20_013, 20_016];
const kerun: readonly Boss[] = [
  [20_021, 'Hồ Lạc Đuôi', 200, 20_206], [20_022, 'Lang Vương Sún', 215, 20_207, 2], [20_023, 'Quy Vảy Bạc', 230, 20_204], [20_024, 'Ngưu Đội Trăng', 245, 20_208],
  [20_025, 'Hổ Nuốt Lửa', 260, 20_202, 2], [20_026, 'Lân Sừng Lửa', 280, 20_205, 2],
];
/** The first ones that the story leads to: newcomers learn there what potions and a better sword are for. They stand on the first field, far from where others hunt, with room to fight. */
const first: readonly (readonly [one: Boss, seconds: number, x: number, y: number])[] = [
  [[20_092, 'Sói Lạc Giọng', 15, 20_207], 35, 50, 66],
  [[20_093, 'Rùa Hứa Mai', 22, 20_204], 40, 128, 14],
];
export const firstBosses = first.map(([[monster], , x, y]) => ({ monster, x, y }));
/** Who is met in a dream, the deeper the later; its lord lies deepest. */
const lines: readonly (readonly (readonly [name: string, rid: number])[])[] = [
  [['Cáo Giấu Ví', 20_001], ['Sói Đòi Nợ', 20_002], ['Trâu Cõng Thóc', 20_003], ['Rùa Ôm Rương', 20_004], ['Hổ Giữ Kho', 20_005], ['Mụ Cân Vàng', 20_012], ['Hồn Mất Túi', 20_008], ['Rồng Nằm Vàng', 20_010], ['Quỷ Đếm Tiền', 20_006],
   ['Trâu Bán Sừng', 20_208], ['Hồ Bán Gió', 20_206], ['Rắn Quấn Bạc', 20_210], ['Hổ Thu Thuế', 20_202], ['Vượn Đổi Chác', 20_212], ['Lân Nuốt Vàng', 20_205],
   ['Quỷ Tính Lãi', 20_214], ['Bằng Ôm Ví', 20_209], ['Bọ Cạp Cho Vay', 20_217], ['Côn Nuốt Của', 20_211], ['Núi Tiền Lẻ', 20_213], ['Rồng Quỵt Nợ', 20_201]],
  [['Rùa Đòi Về Nhất', 20_004], ['Sói Hú Vang', 20_002], ['Cáo Khoác Lác', 20_001], ['Trâu Đeo Hoa', 20_003], ['Hổ Soi Gương', 20_005], ['Quỷ Khoe Sừng', 20_006], ['Bóng Mượn Tên', 20_008], ['Lân Đòi Tượng', 20_009], ['Hồ Ham Danh', 20_007],
   ['Sói Viết Thơ', 20_207], ['Phượng Soi Nước', 20_203], ['Vượn Đội Mão', 20_212], ['Trâu Tập Oai', 20_208], ['Rắn Khoác Bào', 20_210], ['Hổ Xưng Vương', 20_202],
   ['Bọ Cạp Kiêu', 20_217], ['Bằng Hứng Nắng', 20_209], ['Lân Đóng Dấu', 20_205], ['Côn Nổi Tiếng', 20_211], ['Tượng Biết Đi', 20_215], ['Rồng Đòi Đình', 20_201]],
  [['Cáo Giật Mình', 20_001], ['Rùa Rụt Cổ', 20_004], ['Sói Sợ Trăng', 20_002], ['Trâu Sợ Ruồi', 20_003], ['Hổ Sợ Chuột', 20_005], ['Quỷ Gầm Giường', 20_006], ['Mụ Gõ Cửa', 20_012], ['Chúa Bóng Đè', 20_011], ['Bóng Sau Lưng', 20_008],
   ['Rắn Sợ Dây', 20_210], ['Vượn Sợ Cao', 20_212], ['Phượng Sợ Mưa', 20_203], ['Lân Sợ Pháo', 20_205], ['Bọ Cạp Sợ Kiến', 20_217], ['Quỷ Sợ Ma', 20_214],
   ['Bằng Sợ Gió', 20_209], ['Hồ Sợ Chó', 20_206], ['Côn Sợ Nước', 20_211], ['Núi Sợ Đổ', 20_213], ['Hộ Pháp Run', 20_215], ['Rồng Sợ Sáng', 20_201]],
  [['Cáo Đợi Mưa', 20_001], ['Sói Lạc Đàn', 20_002], ['Trâu Nhớ Ruộng', 20_003], ['Rùa Tìm Biển', 20_004], ['Hổ Nhớ Rừng', 20_005], ['Hồ Chờ Thư', 20_007], ['Hồn Quên Đường', 20_008], ['Rồng Nhớ Mây', 20_010], ['Lân Nhớ Nhà', 20_009],
   ['Vượn Nhớ Cây', 20_212], ['Rắn Nhớ Hang', 20_210], ['Phượng Nhớ Lửa', 20_203], ['Bằng Nhớ Tổ', 20_209], ['Bọ Cạp Nhớ Cát', 20_217], ['Quỷ Nhớ Bếp', 20_214],
   ['Hộ Vệ Nhớ Cổng', 20_215], ['Núi Nhớ Tuyết', 20_213], ['Sóng Nhớ Bờ', 20_216], ['Côn Nhớ Khơi', 20_211], ['Hổ Nhớ Hẹn', 20_202], ['Rồng Nhớ Trứng', 20_201]],
];
const firstLine = 20_031;
/** The levels of a dream's bosses: close together at first, then as far apart as a player grows in a few evenings. */
const NEAR = 9;
const lineLevel = (stage: number): number => 22 + 8 * Math.min(NEAR, stage) + 17 * Math.max(0, stage - NEAR);
const chapters: readonly Boss[] = [
  [20_041, 'Hồ Trộm Cháo', 20, 20_001], [20_042, 'Sói Ngáp', 26, 20_002], [20_043, 'Tiểu Sơn Quỷ', 44, 20_006],
];

/** A lord of the story stands longer than others of his level, and strikes harder. */
export const lordly = (row: MonsterRow): MonsterRow => judged({ ...row, isLord: 1, life: Math.round(1.6 * row.life), atk: Math.round(1.1 * row.atk), lasts: 45 });

export const STAGES = lines[0].length;
/** Each stage of a line has its boss in a strength of its own. */
export const lineBoss = (line: number, stage: number): number => 100 * (firstLine + line - 1) + stage;

export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...field.map((one) => boss(one, 3, 60)).map((row) => (lords.includes(row.id) ? lordly(row) : row)),
  ...first.map(([one, seconds]) => ({ ...boss(one, 1, seconds), leavesNothing: false, sight: 0 })),
  ...kerun.map((one) => boss(one, 101, 60)),
  ...lines.flatMap((all, line) => all.map(([name, rid], i) => boss([lineBoss(line + 1, i + 1), name, lineLevel(i + 1), rid], 3, 40))),
  ...chapters.map((one) => ({ ...boss(one, 1, 4), showtube: 0, scale: 0.9 })),
].map((row) => [row.id, row]));

/** `seconds`: how long somebody of its level without good gear fights it. */
export function boss([id, name, level, rid, flag = 0]: Boss, sort: number, seconds: number): MonsterRow {
  return judged({
    id, name, rid, sort, level, flag, scale: rid > great ? 0.75 : sort === 3 || sort === 101 ? 1.5 : 1, showtube: 1, tubenum: 5, uiscale: sizeInWindows(rid), leavesNothing: true, lifts: seconds >= IN_PASSING, sight: 8, lasts: Math.max(seconds < IN_PASSING ? 0 : BLOWS_OF_A_FIGHT, Math.ceil(seconds / 2)), reach: rid < great ? undefined : 6,
    life: seconds * (80 + 48 * level), atk: 300 + 29 * level + 20 * Math.max(0, level - GROWN), def: 4 * level, exp: 200 * level, ...(seconds > 0 && seconds < IN_PASSING && inPassing(level)),
  });
}

const blowLife = 500;

/** A boss whom many fight together: the weakest of them can stay, too, and each does his share. */
export const forMany = (row: MonsterRow): MonsterRow => judged({ ...row, isShared: true, life: Math.round(row.life / 4), atk: 10 + 10 * row.level });

/** Whom many fight together, however strong each is. */
export const bossForMany = (one: Boss, blows: number): MonsterRow => judged({ ...forMany(boss(one, 3, 0)), life: blows * blowLife, maxlife: blows * blowLife, blows });
