export const ShanHaiDupTotalStringTable = {
  attempts: 'Lượt còn: %1 lần',
  hours: 'TG Mở: 14:00-14:20',
} as const;
