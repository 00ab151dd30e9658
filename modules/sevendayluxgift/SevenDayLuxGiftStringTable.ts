export const SevenDayLuxGiftStringTable = {
  strs: ['Đăng nhập ngày %1 của sự kiện để nhận', '%1 ngày'],
  taken: 'Đã nhận',
  left: 'HĐ còn: %1',
} as const;
