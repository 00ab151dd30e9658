/** Texts of all offers for real money. */
export const RechargeStringTable = {
  gold: '%1 KNB',
  money: '%1K Xu',
  extraGold: 'Tặng thêm %1 KNB!',
  pageBefore: 'Hoàn thành Nạp Đầu trang này mới được vào trang tiếp theo',
  timeLeft: 'Còn %1',
  leftToday: 'Hạn mua hôm nay: %1/%2 lần',
  buyInOrder: 'Vui lòng mua theo thứ tự',
  firstExtra: 'Lần mua đầu tặng thêm %1 KNB',
  extraInOrder: 'Lần đầu, sau gói trước: +%1 KNB',
} as const;
