export const DaBaoBiStringTable = {
  STRING: [
    'Dùng Thẻ Nạp thanh toán %1K Xu? (Hiện có %2K Xu)',
    'Số lượt còn: %1',
    'Đã hết lượt sử dụng',
    'Hãy nhập số lượng',
    'Sử dụng',
    'K Xu',
    'Nạp',
    'Giá: %1K Xu',
  ],
};
