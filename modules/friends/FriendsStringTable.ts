export const FriendsStringTable = {
  FRIENDS_MESS: [
    'Thêm bạn bè thành công!',
    'Đối phương không online, tin nhắn bạn gửi không thành công!',
    'Số lượng bạn bè hiện tại của bạn đã đạt giới hạn 150 người.',
    'Người bạn thêm đã là bạn bè, không thể thêm lặp lại.',
    'Không thể tự thêm chính mình.',
    'Đối phương đã có trong danh sách đen của bạn, không thể thêm lặp lại.',
    'Danh sách đen hiện tại của bạn đã đạt giới hạn 10 người.',
    'Cấp',
    '%1 đã kết bạn với bạn',
  ],
  FRIENDS_TAB: ['Tiên Minh', 'Bạn Bè', 'Kẻ Thù', 'Danh Sách Đen'],
  /** By entry of the menu, from 1. */
  FUN_STRING: ['', 'Thông Tin', 'Cửa sổ PM', 'Kết Bạn', 'Copy Tên', 'Thêm vào danh sách đen', 'Xóa Quan Hệ'],
};
