/*
 * Lists the skills that come with gear and derives type, rid and level from each id when the list
 * becomes rows. Fields written in an entry are spread last and win, which is how the
 * littleBeastSkill rows keep rid 7103 whatever their own type. Effects stand in passive or in
 * number fields, next to texts that repeat the amounts by hand.
 */
import { littleBeastSkill } from '../lines/isMiniKerunEquip';
import type { SkillRow as Skill } from './magiceffecttype';
import { bodhiDefence, bodhiGains } from './magiceffecttype.rings';
import type { Rows } from './Tables';

/**
 * Takes the total count of awakenings, not a single step, and groups the digits in the Vietnamese
 * way.
 */
const bodhiGain = (done: number): string => `Thủ +${(bodhiDefence * done).toLocaleString('vi-VN')}`;
/** What so many awakenings bring, from the second on, and what the next two will. */
const bodhiTold = (done: number): string => [Math.max(2, done), 2 * (Math.floor(done / 2) + 1)].filter((count) => count <= 6).map(bodhiGain).join('~');

/**
 * Of the six bodhi rows the first has no power, since spreading 0 adds nothing. For the third,
 * otherdesc joins the gains of 3 and 4 awakenings; for the sixth it shows 6 alone, because 8 is
 * over the limit.
 */
const list: readonly Partial<Skill>[] = [
  { id: 7101001, name: 'Thiên Uy', desc: 'Trả lại 5% sát thương phải chịu.', passive: { returns: 5 } },
  { id: 7102001, name: 'Hộ Thể', desc: 'Giảm 3% sát thương phải chịu.', percent: 1, passive: { guards: 3 } },
  { id: 7103001, name: 'Trấn Áp', desc: 'Mỗi 5 cấp trấn áp giảm 1% sát thương phải chịu.', maxlev: 20 },
  ...Array.from({ length: 10 }, (_, i) => ({ id: 1000 * littleBeastSkill + i + 1, rid: 7103, name: 'Đồng Tâm', desc: `Công, Thủ, HP của mọi trang bị Tiểu Dị Thú +${i + 1}%.`, param0: 100 * (i + 1), maxlev: 10 })),
  { id: 7104001, name: 'Hổ Gầm', desc: 'Giảm %1 sát thương phải chịu.', param1: 300, passive: { guards: 3 } },
  { id: 7105001, name: 'Mãnh Hổ', desc: 'Sát thương cuối cùng phải chịu giảm %1.', statuspower1: 20, passive: { softens: 20 } },
  { id: 7106001, name: 'Long Hổ Hội', desc: 'Công, Thủ, HP của cả bộ Hộ Thần +%1.', power: 1, param0: 1500 },
  { id: 7120001, name: 'Cửu Vĩ Mê Hồn', desc: 'Kẻ địch quên mình định làm gì: có 5% khả năng đòn địch chỉ sượt qua.', passive: { dodges: 5 } },
  ...Array.from({ length: 6 }, (_, i) => ({
    id: 7_130_001 + i, ...(i && { power: bodhiGains + i }), name: 'Bồ Đề Tâm', desc: `Tâm không động thì gió cũng thôi. ${i ? bodhiGain(i + 1) : 'Từ lần thức tỉnh thứ hai thêm Thủ'}.`, otherdesc: bodhiTold(i + 1),
  })),
];

/** Skills that gear brings by itself: nobody learns or casts them. */
export const rows: Rows<Skill> = Object.fromEntries(list.map((row) => [row.id, { type: Math.floor(row.id! / 1000), rid: Math.floor(row.id! / 1000), level: row.id! % 1000, ...row } as Skill]));
