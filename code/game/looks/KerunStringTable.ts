/** Said of rare beasts. */
export const TEXTS = {
  points: '%1/%2', level: 'Cấp %1', top: 'Cấp cao nhất %1', growth: 'Sát thương Dị Thú %1', nextGrowth: ' (sao sau +%1)',
  notActive: 'Dị thú này chưa kích hoạt', isCompanion: 'Dị thú này đang đi cùng bạn', noPellet: 'Trong ba lô không có Dị Thú Đan',
  power: 'Sức mạnh Dị Thú <font color=\'#6bff1b\'>%1</font>',
  go: 'Xuất Chiến', goes: 'Đang Theo', auto: 'Tự Động', stop: 'Dừng Lại', breaking: 'Đột Phá', awake: 'Dị Thú Thức Giấc',
};

/** What a closed group asks for, by the reason why it is closed: so many beasts of the group before, and so much power. */
export const clickTips: Readonly<Record<number, string>> = {
  1: 'Cần kích hoạt %1 Dị Thú của nhóm trước và đạt %2 sức mạnh Dị Thú',
  2: 'Dị thú thượng cổ vẫn còn ngủ say. Cần %1 dị thú của nhóm trước và %2 sức mạnh để nghe thấy tiếng thở.',
};

export const groupNames: readonly string[] = ['', 'Sơn Lâm', 'Khê Cốc', 'Hùng Lĩnh', 'Vân Hải', '', '', '', '', '', '', 'Thượng Cổ'];
