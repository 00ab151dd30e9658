/**
 * Holds the Vietnamese texts of the spirit screens and refusals; the numbered percent signs are
 * places that format fills in order.
 */
export const YuanShenEquipStringTable = {
  fuse: 'Dung Hợp',
  raiseRank: 'Tăng Bậc',
  upLevString: "<font color='#01FF00'>Công: %1<br/>Thủ: %2<br/>HP: %3</font><br/><font color='#FF0000'>TL Công: %4<br/>TL Thủ: %5<br/>TL HP: %6</font>",
  needsCore: 'Cần Trang Bị Cốt Lõi Nguyên Thần tương ứng',
  atTopRank: 'Max Bậc',
  needsGear: 'Cần Trang Bị %1',
  needsFusion: 'Cần Dung Hợp %1',
  notTransformed: 'Không thể Ảo Hóa trong thời gian Biến Thân',
} as const;
