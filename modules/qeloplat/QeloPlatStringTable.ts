export const QeloPlatStringTable = {
  /** Names of the member's levels, from 0; then the lines of level and points. */
  STRING: ['Chưa có hạng', 'Hội viên Đồng', 'Hội viên Bạc', 'Hội viên Vàng', 'Hội viên Kim Cương', 'Hạng Qelo: %1', 'Điểm hội viên: %1'],
  TIPS: 'Điểm hội viên tăng theo mỗi lần nạp.<br/>Lên hạng mở thêm quà và hỗ trợ riêng.',
  COMMON_STRING: ['Tài khoản: %1\nMáy chủ: %2\nNhân vật: %3\nID: %4', 'Sao chép thành công!'],
};
