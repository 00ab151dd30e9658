export const DailySignStringTable = {
  STRING: [
    'Điểm danh %1 ngày',
    'Ngày %1',
    'Điểm Danh',
    'Điểm danh bù',
    'Điểm danh bù tốn 200 KNB, ĐQ Chí Tôn: Điểm danh bù miễn phí 5 lần|ĐQ Vàng: Điểm danh bù miễn phí 2 lần>>',
    'Tốn 200 KNB điểm danh bù 1 lần chứ?',
    "Hiện tại còn có thể điểm danh bù miễn phí <font color='#6bff1b'>%1 lần</font>",
    'Thiếu KNB, không thể điểm danh bù!',
    'Lượt điểm danh bù miễn phí: %1',
    '%1.%2',
  ],
  done: 'Hôm nay đã điểm danh',
  notMissed: 'Không thể điểm danh bù ngày này',
} as const;
