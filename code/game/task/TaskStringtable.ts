/** Texts of the tasks. `%1` and on are filled in. */
export const TaskStringtable = {
  taskName: '%1',
  /** By the task's state; 5: on the way, with nothing to count. */
  TASK_TITLE_SECOND_STRINGS: { 0: '', 1: '', 2: '(Xong)', 3: '(Xong)', 5: '(Đang làm)' } as Readonly<Record<number, string>>,
  TASK_CONTENT_ADD_STRINGS: { 4: 'Giải mã bản đồ, tìm kho báu' },
  opensAtLevel: 'Cấp %1 mở',
  today: '%1 hôm nay',
  title: "<font color='%1'>%2</font>%3",
  times: ' lượt',
  done: ' (hết)',
  monsters: ' con',
  fightAt: 'Nên treo máy ở %1',
  TIPS_TASK_TYPE: ['', '[Tăng Bậc]', '[Thánh Địa]', '[Kerun]', '[Kiếm Giáp]', '[Cảnh Giới]', '[Hiếm]', '[Valdor]', '[Rương]', '[Thánh Địa]', '[Valdor]'],
  dailyHunt: 'Diệt yêu mỗi ngày',
  expBottle: 'Nhận Bình EXP',
  goldenHours: 'Gói ưu đãi giờ vàng',
  huntBosses: 'Săn BOSS',
  expBack: 'Tìm lại EXP',
  expDungeon: 'Phó bản EXP',
  /** A way, and what share of a level it brings. */
  LEVEL_PROMISE: '%1: +%2% cấp',
  take: 'Nhận',
  /** Why the main task does not go on by itself, and what ends that. */
  waits: {
    hunt: 'Đang diệt yêu, nhấn để đổi',
    assistant: 'Trợ Thủ đang dẫn, nhấn để đổi',
    hand: 'Bạn đang tự đi, nhấn để đổi',
    still: 'Đợi bạn, nhấn để đi (%1s)',
    fightsByHand: 'Tự đánh đang tắt, nhấn để đi',
    other: 'Xong "%1" sẽ đi tiếp',
    room: 'Ba lô đầy, hãy dọn chỗ',
    level: 'Đánh quái cho đủ cấp',
    power: 'Quá sức: đợi Lực Chiến %1, nhấn để thử lại',
    realm: 'Đột phá cảnh giới để đi tiếp',
  },
  PICKUP: { 0: 'Vật phẩm này thuộc về người khác', 2: 'Ba lô đã đầy' },
} as const;
