export const ShanhaiStringTable = {
  attrNames: [
    'Công Sơn Hải: %1',
    'Thủ Sơn Hải: %1',
    'HP Sơn Hải: %1',
    'Công tiến độ: %1',
    'Thủ tiến độ: %1',
    'HP tiến độ: %1',
    'Tiến độ tăng thêm: %1',
    'Lực chiến mang theo: %1',
  ],
  desc: 'Vào Sơn Hải Giới, lực chiến của nhân vật chỉ còn một phần nghìn. Những gì nuôi ở đây bù lại phần còn thiếu.',
  power: 'Lực chiến Sơn Hải: %1',
} as const;
