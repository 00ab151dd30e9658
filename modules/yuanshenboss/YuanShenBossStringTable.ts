/**
 * Texts for temples and dragons, looked up by key; %1 and %2 mark the places for values.
 */
export const YuanShenBossStringTable = {
  opens: 'Mở ngày %1 của máy chủ',
  chances: 'Còn %1/%2 lượt',
  event: 'Sự Kiện',
  chance: 'Thêm lượt sau %1',
  nextType: 'Điện mới sau %1',
  dragon: 'Rồng thứ %1',
  killer: 'Diệt: %1',
  pearls: 'Long Châu: %1',
  needs: 'Cần %1 Long Châu',
  asleep: 'Rồng chưa trở lại',
} as const;
