import { type duplicates, stepId } from '#game/dungeon/dungeonTables';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapFacts } from '../art/maps/makeMap';
import { groundOf } from '../maps';
import { rows as beasts } from './monstertype';
import { lineBoss, rows as bosses, STAGES } from './monstertype.bosses';
import { dreams, rows as sleepers } from './monstertype.sleepers';
import type { RowFor, Rows } from './Tables';

export type StepRow = RowFor<typeof duplicates>;

export const CHAPTERS = 20;
export const LINES = ['Mộng Tiền', 'Mộng Danh', 'Mộng Sợ', 'Mộng Nhớ'];
export const firstLineMap = 49_301;
export const ticket = 980_000_207;

export const depths = ['Ngáp Dài', 'Gà Gật', 'Thiu Thiu', 'Chợp Mắt', 'Mơ Màng', 'Nói Mớ', 'Mộng Du', 'Bóng Đè', 'Say Giấc',
  'Ngủ Khì', 'Ngủ Quên', 'Ngáy Vang', 'Li Bì', 'Quên Giờ', 'Quên Bữa', 'Quên Ngày', 'Quên Mùa', 'Quên Năm', 'Quên Tên', 'Quên Mình', 'Không Đáy'];
/** The realm that the deeper stages ask for. */
export const realms = depths.map((_, depth) => Math.max(0, depth - 3));

/** Who of those that live around the sleepers stands on the way. */
const stops = [0, 2, 3, 4, 6, 8, 9, 11, 12, 14, 15, 17, 18, 20, 23];
/** Stages by place, who is met there and how many, always a little stronger: on the way to the city, then to each of the sleepers. */
export const chapters: readonly [name: string, monster: number, count: number][] = [
  ['Ruộng Cày Đêm', 20_003, 6], ['Thư Viện Mai', 20_004, 5], ['Ngõ Mất Bát', 20_041, 4], ['Lò Rèn Cũ', 20_005, 6], ['Hàng Cừu Đá', 20_042, 6],
  ['Đèo Lời Hứa', 20_006, 8], ['Nhà Mở Tiệc', 20_007, 7], ['Cầu Tập Chắn', 20_043, 7], ['Xóm Đèn Tắt', 20_008, 10], ['Sân Rồng Ngáp', 20_009, 10],
  ...(['Bờ Nước Thức', 'Bến Cõng Trăng', 'Vách Vọng Tiếng', 'Gờ Rơi Mãi', 'Xóm Than Hồng', 'Sườn Ợ Khói', 'Chăn Tuyết', 'Miếu Bà Rét', 'Lối Rắn Quên', 'Chuồng Gà Nhầm',
    'Bãi Ngóng Sáng', 'Kè Đếm Sóng', 'Nương Kéo Chăn', 'Sân Phơi Gối', 'Đỉnh Ngáy Chớp'] as const).map((name, i): [string, number, number] => [name, dreams[stops[i]], 10]),
];
export const chapterNames = chapters.map(([name]) => name);
/** Of whom the pack of each stage is. */
export const chapterFoes = chapters.map(([, monster]) => bosses[monster] ?? beasts[monster] ?? sleepers[monster]);

/** A stage of one step. Its monsters stand in the camp nearest to where players arrive. */
export function stageRow(maps: MapFacts[], type: number, stage: number, mapid: number, more: Partial<StepRow>): StepRow {
  const ground = groundOf(mapid);
  const { camps, spawn } = maps.find(({ id }) => id === ground)!;
  const away = ({ column, row }: { column: number; row: number }): number => Math.hypot(column - spawn.column, row - spawn.row);
  const [{ column, row }] = camps.filter(({ region }) => region === spawn.region).sort((a, b) => away(a) - away(b));
  return { id: stepId(type, stage), duplicateid: type, difficulty: stage, step: 1, mapid, posx1: column, posy1: row, ...more };
}

export function rows(maps: MapFacts[]): Rows<StepRow> {
  const steps = [
    ...LINES.flatMap((name, i) => Array.from({ length: STAGES }, (_, n) => {
      const stage = n + 1;
      const boss = lineBoss(i + 1, stage);
      const set = 10 * stepId(i + 1, stage);
      return stageRow(maps, i + 1, stage, firstLineMap + i, {
        name: `${name}: ${depths[n]}`, monstertype1: boss, monstertypenum1: 1, icon1: boss, boss1step: 1,
        enterparam: realms[n], times: 3, needitem: ticket, star1setid: set + 1, star2setid: set + 2, star3setid: set + 3,
      });
    })),
    ...chapters.map(([name, monster, count], n) => stageRow(maps, CHAPTERS, n + 1, MapIdConst.ATTACKCITY_MAPID, { name, monstertype1: monster, monstertypenum1: count, debuffparam1: 3001 + n, levelAdvice: 3051 + n })),
  ];
  return Object.fromEntries(steps.map((row) => [row.id, row]));
}
