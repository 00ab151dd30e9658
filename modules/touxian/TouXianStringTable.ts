export const TouXianStringTable = {
  TAB_NAMES: ['Phẩm Hàm', 'Nhiệm Vụ'],
  degree: 'Bậc %1',
  /** The skill of the first ten stars, and of all others. */
  skill: ['%1', "<font color='%2'>%1</font>"],
  fall: 'Phẩm Hàm bị bắn hạ',
  fallLeft: 'Trở lại sau %1 giây',
  prizeEarly: 'Hãy nhận thưởng mọi nhiệm vụ của chương này trước',
  chapterLater: 'Hoàn thành chương hiện tại trước đã',
} as const;
