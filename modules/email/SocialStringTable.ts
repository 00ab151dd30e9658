/**
 * Holds the Vietnamese texts of the mail screens, with `%1` where a value goes. In `EMAIL_DELETE`
 * position carries meaning: the first text is for when no mail is ticked, the second for when some
 * are.
 */
export const SocialStringTable = {
  TAB_NAMES: ['Thư'],
  /** More than a day, at most one. */
  EMAIL_STATE_LEFT_TIME: ['Còn %1 ngày', 'Ít hơn 1 ngày'],
  EMAIL_AUTHOR: 'Người gửi: %1',
  EMAIL_CONTENT: 'Thời gian gửi: %1',
  EMAIL_AWARD_ATTACH: "Dùng <font color='#FF00FF'>%1</font> KNB nhận đính kèm",
  EMAIL_AWARD_ENOUGH: 'Nhận đính kèm thư [Thiếu KNB]',
  EMAIL_NOTICE_CANT_DELETE_ATTACH: 'Thư đã chọn có đính kèm, không thể xóa',
  EMAIL_CANTAWARD: 'Không có quà để nhận',
  EMAIL_STATE_CANT_DELETE: 'Ko thể xóa',
  EMAIL_DELETE: ['Chưa đánh dấu thư nào: xóa tất cả %1 thư?', 'Xóa %1 thư đã đánh dấu?'],
  EMAIL_BAG: 'Túi không đủ trống',
  GET_EMAIL: 'Vui lòng nhận riêng thư từ Trang Chủ',
  GO_EMAIL: 'Đến Thư',
  SYS_STRING2: "<font style='color:#6bff1b;'>Trong thư còn <font color='#ffff00'>Trang Bị Hiếm</font> chưa nhận</font>",
};
