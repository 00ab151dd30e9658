/**
 * Texts for awakenings that are refused and for skill levels reached.
 */
export const BodhiawakeStringTable = {
  notWorn: 'Vị trí này chưa trang bị',
  awakened: 'Đã Thức Tỉnh Thuộc Tính Này',
  toLevel2: 'Tăng lên Cấp 2',
  toLevel3: 'Tăng lên Cấp 3',
} as const;
