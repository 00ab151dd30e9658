export const RealmStringTable = {
  TAB_NAMES: { MOXIU: 'Cảnh Giới', REALMEQUIP: 'Trang Bị Cảnh Giới', REALMXIULIAN: 'Tu Luyện Cảnh Giới' },
  tips: 'Lưu ý đặc biệt về nhiệm vụ đạt chuẩn LC:<br>1. Số lượng người chơi vượt qua nhiệm vụ này trong SV càng nhiều, yêu cầu LC càng thấp<br>2. Sau khi mở nhiệm vụ, số ngày trôi qua càng nhiều, yêu cầu LC càng thấp',
  CONTENT: {
    0: "Thành công tăng đến cấp Cảnh Giới <font color='#ffea00'>%1</font>, mở khóa nội dung",
    2: 'Đến', 3: 'Hoàn Thành', 4: 'Thời gian: %1s', 8: 'Nhận', 9: 'Cấp Đột Phá Cảnh Giới: Lv%1', 11: 'Đột Phá', 12: 'Độ  Kiếp',
    13: 'Điều kiện không đủ, không thể Đột Phá', 14: 'Không đủ Thần Đan Cảnh Giới',
  },
  top: 'Đã đạt Cảnh Giới cao nhất',
} as const;
