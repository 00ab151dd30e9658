/*
 * Turns a list of spells into skill rows of one level each. Shared traits of reach and movement
 * are spread into an entry first, the entry's own fields follow, and the builder at the end puts
 * common defaults beneath both. So a value is looked for in the entry, then in its shared traits,
 * then in the defaults.
 */
import type { Rows } from './Tables';
import type { SkillRow } from './magiceffecttype';

interface Spell extends Partial<SkillRow> {
  type: number;
  name: string;
  desc: string;
}

/**
 * Spread at the head of an entry, so whatever the entry names after it wins: 5772 takes `near` but
 * moves with `magic1`, and keeps distance 5 and hurtframe 10.
 */
const near = { distance: 5, action: 'magic0', hurtframe: 10 } as const;
const far = { distance: 16, needtarget: 1, action: 'magic0' } as const;
/** Who is called strikes by himself: his master walks and casts on. */
const called = { ...far, sortflag: 0, switchframe: 0 } as const;

/** What spirits can do besides what stands among the special skills; the first of each is its plain blow. */
const list: readonly Spell[] = [
  { type: 5741, name: 'Linh Hỏa Châu', ...far, damage: 150, cooldownsecs: 800, pointeffect: 'orb', desc: 'Một đốm lửa nhỏ, biết tự tìm đường.' },
  { type: 5760, name: 'Đạo Phù', ...far, damage: 150, cooldownsecs: 800, pointeffect: 'orb', desc: 'Lá bùa viết vội, chữ xấu mà linh.' },
  { type: 5763, name: 'Gọi Linh Thú', distance: 16, damage: 0, cooldownsecs: 10_000, action: 'magic2', effect: 'summon', desc: 'Linh thú bên cạnh xông lên trước.' },
  { type: 5766, name: 'Trâu Húc', ...called, damage: 80, desc: 'Húc một cái, không xin lỗi.' },
  { type: 5767, name: 'Quy Ấn', ...called, damage: 80, desc: 'Chậm mà chắc.' },
  { type: 5770, name: 'Phá Sơn Quyền', ...near, damage: 180, cooldownsecs: 700, needtarget: 1, effect: 'swordCut', desc: 'Đấm núi, núi lùi.' },
  { type: 5771, name: 'Bá Vương Chấn', ...near, radius: 6, damage: 300, cooldownsecs: 8000, effect: 'bellEcho', shakeId: 2, desc: 'Giậm một bước, bốn phía nghiêng theo.' },
  { type: 5772, name: 'Hoành Tảo Thiên Quân', ...near, radius: 7, damage: 420, cooldownsecs: 15_000, action: 'magic1', effect: 'whirlwind', desc: 'Quét một vòng, sân sạch.' },
  { type: 5776, name: 'Tuyệt Kiếm', ...near, damage: 170, cooldownsecs: 600, needtarget: 1, effect: 'swordCut', desc: 'Kiếm ra khỏi vỏ rồi mới nghe tiếng.' },
  { type: 5777, name: 'Kiếm Vũ', distance: 12, radius: 5, damage: 280, cooldownsecs: 7000, action: 'magic1', pointeffect: 'swordRain', hurtframe: 17, desc: 'Mưa kiếm không ướt áo mình.' },
  { type: 5778, name: 'Vạn Kiếm Quy Tông', distance: 12, radius: 6, damage: 450, cooldownsecs: 16_000, action: 'magic2', pointeffect: 'thousandSwords', hurtframe: 26, desc: 'Vạn thanh kiếm cùng về một chỗ.' },
  { type: 5780, name: 'Linh Tiễn', ...far, damage: 160, cooldownsecs: 700, pointeffect: 'orb', desc: 'Bắn trước, ngắm sau, vẫn trúng.' },
  { type: 5783, name: 'Sói Săn Mồi', distance: 16, damage: 0, cooldownsecs: 10_000, action: 'magic2', effect: 'summon', desc: 'Sói gió chạy trước mũi tên.' },
];

/**
 * `desc` and `type` are taken out because each fills more than one field; everything else passes
 * through in `row`.
 */
export const rows: Rows<SkillRow> = Object.fromEntries(list.map(({ desc, type, ...row }) => {
  // There is one level only, so each id ends in 001: type 5741 becomes 5741001.
  const id = 1000 * type + 1;
  // `...row` has to stay last. Entries with `called` set sortflag and switchframe to 0, and
  // defaults written after them would bring back 100 and 14. `showeffect` prefers the caster's
  // effect to the one at the target point, and stays undefined where an entry has neither, as with
  // 5766.
  return [id, {
    id, type, level: 1, rid: type, maxlev: 1, phase: 1, usetype: 1, sortflag: 100, hurtframe: 8, switchframe: 14, hurteffect: 'hit', effectspot: 'root', showeffect: row.effect ?? row.pointeffect, desc, otherdesc: desc, ...row,
  } as SkillRow];
}));
