/**
 * Texts of the title's screens; `StringUtils.format` puts its first argument at %1, the second at
 * %2.
 */
export const TouXianStringTable = {
  ranks: 'Phẩm Hàm',
  tasks: 'Nhiệm Vụ',
  degree: 'Bậc %1',
  firstSkill: '%1',
  laterSkill: "<font color='%2'>%1</font>",
  fall: 'Phẩm Hàm bị bắn hạ',
  fallLeft: 'Trở lại sau %1 giây',
  prizeEarly: 'Hãy nhận thưởng mọi nhiệm vụ của chương này trước',
  chapterLater: 'Hoàn thành chương hiện tại trước đã',
} as const;
