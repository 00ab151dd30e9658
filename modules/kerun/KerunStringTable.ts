/** Said of rare beasts. */
export const TEXTS = {
  points: '%1/%2', level: 'Cấp %1', top: 'Cấp cao nhất %1', growth: 'Sát thương dị thú %1', nextGrowth: ' (sao sau +%1)',
  ordinary: "<font color='%1'>+1 điểm</font>", lucky: "<font color='%1'>Bạo kích x%2! +%3 điểm</font>",
  notActive: 'Dị thú này chưa kích hoạt', isCompanion: 'Dị thú này đang đi cùng bạn', noPellet: 'Trong ba lô không có Dị Thú Đan',
  power: 'Sức mạnh dị thú <font color=\'#6bff1b\'>%1</font>',
  go: 'Xuất Chiến', goes: 'Đang Theo', auto: 'Tự Động', stop: 'Dừng Lại', breaking: 'Đột Phá', sure: 'Tuyệt quá', closing: 'Tự đóng sau %1 giây',
};

/** What a closed group asks for, by the reason why it is closed: so many beasts of the group before, and so much power. */
export const clickTips: Readonly<Record<number, string>> = {
  1: 'Cần kích hoạt %1 dị thú của nhóm trước và đạt %2 sức mạnh dị thú',
  2: 'Dị thú thượng cổ vẫn còn ngủ say. Cần %1 dị thú của nhóm trước và %2 sức mạnh để nghe thấy tiếng thở',
};

/** Colours of lucky tries, by what they bring. */
export const strUpColor: Readonly<Record<number, string>> = { 1: '#54ddff', 2: '#e477ff', 5: '#fc9010', 10: '#FFFF00' };

export const groupNames: readonly string[] = ['', 'Sơn Lâm', 'Khê Cốc', 'Hùng Lĩnh', 'Vân Hải', '', '', '', '', '', '', 'Thượng Cổ'];
