export const QeloPlatStringTable = {
  rank: 'Hạng Qelo: %1',
  points: 'Điểm hội viên: %1',
  /** What members are called, from those without a level on. */
  levels: ['Chưa có hạng', 'Hội viên Đồng', 'Hội viên Bạc', 'Hội viên Vàng', 'Hội viên Kim Cương'],
  TIPS: 'Điểm hội viên tăng theo mỗi lần nạp.<br/>Lên hạng mở thêm quà và hỗ trợ riêng.',
  account: 'Tài khoản: %1\nMáy chủ: %2\nNhân vật: %3\nID: %4',
  copied: 'Sao chép thành công!',
};
