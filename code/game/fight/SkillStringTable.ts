/** What skills tell the player; by the numbers that screens know them by. */
export const SkillStringTable = {
  STRING: {
    6: 'Học kỹ năng',
    7: 'Nâng cấp',
    10: 'Chức năng %1 chưa mở',
    15: 'Nâng cấp',
    16: 'Học',
    18: 'Còn %1 phút',
    19: 'Cấp %1',
    20: 'Hồi chiêu: %1 giây',
    21: 'Hiệu quả cấp %1',
    22: 'Cần học %1 cấp %2 trước',
    23: 'Đạt cảnh giới %1 mới mở kỹ năng này',
    24: 'Đang biến thân Nguyên Thần, không thể học hoặc nâng kỹ năng',
  } as Readonly<Record<number, string>>,
  /** One of a phone's buttons that casts nothing. */
  FREE_BUTTON: 'Nút trống',
  /** Headings of a skill's tip. */
  TIP: { now: 'Hiệu quả hiện tại', next: 'Cấp tiếp theo', needs: 'Cần có', top: 'Đã đạt cấp cao nhất', most: 'Tối đa %1' },
  /** Pages of the skill dialog, and the role level that each asks for. */
  TAB_NAMES: [
    { name: 'Kỹ Năng', needlev: 1 },
    { name: 'Tâm Pháp', needlev: 60 },
  ],
} as const;
