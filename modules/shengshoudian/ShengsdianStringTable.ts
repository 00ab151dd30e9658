/**
 * Texts of the temple's module and views; StringUtils.format fills in the numbered places.
 */
export const ShengsdianStringTable = {
  stays: 'Còn lại %1',
  comes: 'Thánh Thú tới lúc %1:00',
  asleep: 'Thánh Thú chưa tới',
  event: 'Sự Kiện',
  page: '%1/%2',
  level: 'Cấp %1',
} as const;
