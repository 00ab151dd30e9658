export const ShanhaiStringTable = {
  /** Attack, defence and life of all that is grown there, then of the season with its share; last the strength that the role brings. */
  attrNames: ['+%1', '+%1', '+%1', '+%1', '+%1', '+%1', '+%1', 'Lực chiến mang theo: %1'],
  desc: 'Vào Sơn Hải Giới, lực chiến của nhân vật chỉ còn một phần nghìn. Những gì nuôi ở đây bù lại phần còn thiếu.',
  power: 'Lực chiến Sơn Hải: %1',
} as const;
