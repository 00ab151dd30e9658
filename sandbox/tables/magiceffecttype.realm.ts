import type { skills } from '#game/fight/skills';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;

const TYPE = 5551;
/** What each page of realm gear lights once enough of its pieces are as good as this: 1000 x colour + rank. */
const list = [
  ['Tử Kiếm Vòng', 5002, 'Kiếm tím bay quanh người, chưa từng chạm tay áo.'], ['Kim Tán Che', 5005, 'Ô vàng che đầu, mưa kiếm cũng phải đi vòng.'],
  ['Kim Phượng Múa', 6000, 'Phượng vàng đậu vai, ai nhìn lâu thì chói mắt.'], ['Hỏa Kiếm Vòng', 7000, 'Kiếm cam để lại một vệt ấm.'], ['Hồng Tán Che', 8000, 'Ô đỏ xoay một vòng, sát khí tan một nửa.'],
] as const;

/** The skills of the realms' pages. From the second on they bring rates: critical and heavy blows, sacred harm, broken armour. */
export const rows: Rows<Skill> = Object.fromEntries(list.map(([name, needitemtype, desc], page) => {
  const id = 1000 * TYPE + page + 1;
  return [id, { id, type: TYPE, level: page + 1, rid: TYPE, name, desc, needitemtype, needitemcount: 150 * page, param0: 150 * page, param1: 400 * page, param2: 100 * page } as Skill];
}));
