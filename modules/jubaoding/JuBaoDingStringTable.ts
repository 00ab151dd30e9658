export const JuBaoDingStringTable = {
  tab_name: ['Đỉnh Bạc', 'Đỉnh Kỵ', 'Đỉnh Binh', 'Đỉnh Y', 'Đỉnh Dực'],
  GREEN: '#6bff1b', GRAY: '#a4a4a4', RED: '#ff4d4d',
  left: 'Lượt còn hôm nay: %1',
  cooling: 'Có thể nhận sau: %1',
  none: 'Hôm nay đã hết lượt',
  ready: 'Có thể nhận!',
  tooEarly: 'Đỉnh còn nóng, hãy chờ thêm',
  allLocked: 'Cần GM cấp %1 và ngày mở server thứ %2 mới có thể nhận hết một lượt.',
  bonus: '(+%1)',
  closed: 'Đỉnh này chưa mở',
  card: 'Thẻ Vàng: lửa nguội nhanh hơn 2 phút',
  icon: '%1 đỉnh đầy',
} as const;
