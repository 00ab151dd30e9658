export const ZhuanshengBossStringTable = {
  rebirths: '%1 Chuyển',
  locked: 'Cần %1 Chuyển',
  killer: 'Diệt: %1',
  strongest: 'Đánh mạnh nhất: %1',
} as const;
