/**
 * Holds the Vietnamese texts of the friends module. The limits of 150 and 10 are written out in
 * them, so they must change together with `MOST_FRIENDS` and `MOST_BLACKLISTED`; `%1` takes the
 * other player's name.
 */
export const FriendsStringTable = {
  added: 'Thêm bạn bè thành công!',
  notOnline: 'Đối phương không online, tin nhắn bạn gửi không thành công!',
  listFull: 'Số lượng bạn bè hiện tại của bạn đã đạt giới hạn 150 người.',
  alreadyFriend: 'Người bạn thêm đã là bạn bè, không thể thêm lặp lại.',
  notYourself: 'Không thể tự thêm chính mình.',
  alreadyBlocked: 'Đối phương đã có trong danh sách đen của bạn, không thể thêm lặp lại.',
  blacklistFull: 'Danh sách đen hiện tại của bạn đã đạt giới hạn 10 người.',
  level: 'Cấp',
  befriended: '%1 đã kết bạn với bạn',
  FRIENDS_TAB: ['Tiên Minh', 'Bạn Bè', 'Kẻ Thù', 'Danh Sách Đen'],
  /** By entry of the menu, from 1. */
  FUN_STRING: ['', 'Thông Tin', 'Cửa sổ PM', 'Kết Bạn', 'Copy Tên', 'Thêm vào danh sách đen', 'Xóa Quan Hệ'],
};
