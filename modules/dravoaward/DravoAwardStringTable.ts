export const DravoAwardStringTable = {
  STRING: [
    'Cần VIP%1 mới được nhận',
    'Chưa đạt cấp, không thể nhận!',
    'Hiện tại Dravo VIP Lv%1',
    'Nhiều ĐQ phúc lợi Vonek, hãy theo dõi trang chủ',
    'Hộp Tải',
    'Nhận quà',
    'Không có kết nối',
    '_Cấp VIP',
    '_Cấp Quà',
  ],
  TABSTRING: ['Quà VIP', 'Quà Điện Thoại', 'Xác thực danh tính'],
};
