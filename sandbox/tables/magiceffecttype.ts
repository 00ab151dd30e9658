import type { skills } from '#game/fight/skills';
import type { RowFor, Rows } from './Tables';

/** Skills by type x 1000 + level. */
export type SkillRow = RowFor<typeof skills> & {
  level: number;
  name: string;
  /** Icon number. */
  rid: number;
  profession: number;
  /** Ten times the realm that it asks for, and its place in the list. */
  opentype: number;
  needskill: number;
  needitemtype: number;
  needitemcount: number;
  maxlev: number;
  phase: number;
  nextskill: number;
  tag: number;
  /** 0: cast by the player. */
  usetype: number;
  /** Milliseconds. */
  cooldownsecs: number;
  otherdesc: string;
  /** Nodes. */
  distance: number;
  needtarget: number;
  action: string;
  switchframe: number;
  skilltime: number;
  sortflag: number;
  magicflag: number;
  /** Of the own attack, in percent. */
  damage: number;
  /** Everybody within so many nodes is hit. */
  radius: number;
};

const list: readonly [type: number, name: string, cooldownMs: number, distance: number, radius: number, damage: number, action: string, desc: string][] = [
  [101, 'Kiếm Quyết', 600, 6, 0, 100, 'magic0', 'Một nhát kiếm vào mục tiêu.'],
  [102, 'Liệt Diễm Trảm', 3000, 8, 3, 160, 'magic1', 'Kiếm khí bốc lửa, đánh lan quanh mục tiêu.'],
  [103, 'Băng Phong Ấn', 5000, 12, 4, 180, 'magic2', 'Hàn băng bùng nổ quanh mục tiêu.'],
  [104, 'Lôi Động Cửu Thiên', 8000, 14, 5, 240, 'magic2', 'Sấm sét giáng xuống một vùng rộng.'],
  [105, 'Vạn Kiếm Quy Tông', 15000, 14, 7, 360, 'magic3', 'Vạn kiếm cùng rơi, không ai thoát được.'],
  [110, 'Thuấn Bộ', 8000, 14, 0, 0, 'run', 'Lướt đi trong chớp mắt.'],
];

const highest = 10;

export const rows: Rows<SkillRow> = Object.fromEntries(
  list.flatMap(([type, name, cooldownsecs, distance, radius, damage, action, desc], place) =>
    Array.from({ length: highest }, (_, i): [number, SkillRow] => {
      const level = i + 1;
      const id = 1000 * type + level;
      return [id, {
        id, type, level, name, rid: type, profession: 0, opentype: place, needskill: 0, needitemtype: 1, needitemcount: 500 * level * (place + 1), maxlev: highest, phase: 1, nextskill: 0,
        tag: 0, usetype: 0, cooldownsecs, otherdesc: `${desc} Sát thương ${damage + 10 * i}%.`, distance, needtarget: type === 101 ? 1 : 0, action, switchframe: 12, skilltime: 500,
        sortflag: 100, magicflag: 0, damage: damage && damage + 10 * i, radius,
      }];
    }),
  ),
);
