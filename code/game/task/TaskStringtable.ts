/** Texts of the tasks. `%1` and on are filled in. */
export const TaskStringtable = {
  /** Round a task's name; the treasure map's. */
  TASK_TITLE_FIRST_STRINGS: { 0: '%1', 5: 'Bản Đồ Kho Báu' },
  /** By the task's state; 5: on the way, with nothing to count. */
  TASK_TITLE_SECOND_STRINGS: { 0: '', 1: '', 2: '(Xong)', 3: '(Xong)', 5: '(Đang làm)' } as Readonly<Record<number, string>>,
  TASK_CONTENT_ADD_STRINGS: { 4: 'Giải mã bản đồ, tìm kho báu' },
  TASK_STRING: {
    0: 'Cấp %1 mở', 8: '%1 hôm nay', 13: "<font color='%1'>%2</font>%3", 14: ' lượt', 15: ' (hết)', 17: ' con', 18: 'Hôm nay đã hết lượt đánh BOSS',
  },
  TASK_SPECIAL: { 14: 'Nên treo máy ở %1' },
  TIPS_TASK_TYPE: ['', '[Tăng Bậc]', '[Thánh Địa]', '[Kerun]', '[Kiếm Giáp]', '[Cảnh Giới]', '[Hiếm]', '[Valdor]', '[Rương]', '[Thánh Địa]', '[Valdor]'],
  /** Ways to gain levels. */
  LEVEL: { 1: 'Diệt yêu mỗi ngày', 2: 'Nhận Bình EXP', 3: 'Gói ưu đãi giờ vàng', 5: 'Săn BOSS', 6: 'Tìm lại EXP', 7: 'Phó bản EXP' } as Readonly<
    Record<number, string>
  >,
  /** A way, and what share of a level it brings. */
  LEVEL_PROMISE: '%1: +%2% cấp',
  REALM: { 8: 'Nhận' },
  PICKUP: { 0: 'Vật phẩm này thuộc về người khác', 2: 'Ba lô đã đầy' },
} as const;
