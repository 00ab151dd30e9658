/** What skills tell the player. */
export const SkillStringTable = {
  learnSkill: 'Học kỹ năng',
  functionClosed: 'Tính năng %1 chưa mở',
  raise: 'Nâng Cấp',
  learn: 'Học',
  minutesLeft: 'Còn %1 phút',
  level: 'Cấp %1',
  coolDown: 'Hồi chiêu: %1 giây',
  effectOfLevel: 'Hiệu quả cấp %1',
  needsSkill: 'Cần học %1 cấp %2 trước',
  needsRealm: 'Đạt cảnh giới %1 mới mở kỹ năng này',
  notAsSpirit: 'Đang biến thân Nguyên Thần, không thể học hoặc nâng kỹ năng',
  /** One of a phone's buttons that casts nothing. */
  FREE_BUTTON: 'Nút trống',
  /** Headings of a skill's tip. */
  TIP: { now: 'Hiệu quả hiện tại', next: 'Cấp tiếp theo', needs: 'Yêu cầu', top: 'Đã đạt cấp cao nhất', most: 'Tối đa %1' },
  /** Pages of the skill dialog, and the role level that each asks for. */
  TAB_NAMES: [
    { name: 'Kỹ Năng', needlev: 1 },
    { name: 'Tâm Pháp', needlev: 60 },
  ],
} as const;
