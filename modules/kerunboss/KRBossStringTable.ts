export const KRBossStringTable = {
  layer: 'Đảo %1',
  tooMany: 'Vượt quá số lượt có thể thêm hôm nay',
  buyable: 'Hôm nay còn có thể thêm %1',
  used: 'Đã thêm lượt khiêu chiến',
  held: 'Đang có: %1',
} as const;
