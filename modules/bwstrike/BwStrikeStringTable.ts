export const BwStrikeStringTable = {
  strs: ['Chưa đến thời gian nhận', 'Chưa đạt điều kiện', 'HĐ còn: %1', "<font color='%1'>%2</font>"],
} as const;
