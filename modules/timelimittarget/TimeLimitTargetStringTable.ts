export const TimeLimitTargetStringTable = {
  str: ['Chưa đạt điều kiện!', 'Đã nhận', 'HĐ còn:', 'HĐ chưa mở', '%1/%2', 'Trợ Lực %1/%2 Xu', 'Cần Trợ Lực hôm nay %1K Xu'],
} as const;
