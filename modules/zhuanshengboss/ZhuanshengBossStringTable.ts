export const ZhuanshengBossStringTable = {
  rebirths: '%1 Chuyển',
  /** Where there is little room. */
  short: '%1C',
  locked: 'Cần %1 Chuyển',
  killer: 'Diệt: %1',
  strongest: 'Đánh mạnh nhất: %1',
} as const;
