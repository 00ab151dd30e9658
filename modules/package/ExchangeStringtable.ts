/** Texts of exchanges. */
export const ExchangeStringtable = {
  limit: 'Giới hạn đổi: %1',
  unlimited: 'không có',
  /** Points by their kind. */
  NAMES: { 0: 'Điểm', 9: 'Điểm Tầm Bảo' } as Readonly<Record<number, string>>,
  /** An amount and its points: of one, and of all. */
  PRICE: 'Đơn giá: %1  %2',
  SUM: 'Tổng: %1  %2',
};
