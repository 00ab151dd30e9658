/** Texts of the pack. */
export const PackStringTable = {
  /** Taking gear back from anywhere is a privilege, and so is the storage. */
  huishoustar: 'VIP 5 có thể luyện hóa trang bị ở bất cứ đâu. Đến gặp Thợ Luyện Hóa tại Côn Lôn Thành?',
  cangkustr: 'VIP 2 có thể mở kho ở bất cứ đâu. Nếu chưa đạt, hãy đến gặp Thủ Khố Nhân tại Côn Lôn Thành.',
  seeVip: 'Xem VIP',
  goNow: 'Đến Ngay',
  seeCards: 'Xem thẻ',
  /** Its tabs, by client sort. */
  TABS: ['Tất cả', 'Trang bị', 'Vật phẩm', 'Nguyên liệu', 'Bảo thạch', 'Nhiệm vụ', 'Đan dược'],
  CAPACITY: 'Sức chứa %1/%2',
  USEPACKAGEPAG: 'Đã mở thêm %1 ô ba lô',
  keysHeld: 'Ba lô có sẵn %1 chìa khóa, dùng là mở thêm ô',
  /** Why no more cells can be bought at once. */
  NO_MORE_CELLS: { money: 'Không đủ KNB để mua thêm ô', limit: 'Đã đạt giới hạn mua ô ba lô', cells: 'Ba lô không còn ô nào để mở' },
  DISCARD: 'Vứt bỏ %1? Vật phẩm sẽ mất vĩnh viễn.',
  SPLIT: 'Tách bao nhiêu ra ô mới?',
  /** What can be done with an item. */
  ACTIONS: {
    wear: 'Trang bị',
    use: 'Sử dụng',
    useAll: 'Dùng hết',
    choose: 'Mở quà',
    look: 'Xem',
    split: 'Tách',
    store: 'Cất vào kho',
    takeOut: 'Lấy ra',
    tell: 'Khoe',
    discard: 'Vứt bỏ',
  },
};
