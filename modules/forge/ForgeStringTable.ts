/** Texts of the forge. */
export const ForgeStringTable = {
  level: 'Cấp %1',
  blessed: 'Chúc phúc cấp %1',
  suit: 'Bộ Chúc Phúc %1',
  /** How many places count, of how many. */
  suitNeed: 'Tổng cấp chúc phúc từ %1 đến %2: %3/%4',
  noSuit: 'Chưa kích hoạt bộ chúc phúc nào',
  needLevel: "Cần cường hóa cấp <font color='%1'>%2</font>",
  reached: "<font color='#6bff1b'>Đã chúc phúc</font>",
  before: "<font color='#ff3d3d'>Cần xong cấp trước đó</font>",
  /** Of five levels each. */
  grades: ['Sơ Phẩm', 'Lương Phẩm', 'Thượng Phẩm', 'Tinh Phẩm', 'Cực Phẩm', 'Linh Phẩm', 'Tiên Phẩm', 'Thần Phẩm', 'Thánh Phẩm'],
  gradeGives: '%1: Công +%2   Thủ +%3   HP +%4',
  // ---- gems
  pageBefore: 'Cần khảm đủ 12 viên %1 trước',
  realm: '%1 cần cảnh giới %2',
  slotPage: 'Cần mở trang %1 trước',
  locked: 'Ô này chưa mở',
  smallFirst: 'Hãy khảm đủ bảo thạch nhỏ trước',
  wrongKind: 'Bảo thạch này không hợp với vị trí đó',
  empty: 'Ô này chưa khảm bảo thạch',
  gemTop: 'Bảo thạch đã đạt cấp tối đa',
  allFirst: 'Cần khảm %1 cho đủ 12 trang bị mới có thể nâng cấp',
  none: 'Chưa có bảo thạch',
  setAll: 'Khảm nhanh',
  raiseAll: 'Nâng cấp nhanh',
  setFromBag: 'Lấy %1 trong ba lô ra để khảm?',
  raiseFromBag: 'Dùng %1 trong ba lô để nâng cấp?',
  openSlot: 'Dùng %1 %2 để mở ô này?',
  /** Where a gem goes. */
  goesTo: 'Khảm vào: %1',
  pageGem: 'giữa trang %1, khi đủ %2 bảo thạch nhỏ',
  worth: 'Cần tổng cộng %1 viên cấp 1',
  next: 'Cấp sau',
  topLevel: 'Cấp %1 là cấp tối đa',
  tier: 'Bộ %1 bậc %2',
  tierNeed: '%1 cấp %2: %3/%4<br/>Tổng cấp bảo thạch nhỏ: %5/%6',
} as const;
