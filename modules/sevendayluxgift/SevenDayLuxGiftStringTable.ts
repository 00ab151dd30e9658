/**
 * Texts shown to the player; format puts a value at %1.
 */
export const SevenDayLuxGiftStringTable = {
  logInOnDay: 'Đăng nhập ngày %1 của sự kiện để nhận',
  taken: 'Đã nhận',
  left: 'HĐ còn: %1',
} as const;
