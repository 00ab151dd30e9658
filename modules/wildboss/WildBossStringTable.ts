/**
 * Vietnamese texts of the field bosses; StringUtils.format puts its arguments in for %1 and %2.
 */
export const WildBossStringTable = {
  layer: 'Tầng %1',
  living: '%1 BOSS đang thức',
  farBelow: 'BOSS này thấp hơn bậc Chuyển Sinh của bạn nhiều. Vẫn muốn đến?',
  otherBosses: 'Có BOSS dã ngoại mới vừa sức bạn. Xem nhé!',
  dropOf: '%1 vừa hạ BOSS',
  dropAt: '%1 · %2',
  closes: 'Tự đóng sau %1 giây',
} as const;
