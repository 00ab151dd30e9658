import type { Rows } from './Tables';
import type { SkillRow } from './magiceffecttype';

interface Special extends Partial<SkillRow> {
  type: number;
  name: string;
  levels: number;
}

/** A boss's great blow: first the ground shows where it will fall. */
export const greatBlow = { warns: 201, falls: 202 } as const;

// What spirits, lords and anger lend. They need no key: "/skill 5781 2" teaches one, "/speskill 5781002" puts it on its button.
const list: readonly Special[] = [
  { type: greatBlow.warns, name: 'Vòng Đỏ', levels: 1, cooldownsecs: 0, distance: 0, action: '', pointeffect: 'warnCircle', otherdesc: 'Nơi đòn nặng sắp giáng. Bước ra kẻo muộn.' },
  { type: greatBlow.falls, name: 'Đòn Nặng', levels: 1, cooldownsecs: 0, distance: 0, action: 'magic0', pointeffect: 'hitHeavy', hurteffect: 'hitCritical', effectzoom: '1.8', shakeId: 2, otherdesc: 'Cả thân nặng rơi xuống một chỗ.' },
  { type: 2700, name: 'Nộ Liên Thiên Hạ', levels: 3, cooldownsecs: 30_000, distance: 12, radius: 6, damage: 500, action: 'magic2', effect: 'levelUp', shakeId: 3, otherdesc: 'Sen lửa nổ quanh người không dứt.' },
  { type: 5781, name: 'Ngũ Sắc Thần Tiễn', levels: 3, cooldownsecs: 12_000, distance: 16, damage: 360, needtarget: 1, action: 'magic0', hurteffect: 'hitHeavy', otherdesc: 'Năm mũi tên nối nhau, mũi nào cũng nhớ đường.' },
  { type: 5742, name: 'Vẫn Tinh Vũ', levels: 1, cooldownsecs: 15_000, distance: 14, radius: 6, damage: 300, action: 'magic2', pointeffect: 'swordRain', hurteffect: 'hitCritical', hurtframe: 12, otherdesc: 'Năm đợt mưa kiếm, trước sau trái phải.' },
  { type: 5761, name: 'Bát Phương Linh Quang', levels: 1, cooldownsecs: 12_000, distance: 16, damage: 320, needtarget: 1, action: 'magic1', pointeffect: 'orb', hurtframe: 30, otherdesc: 'Tám luồng sáng bay vòng rồi hội về một điểm.' },
  { type: 5854, name: 'Long Tượng Cầm Nã', levels: 1, cooldownsecs: 15_000, distance: 14, radius: 8, damage: 200, action: 'magic2', effect: 'summon', hurteffect: 'hitHeavy', shakeId: 2, shakeDelay: 1000, otherdesc: 'Kéo mọi kẻ địch về trước mặt. Ai mở Valdor còn được tăng 1% Công, Thủ, HP.' },
];

/** What the trial of a privilege card lends. */
const nimble = { id: 4_980_001, type: 4980, level: 1, maxlev: 1, rid: 4980, name: 'Nhanh Nhẹn', generality: 1, desc: 'Vật phẩm rơi khắp màn hình được tự động nhặt về ba lô.' } as SkillRow;

/** On the maps of bosses who holds a privilege blinks where he points to. With another one he does so by the last level. */
const blinks = [20, 14, 8].map((seconds, i) => ({
  id: 5_730_001 + i, type: 5730, level: i + 1, maxlev: 3, rid: 5730, name: 'Thuấn Di', generality: 1, cooldownsecs: 1000 * seconds, magicflag: 8, desc: `Chỉ đâu đến đó. Hồi ${seconds} giây.`,
}) as SkillRow);

export const rows: Rows<SkillRow> = { [nimble.id]: nimble, ...Object.fromEntries(blinks.map((row) => [row.id, row])), ...Object.fromEntries(list.flatMap(({ levels, damage = 100, ...row }) => Array.from({ length: levels }, (_, i): [number, SkillRow] => {
  const id = 1000 * row.type + i + 1;
  return [id, {
    id, level: i + 1, rid: row.type, maxlev: levels, phase: 1, usetype: 1, sortflag: 100, hurtframe: 8, switchframe: 20, hurteffect: 'hit', effectspot: 'root',
    showeffect: row.effect ?? row.pointeffect, desc: row.otherdesc, ...row, damage: damage + 60 * i,
  } as SkillRow];
}))) };
