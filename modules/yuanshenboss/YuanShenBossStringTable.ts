export const YuanShenBossStringTable = {
  opens: 'Ngày %1 của máy chủ mở',
  chance: 'Thêm lượt sau %1',
  nextType: 'Điện mới sau %1',
  dragon: 'Rồng thứ %1',
  killer: 'Diệt: %1',
  pays: 'Long Châu: %1/%2',
} as const;
