export const ActNoticeStringTable = {
  STRING: ['Kết thúc', 'Vào H.Động', 'Xem HĐ cả ngày', 'HĐ hôm nay đã kết thúc', 'Mở', '%1:%2:%3 kết thúc', '%1:00:00 kết thúc', '00', ':'],
} as const;
