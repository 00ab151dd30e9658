export const BodhiawakeStringTable = {
  strs: [
    'HĐ Kết Thúc Sau: %1',
    '%1K Xu',
    'Không trong thời gian hoạt động!',
    'Vị trí này chưa trang bị',
    'Đã Thức Tỉnh Thuộc Tính Này',
    'Tăng lên Cấp 2',
    'Tăng lên Cấp 3',
  ],
} as const;
