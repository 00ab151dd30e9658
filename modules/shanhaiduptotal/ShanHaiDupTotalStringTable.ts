export const ShanHaiDupTotalStringTable = {
  STRINGS: { 1: 'Lượt còn: %1 lần', 2: 'TG Mở: 14:00-14:20' },
} as const;
