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
  before: "<font color='#ff3d3d'>Cần chúc phúc cấp trước</font>",
  /** Of five levels each. */
  grades: ['Sơ Phẩm', 'Lương Phẩm', 'Thượng Phẩm', 'Tinh Phẩm', 'Cực Phẩm', 'Linh Phẩm', 'Tiên Phẩm', 'Thần Phẩm', 'Thánh Phẩm'],
} as const;
