export const IceSnowEquipStringTable = {
  /** Freezing, and resisting it. */
  string: ['Giá trị đóng băng: %1', 'Điểm Kháng Băng: %1'],
  tips: '1. Giá trị đóng băng càng cao, tỷ lệ đóng băng kẻ địch càng lớn<br/>2. Điểm kháng băng càng cao, tỷ lệ bị đóng băng càng thấp',
} as const;
