import { numbers } from '#game/data/numbers';
import { MapIdConst as M } from '#game/map/MapIdConst';
import { REALM_MASTER } from '#game/story/MonsterSort';
import { LANDS } from '#modules/uplevboss/lands';

/** One of the great figures (`figures.ts`). */
const F = {
  dragon: 201,
  tiger: 202,
  phoenix: 203,
  turtle: 204,
  qilin: 205,
  fox: 206,
  wolf: 207,
  ox: 208,
  roc: 209,
  serpent: 210,
  whale: 211,
  ape: 212,
  giant: 213,
  ghost: 214,
  guardian: 215,
  sea: 216,
  scorpion: 217,
} as const;
type Figure = keyof typeof F;
export const figureOf = (figure: Figure): number => 20_000 + F[figure];

export interface FamilyBoss {
  id: number;
  name: string;
  figure: Figure;
  sort: number;
  level: number;
  /** Layer and place, as its family counts them. */
  number: number;
}
export interface FamilyLayer {
  map: number;
  place: string;
  level: number;
  bosses: readonly FamilyBoss[];
}

const { monster: firstMonster, other } = numbers.bossFamilies;
/** Bosses of one family, fewer than these, are numbered in one go. */
const ROOM = 1000;

type Named = readonly [name: string, figure: Figure, sort?: number];
interface Told { place: string; level: number; bosses: readonly Named[] }

/** `first`: what stands before the layers' numbers. */
function layersOf(family: number, sort: number, firstMap: number, layers: readonly Told[], first = 0): readonly FamilyLayer[] {
  return layers.map(({ place, level, bosses }, i) => ({
    place, level, map: firstMap + i,
    bosses: bosses.map(([name, figure, own = sort], n) => ({
      id: firstMonster + ROOM * family + 10 * i + n,
      name,
      figure,
      sort: own,
      level: level + 5 * n,
      number: first + 100 * (i + 1) + n + 1,
    })),
  }));
}

/** Weapons and armour that wait for whoever wore them. The last layer lies behind the ruins' gate. */
export const swordTemple = layersOf(0, 103, 47_601, ([
  ['Điện Vỏ Gươm', ['Kiếm Nhớ Chủ', 'ghost'], ['Khiên Sợ Mưa', 'guardian']], ['Điện Cán Gỗ', ['Thương Ngáy', 'ape'], ['Mũ Trụ Rỗng', 'guardian']],
  ['Điện Dây Cung', ['Cung Lệch Dây', 'roc'], ['Giáp Ngứa Lưng', 'giant']], ['Điện Chuôi Ngà', ['Đao Sợ Máu', 'ghost'], ['Găng Tay Trái', 'ape']],
  ['Điện Búa Đe', ['Búa Mộng Du', 'giant'], ['Đai Lỏng Khóa', 'serpent']], ['Điện Gật Gù', ['Kích Gật Gù', 'ghost'], ['Ủng Lạc Đôi', 'ox']],
  ['Điện Đếm Sao', ['Rìu Đếm Sao', 'wolf'], ['Áo Xích Ngáp', 'guardian']], ['Điện Gương Đồng', ['Chùy Nói Mớ', 'ape'], ['Khiên Soi Bóng', 'turtle']],
  ['Điện Hai Lưỡi', ['Song Kiếm Dỗi', 'scorpion'], ['Mặt Nạ Cười', 'ghost']], ['Điện Lỗi Hẹn', ['Giáo Lỗi Hẹn', 'guardian'], ['Vai Giáp Nặng', 'giant']],
  ['Điện Gió Lùa', ['Quạt Sắt Mơ', 'phoenix'], ['Giáp Vảy Rét', 'sea']], ['Điện Canh Ba', ['Kiếm Thức Đêm', 'ghost'], ['Khiên Mất Ngủ', 'turtle']],
  ['Điện Chờ Trăng', ['Đao Chờ Trăng', 'tiger'], ['Giáp Quên Tên', 'guardian']], ['Điện Ngai Trống', ['Kiếm Vương', 'dragon'], ['Giáp Vương', 'guardian']],
  ['Quy Khư Môn', ['Hồn Kiếm Cổ', 'ghost'], ['Hồn Giáp Cổ', 'giant']],
] satisfies [string, ...Named[]][]).map(([place, ...bosses], i) => ({ place, level: 40 + 15 * i, bosses })));

