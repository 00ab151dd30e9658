import type { skills } from '#game/data/skills';
import { ordinaryKinds } from '#modules/waiguan/grades';
import type { RowFor, Rows } from './Tables';

const told = [
  ['Thiên Lý', 'Đường xa mấy cũng thành gần. Thuộc tính Thú Cưỡi tăng 10%.'], ['Kiếm Tâm', 'Kiếm chưa rút, lòng đã sắc. Thuộc tính Thần Binh tăng 10%.'],
  ['Thừa Phong', 'Gió nào cũng là gió thuận. Thuộc tính Cánh tăng 10%.'], ['Kim Cang', 'Áo không rách, người không lui. Thuộc tính Chiến Giáp tăng 10%.'],
];

/** The skill of each grade, which its book teaches. */
export const rows = Object.fromEntries(ordinaryKinds.map(({ skill: id, book }, i) => {
  const type = Math.floor(id / 1000);
  return [id, { id, type, rid: type, level: 1, name: told[i][0], desc: told[i][1], power: 1000, needitemtype: book, needitemcount: 1 }];
})) as unknown as Rows<RowFor<typeof skills>>;
