export const ShanHaiDupTotalStringTable = {
  attempts: 'Lượt còn: %1 lần',
  hours: 'TG Mở: %1',
  /** Where no table tells others. */
  usualHours: '14:00-14:20',
} as const;
