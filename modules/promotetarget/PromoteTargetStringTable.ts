/** Texts of the competition. `%1` and on are filled in. */
export const PromoteTargetStringTable = {
  closed: 'Hoạt động hiện chưa mở',
  place: 'Hạng %1',
  goals: 'Mục Tiêu',
  /** Stands above the next big prize. */
  next: '<font color="#ffd24a">★ Đại thưởng kế tiếp</font><br/>%1',
  big: '<font color="#fc9010">Đại thưởng</font><br/>%1',
  rise: 'Tăng hạng',
  closesIn: 'Chốt hạng sau %1',
  isClosed: 'Đã chốt hạng, quà gửi qua thư',
  late: 'Hôm nay chốt hạng lúc 23:00.',
  spend: 'Tiêu %1 KNB',
  spent: 'KNB đã tiêu',
  /** How scores are told that are no plain number. */
  rebirth: '%1 chuyển %2 sao',
  pieces: '%1 món',
  recharge: 'Nạp đủ %1K Xu',
  needRecharge: 'Cần nạp %1K Xu hôm nay',
  needCard: 'Cần %1',
  buyThree: 'Mua đủ ba gói trước để nhận miễn phí',
  buyLayers: 'Mua hết hai bộ đầu để mở',
  layers: ['Bộ 1', 'Bộ 2', 'Bộ 3'],
  gift: 'Gói %1',
  freeGift: 'Gói tặng miễn phí',
  withRecharge: '%1 · nạp %2K Xu hôm nay',
} as const;
