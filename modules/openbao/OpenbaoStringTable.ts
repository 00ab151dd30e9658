/** Texts of the opening boss. `%1` and on are filled in. */
export const OpenbaoStringTable = {
  /** By place, the fourth first. */
  colors: ['#56cdff', '#f9da5f', '#fb9129', '#30ff35'],
  fight: 'Đánh BOSS',
  alive: '<font color="#6bff1b">Đang chờ người đến</font>',
  comes: 'Trở lại lúc %1',
  away: 'BOSS không có mặt',
  fallen: 'Lần trước bị <font color="#fc9010">%1</font> hạ',
  times: 'Hôm nay đã ngã %1 lần',
  result: 'Hạng: <font color="#fc9010">%1</font>',
  unranked: 'Chưa xếp hạng',
  nobody: 'Trống',
  RULE_TXT: [
    '<font color="#fc9010">Giờ mở</font>', 'Trong những ngày đầu của máy chủ: %1.',
    '<font color="#fc9010">Diễn biến</font>', 'Mọi người cùng đánh một BOSS. BOSS gục thì trận kết thúc, lần sau lại đến.',
    '<font color="#fc9010">Phần thưởng</font>', 'Hạng tính theo tổng sát thương, thưởng gửi qua thư.',
  ].join('<br/>'),
} as const;
