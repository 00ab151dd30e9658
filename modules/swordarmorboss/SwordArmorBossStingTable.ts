/**
 * StringUtils.format puts the layer or the tiredness in place of %1.
 */
export const SwordArmorBossStingTable = {
  ruins: 'Quy Khư %1',
  tired: 'Mệt mỏi: %1',
} as const;
