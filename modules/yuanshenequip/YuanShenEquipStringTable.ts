export const YuanShenEquipStringTable = {
  OPEN_ARR: ['Dung Hợp', 'Tăng Bậc'],
  upLevString: "<font color='#01FF00'>Công: %1<br/>Thủ: %2<br/>HP: %3</font><br/><font color='#FF0000'>TL Công: %4<br/>TL Thủ: %5<br/>TL HP: %6</font>",
  string: [
    'Đã ảo hóa',
    'Cần Trang Bị đạt Bậc %1',
    'Cần Trang Bị đạt Bậc %1',
    'Cần Trang Bị Cốt Lõi Nguyên Thần tương ứng',
    'Max Bậc',
    'Cần Trang Bị %1',
    'Cần Dung Hợp %1',
    'Không thể Ảo Hóa trong thời gian Biến Thân',
    'Không thể Dung Hợp trong thời gian Biến Thân',
  ],
} as const;