/** What keeps somebody from the next realm; a master of each layer has the last word. */
export const realmLand = layersOf(1, 107, M.REALMBOSS_START, [
  { place: 'Đài Khởi Tâm', level: 60, bosses: [['Ma Ham Ăn', 'ox'], ['Ma Ham Ngủ', 'whale'], ['Chúa Chần Chừ', 'ape', REALM_MASTER]] },
  { place: 'Đài Hối Tâm', level: 100, bosses: [['Ma Ham Nói', 'roc'], ['Ma Ham Khen', 'phoenix'], ['Chúa Hối Tiếc', 'ghost', REALM_MASTER]] },
  { place: 'Đài Nghi Tâm', level: 150, bosses: [['Ma Ham Thắng', 'tiger'], ['Ma Ham Danh', 'fox'], ['Chúa Nghi Ngờ', 'dragon', REALM_MASTER]] },
]);
/** The realm's level that opens each of its layers. */
export const realmNeeds = [1, 4, 7] as const;

/** Beasts that sit on what people have lost. */
export const rareLand = layersOf(2, 104, M.ABILITIESBOSS_START, [
  { place: 'Bãi Mất Của', level: 80, bosses: [['Rắn Giữ Lược', 'serpent'], ['Hổ Giữ Gối', 'tiger']] },
  { place: 'Bãi Bỏ Quên', level: 130, bosses: [['Rùa Giữ Sách', 'turtle'], ['Côn Giữ Ngọc', 'whale']] },
  { place: 'Bãi Không Trả', level: 180, bosses: [['Bọ Cạp Giữ Ô', 'scorpion'], ['Rồng Giữ Hũ', 'dragon']] },
]);

/** Guests from Valdor, who came too late for everything. Their layers count from 0. */
export const valdorLand = layersOf(3, 109, M.VALDBOSS_START, [
  { place: 'Cổng Valdor', level: 70, bosses: [['Lính Gác Trễ', 'guardian'], ['Sứ Quên Thư', 'ghost']] },
  { place: 'Hẻm Valdor', level: 120, bosses: [['Kỵ Sĩ Lạc Lối', 'ghost'], ['Sói Valdor', 'wolf']] },
  { place: 'Núi Valdor', level: 170, bosses: [['Khổng Lồ Ngại', 'giant'], ['Chúa Valdor', 'sea']] },
]).map((layer, i) => ({ ...layer, bosses: layer.bosses.map((boss, n) => ({ ...boss, number: 100 * (n + 1) + i })) }));

const moods = ['Ngáp', 'Gật', 'Mơ', 'Ú Ớ', 'Tỉnh', 'Thức'];
const [small, great]: readonly (readonly Figure[])[] = [['wolf', 'ape', 'ox', 'fox'], ['qilin', 'tiger', 'scorpion', 'phoenix']];
const herds = ['Thú', 'Binh', 'Giáp', 'Dực'];

/** Four lands of six layers: mounts, weapons, clothes, wings. On each a small one and a great one. */
export const holyLands = LANDS.flatMap(({ code, firstMap, name }, land) => layersOf(4 + land, 102, firstMap, moods.map((mood, i) => ({
  place: `${name} ${i + 1}`, level: 60 + 40 * i, bosses: [[`${herds[land]} Linh ${mood}`, small[land]], [`${herds[land]} Thần ${mood}`, great[land]]],
})), 10_000 * code));

export const allLayers: readonly FamilyLayer[] = [...swordTemple, ...realmLand, ...rareLand, ...valdorLand, ...holyLands];

/** From the fifteenth layer of the temple on others stand there than its rows name. */
export const GROWN_FROM = 15;
export const grownBosses = swordTemple
  .slice(GROWN_FROM - 1)
  .flatMap(({ bosses }) => bosses.map((boss) => ({ ...boss, id: boss.id + 9 * ROOM, row: boss.id, level: boss.level + 10 })));

const levels = [...new Set(allLayers.map(({ level }) => level))].sort((a, b) => a - b);
export const gateLevels: readonly number[] = levels;
/** Conditions of the layers: a level, and for some families gear, power or pieces from Valdor. */
export const levelGate = (level: number): number => other + levels.indexOf(level);
export const gearGate = (layer: number): number => other + 50 + layer;
export const powerGate = (layer: number): number => other + 70 + layer;
export const valdorGate = (layer: number): number => other + 80 + layer;
