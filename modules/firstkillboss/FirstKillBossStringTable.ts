/**
 * Texts of the prize pages; StringUtils.format fills %1 and %2, so 'Diệt đầu: %1' receives the
 * killer's name.
 */
export const FirstKillBossStringTable = {
  own: 'Tự mình đánh bại',
  first: 'Diệt đầu toàn máy chủ',
  worship: 'Bái phục người diệt đầu',
  nobody: 'Chưa ai diệt',
  killer: 'Diệt đầu: %1',
  late: 'Đã có người diệt đầu',
  nobodyYet: 'Chưa ai diệt BOSS này, chưa thể bái phục',
  notYet: 'Hãy đánh bại BOSS này trước',
  progress: '%1/%2',
  left: 'Kết thúc sau %1',
} as const;
