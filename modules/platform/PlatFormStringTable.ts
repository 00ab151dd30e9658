export const PlatFormStringTable = {
  STRING_MUNRA: ['Điểm Danh', 'Điểm Danh Bù', 'Tốn: %1', 'Chỉ có thể nhận khi đăng nhập bằng Mini Client Munra'],
  STRING: ['Nhận quà', 'Tải Đại Sảnh', 'Hộp Tải'],
  NEED_WEIDUAN_STRING: 'Vui lòng đăng nhập qua Mini Client/Hộp Tải/Đại Sảnh để nhận',
  NEED_VIP_STRING: 'Không đủ cấp hội viên, không thể nhận',
  NEED_TIPS_STRING: 'Chưa đạt điều kiện nhận',
  VIP_STRING: 'Cấp hội viên nền tảng hiện tại Lv%1',
} as const;
