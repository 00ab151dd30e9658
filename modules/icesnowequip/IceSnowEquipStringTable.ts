export const IceSnowEquipStringTable = {
  /** Freezing, and resisting it. */
  string: ['Giá trị đóng băng: %1', 'Điểm Kháng Băng: %1'],
  tips: '1.冰冻值越高，冻结敌人的几率越高<br/>2.抗冻值越高，被冻结的几率越低',
} as const;
