/*
 * Lays out the learned skills, ten levels each, and gives the shape of a skill row that
 * neighbouring tables share. An entry of the list holds what stays the same at all levels; the
 * builder at the end multiplies it into rows and fills in defaults, cost and growing damage. Row 0
 * is written by hand beside them. The order of the list counts too, since an entry's place becomes
 * its `opentype` unless it sets one.
 */
import type { skills } from '#game/fight/skills';
import type { Passive } from '../server/passives';
import type { RowFor, Rows } from './Tables';

/** Skills by type x 1000 + level; row 0 is the plain hit of monsters. */
export type SkillRow = RowFor<typeof skills> & {
  /** Stuns who is hit, for so many ms. */
  stunMs?: number;
  /** Strikes so often, every half second, round the caster wherever he walks. */
  strikes?: number;
  /** What it does without being cast. */
  passive?: Passive;
};

/**
 * What an entry must state itself, because the builder has no default for it; anything else of a
 * row may be added and then replaces the default.
 */
interface Skill extends Partial<SkillRow> {
  type: number;
  name: string;
  /**
   * In milliseconds, whatever the name says: 600 is a little over half a second.
   */
  cooldownsecs: number;
  distance: number;
  /**
   * In percent, at level 1. Zero marks a skill that does no harm.
   */
  damage: number;
  action: string;
  desc: string;
}

// A blow lands when the blade comes down: 275 ms into `magic0`, 300 into `magic1`, 700 into the casts.
const list: readonly Skill[] = [
  { type: 101, name: 'Kiếm Quyết', cooldownsecs: 600, distance: 5, damage: 100, needtarget: 1, action: 'magic0', effect: 'swordCut', hurtframe: 10, switchframe: 14, desc: 'Một nhát kiếm gọn. Học một buổi, luyện cả đời.' },
  { type: 104, name: 'Lôi Động Cửu Thiên', cooldownsecs: 8000, distance: 14, radius: 5, damage: 240, action: 'magic2', pointeffect: 'thunder', hurteffect: 'hitThunder', intonems: 150, hurtframe: 20, switchframe: 27, shakeId: 2, shakeDelay: 650, desc: 'Sấm giáng cả một vùng, trời quang cũng giáng.' },
  { type: 106, name: 'Lục Nguyệt Vũ', cooldownsecs: 5000, distance: 12, radius: 5, damage: 170, action: 'magic1', pointeffect: 'swordRain', hurtframe: 17, switchframe: 20, desc: 'Mưa kiếm tháng sáu: tới nhanh, ướt cả đàn.' },
  { type: 107, name: 'Hồi Phong Kiếm', cooldownsecs: 9000, distance: 5, radius: 5, damage: 90, action: 'magic1', effect: 'whirlwind', hurtframe: 8, switchframe: 48, skilltime: 1600, strikes: 3, desc: 'Xoay kiếm thành gió, vừa xoay vừa đi được.' },
  { type: 109, name: 'Đạp Vân Bộ', cooldownsecs: 7000, distance: 12, radius: 3, damage: 150, action: 'magic1', effect: 'dash', hurteffect: 'hitHeavy', hurtframe: 19, switchframe: 22, premode: 1, desc: 'Đạp mây lao thẳng tới. Tới nơi rồi mới nhìn.' },
  { type: 111, name: 'Nhất Thanh', cooldownsecs: 6000, distance: 6, damage: 130, needtarget: 1, action: 'magic0', effect: 'bellStrike', hurteffect: 'hitHeavy', hurtframe: 10, nextskill: 112, stunMs: 1000, desc: 'Tiếng chuông đầu: kẻ trước mặt khựng lại.' },
  { type: 112, name: 'Nhị Hưởng', cooldownsecs: 6000, distance: 6, radius: 4, damage: 150, action: 'magic0', effect: 'bellEcho', hurtframe: 10, phase: 2, nextskill: 113, desc: 'Tiếng thứ hai: dư âm chém sang hai bên.' },
  { type: 113, name: 'Tam Vọng', cooldownsecs: 6000, distance: 6, radius: 5, damage: 220, action: 'magic1', effect: 'bellReturn', hurteffect: 'hitCritical', hurtframe: 16, phase: 3, desc: 'Tiếng thứ ba vọng về, đánh thêm lần nữa từ phía sau.' },
  { type: 110, name: 'Thuấn Bộ', cooldownsecs: 8000, distance: 14, damage: 0, action: '', effect: 'blink', premode: 1, sortflag: 0, magicflag: 8, desc: 'Lướt đi trong chớp mắt, để lại một làn gió.' },
  { type: 105, name: 'Thiên Kiếm Trận', cooldownsecs: 15_000, distance: 12, radius: 6, damage: 320, action: 'magic2', pointeffect: 'thousandSwords', hurteffect: 'hitHeavy', intonems: 150, hurtframe: 26, switchframe: 30, shakeId: 2, shakeDelay: 1500, desc: 'Ngàn thanh kiếm từ trời rơi xuống trống đồng.' },
  { type: 108, name: 'Long Hành', cooldownsecs: 20_000, distance: 6, radius: 5, damage: 130, action: 'magic1', effect: 'dragon', hurteffect: 'hitCritical', hurtframe: 10, switchframe: 60, skilltime: 2000, strikes: 4, shakeId: 1, opentype: 20, desc: 'Rồng sáng quấn quanh người, đi đâu theo đó.' },
];

const highest = 10;
/** What learning and raising cost. */
/** What skills are learned and raised with. */
export const skillBook = 960000700;

/**
 * Keys repeat the ids. The smallest built id is 101001, so none can land on row 0.
 */
export const rows: Rows<SkillRow> = {
  0: { id: 0, name: 'Đánh thường', action: 'magic0', hurteffect: 'hit', hurtframe: 8 },
  ...Object.fromEntries(list.flatMap((skill, place) => Array.from({ length: highest }, (_, i): [number, SkillRow] => {
    // `desc` is taken out since it ends up in `otherdesc`, and `damage` since it grows; the rest
    // goes into each level unchanged.
    const { desc, damage, ...row } = skill;
    const level = i + 1;
    const id = 1000 * skill.type + level;
    // Each level adds 10 points: 101 goes from 100 to 190. The `&&` keeps 0 at 0, so 110 never
    // starts to do damage and its words don't mention any.
    const grown = damage && damage + 10 * i;
    // `...row` comes after the defaults so that an entry's own fields win: 112 keeps phase 2, and
    // 108 has opentype 20 instead of its place, 10. An entry put in the middle of the list shifts
    // `opentype` for the later ones that rely on their place. Level 1 takes 5 books and each
    // further level one less than its number, so 1 for level 2, 9 for level 10 and 50 altogether.
    return [id, {
      id, level, rid: skill.type, profession: 1, opentype: place, needskill: 0, needitemtype: skillBook, needitemcount: level === 1 ? 5 : level - 1, maxlev: highest, phase: 1, usetype: 0,
      needtarget: 0, switchframe: 12, skilltime: 0, sortflag: 100, magicflag: 0, hurteffect: 'hit', effectspot: 'root', showeffect: skill.effect ?? skill.pointeffect, ...row,
      damage: grown, otherdesc: grown ? `${desc} Sát thương ${grown}%.` : desc,
    }];
  }))),
};
