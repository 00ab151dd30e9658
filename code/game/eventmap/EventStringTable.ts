/** What all event maps say. */
export const EventStringTable = {
  closed: 'Sự kiện chưa mở',
  opensAt: 'Sự kiện mở lúc %1',
  weekdays: ['Chủ Nhật', 'thứ Hai', 'thứ Ba', 'thứ Tư', 'thứ Năm', 'thứ Sáu', 'thứ Bảy'],
  left: 'Còn lại: %1',
  waits: 'Chờ bắt đầu',
  nobody: 'Trống',
  unranked: 'Chưa xếp hạng',
  points: 'Điểm: %1',
  prize: 'Đạt %1 điểm',
  prizesTaken: 'Đã nhận hết quà điểm',
  info: 'Luật Và Thưởng',
  rules: 'Luật Chơi',
  placePrizes: 'Thưởng Hạng',
  pointPrizes: 'Thưởng Điểm',
  life: '%1%',
  noPrizes: 'Không có quà điểm',
} as const;
