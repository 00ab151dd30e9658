/**
 * Texts of the realm land; the view also compares a lock with outgrown.
 */
export const RealmBossTabString = {
  tooLow: 'Cảnh Giới chưa đạt yêu cầu vào',
  outgrown: 'Cảnh Giới quá cao, không thể vào',
  second: 'Tầng một',
} as const;
