import { type duplicates, stepId } from '#game/dungeon/dungeonTables';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapFacts } from '../art/maps/makeMap';
import { groundOf } from '../maps';
import { lineBoss, STAGES } from './monstertype.bosses';
import type { RowFor, Rows } from './Tables';

export type StepRow = RowFor<typeof duplicates>;

export const CHAPTERS = 20;
export const LINES = ['Mộng Tiền', 'Mộng Danh', 'Mộng Sợ', 'Mộng Nhớ'];
export const firstLineMap = 49_301;
export const ticket = 980_000_207;

export const depths = ['Ngáp Dài', 'Gà Gật', 'Thiu Thiu', 'Chợp Mắt', 'Mơ Màng', 'Nói Mớ', 'Mộng Du', 'Bóng Đè', 'Say Giấc'];
/** The realm that the deeper stages ask for. */
export const realms = [0, 0, 0, 0, 1, 2, 3, 4, 5];

/** Stages by place, who is met there and how many. */
const chapters: readonly [name: string, monster: number, count: number][] = [
  ['Ngõ Mất Bát', 20_041, 4], ['Hàng Cừu Đá', 20_042, 4], ['Ruộng Cày Đêm', 20_003, 6], ['Thư Viện Mai', 20_004, 6], ['Cầu Tập Chắn', 20_043, 5],
  ['Lò Rèn Cũ', 20_005, 8], ['Đèo Lời Hứa', 20_006, 8], ['Nhà Mở Tiệc', 20_007, 8], ['Xóm Đèn Tắt', 20_008, 10], ['Sân Rồng Ngáp', 20_009, 10],
];
export const chapterNames = chapters.map(([name]) => name);

/** A stage of one step. Its monsters stand in the camp nearest to where players arrive. */
export function stageRow(maps: MapFacts[], type: number, stage: number, mapid: number, more: Partial<StepRow>): StepRow {
  const { camps, spawn } = maps.find(({ id }) => id === groundOf(mapid))!;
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
    ...chapters.map(([name, monster, count], n) => stageRow(maps, CHAPTERS, n + 1, MapIdConst.ATTACKCITY_MAPID, { name, monstertype1: monster, monstertypenum1: count, debuffparam1: 3001 + n })),
  ];
  return Object.fromEntries(steps.map((row) => [row.id, row]));
}
