/** Grades of both arenas, the lowest first. */
export const gradeNames = ['Tập Kiếm', 'Đồng Kiếm', 'Ngân Kiếm', 'Kim Kiếm', 'Ngọc Kiếm', 'Kiếm Khách', 'Kiếm Hiệp', 'Kiếm Tôn', 'Kiếm Thánh', 'Kiếm Tiên', 'Kiếm Thần'];

/** What reaching a grade brings: more with each. */
export const gradeAward = (grade: number): string => `980000715*${10 * grade}|980000930*${grade}|4*${20_000 * grade}`;

const first = 1100;
const step = 100;

/** Seasons begin at 1000, in the lowest. */
export const rows = Object.fromEntries(gradeNames.map((name, i) => [i + 1, {
  id: i + 1, name, lev1: i ? first + step * (i - 1) : 0, lev2: first + step * i - 1, iconname: `img_grade_${i + 1}`, ...(i && { award: gradeAward(i) }),
}]));
