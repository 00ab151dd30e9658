/**
 * Holds the Vietnamese texts of the realm's windows and tips, with %1 where a value belongs and
 * markup inside some of them. The tests compare cannotBreakThrough and tooFewPills word for word,
 * so new wording has to be changed there too.
 */
export const RealmStringTable = {
  TAB_NAMES: { MOXIU: 'Cảnh Giới', REALMEQUIP: 'Trang Bị Cảnh Giới', REALMXIULIAN: 'Tu Luyện Cảnh Giới' },
  tips: 'Lưu ý đặc biệt về nhiệm vụ đạt chuẩn LC:<br>1. Số lượng người chơi vượt qua nhiệm vụ này trong SV càng nhiều, yêu cầu LC càng thấp<br>2. Sau khi mở nhiệm vụ, số ngày trôi qua càng nhiều, yêu cầu LC càng thấp',
  realmReached: "Thành công tăng đến cấp Cảnh Giới <font color='#ffea00'>%1</font>, mở khóa nội dung",
  go: 'Đến',
  time: 'Thời gian: %1s',
  take: 'Nhận',
  breakLevel: 'Cấp Đột Phá Cảnh Giới: Lv%1',
  breakThrough: 'Đột Phá',
  tribulation: 'Độ  Kiếp',
  cannotBreakThrough: 'Điều kiện không đủ, không thể Đột Phá',
  tooFewPills: 'Không đủ Thần Đan Cảnh Giới',
  top: 'Đã đạt Cảnh Giới cao nhất',
} as const;
