export const DaBaoBiStringTable = {
  STRING: [
    'Dùng Linh Ngọc thanh toán %1K Xu? (Hiện có %2 viên)',
    'Số lượt còn: %1',
    'Đã hết lượt sử dụng',
    'Hãy nhập số lượng',
    'Sử dụng',
    'K Xu',
    'Nạp',
    'Giá: %1K Xu',
  ],
};
