/**
 * Texts of the daily target; %1 and %2 are filled by format().
 */
export const TimeLimitTargetStringTable = {
  notReached: 'Chưa đạt điều kiện!',
  taken: 'Đã nhận',
  closed: 'HĐ chưa mở',
  progress: '%1/%2',
  needsSupport: 'Cần Trợ Lực hôm nay %1K Xu',
} as const;
