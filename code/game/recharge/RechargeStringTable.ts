/** Texts of all offers for real money. */
export const RechargeStringTable = {
  STRING: [
    '%1 KNB',
    '%1K Xu',
    'Tặng thêm %1 KNB!',
    'Hoàn thành Nạp Đầu trang này mới được vào trang tiếp theo',
    'Số tiền nạp trước hiện có: %1',
    'Còn %1 tiếng',
    'Còn %1',
    'Lên thẳng %1 Chuyển',
    'Hạn mua hôm nay: %1/%2 lần',
    'Vui lòng mua theo thứ tự',
    'Tính năng chưa mở!',
    'Reset mỗi ngày',
    'Lần mua đầu tặng thêm %1 KNB',
  ],
} as const;
