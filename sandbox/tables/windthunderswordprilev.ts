import type { Rows } from './Tables';

/** What each thunder level grants, in blocks of ten rows. */
export const rows: Rows = Object.fromEntries(Array.from({ length: 9 }, (_, i) => {
  const id = 10 * i + 1;
  return [id, { id, cpri: [`Sát thương Thiên Lôi +${5 * (i + 1)}%~1`, `Kháng Thiên Lôi +${3 * (i + 1)}%~2`, ...(i > 2 ? ['Vào Lôi Trì mỗi ngày thêm một lần~3'] : [])].join('*') }];
}));
