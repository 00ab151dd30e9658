/** Texts of the window for making. */
export const ComposeStringTable = {
  tabs: ['Trang Bị', 'Đan Dược', 'Bảo Thạch', 'Vật Phẩm'],
  displace: 'Hoán Đổi',
  short: 'Không đủ nguyên liệu',
  threeFirst: 'Hãy đặt đủ 3 trang bị vào ô nguyên liệu',
  wornFirst: 'Chưa mặc đủ trang bị theo yêu cầu',
  enoughGems: 'Loại ngọc này đã đủ 12 viên',
  bead: 'Chưa thể hợp thành Châu EXP',
  /** A colour and a realm. */
  realm: "<font color='%1'>Cần cảnh giới %2</font>",
  /** A colour, what has to be worn, how many are and how many it takes. */
  worn: "<font color='%1'>%2 (%3/%4)</font>",
  lesser: 'Thiếu đan thì tự hợp từ đan bậc thấp hơn',
  level: 'Bậc %1',
  upTo: 'Đến bậc %1',
  next: 'Bậc %1 (kế tiếp)',
  ordinary: 'Ba trang bị cùng bậc của sáu vị trí thường hợp thành một trang bị bậc cao hơn.<br/>Trang bị đang mặc không bị dùng làm nguyên liệu.',
  rarer: 'Ba trang bị cùng vị trí, cùng bậc hợp thành một trang bị bậc cao hơn.<br/>Trang bị đang mặc không bị dùng làm nguyên liệu.',
} as const;
