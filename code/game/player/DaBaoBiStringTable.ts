/**
 * Vietnamese texts about paying with jade; %1 and %2 mark inserted values.
 */
export const DaBaoBiStringTable = {
  payWithJade: 'Dùng Linh Ngọc thanh toán %1K Xu? (Hiện có %2 viên)',
  usesLeft: 'Số lượt còn: %1',
  noUsesLeft: 'Đã hết lượt sử dụng',
  unit: 'K Xu',
  price: 'Giá: %1K Xu',
};
