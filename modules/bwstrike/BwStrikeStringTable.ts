/**
 * Keeps the Vietnamese texts of the strike cards and their countdown.
 */
export const BwStrikeStringTable = {
  notYet: 'Chưa đến thời gian nhận',
  notReached: 'Chưa đạt điều kiện',
  timeLeft: 'HĐ còn: %1',
  coloured: "<font color='%1'>%2</font>",
} as const;
