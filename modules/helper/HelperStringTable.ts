/** Texts of the assistant. `%1` and on are filled in. */
export const HelperStringTable = {
  BOSSSTRINGS: [
    'Thần Điện Kiếm Giáp', 'Vùng Đất Cảnh Giới', 'BOSS Hiếm', 'Tăng Bậc Thánh Địa', 'BOSS Kerun', 'BOSS Valdor', 'Hẻm Núi Hoang Cổ', 'Dãy Núi Long Tức', 'BOSS Thế Giới',
    'Thủ Lĩnh Cảnh Giới', 'Thánh Thú Điện', 'Tự ghép trang bị nhóm 1', 'Tự ghép trang bị nhóm 2',
  ],
  TIPS: {
    level: 'Trợ Thủ cấp %1/%2',
    opens: 'Trợ Thủ cấp %1 mở',
    tooLow: 'Cần Trợ Thủ cấp %1',
    left: 'Còn %1',
    extended: 'Được dùng thêm %1',
    start: 'Bắt đầu',
    stop: 'Dừng lại',
    buy: 'Kích hoạt (%1K Xu)',
    renew: 'Gia hạn (%1K Xu)',
    upgrade: 'Nâng cấp (%1K Xu)',
  },
  /** What each level opens. */
  ACTIVESTRINGS: [
    'Tự đến Thần Điện Kiếm Giáp, Vùng Đất Cảnh Giới, BOSS Hiếm, BOSS Thế Giới, và tự ghép trang bị.', 'Tự đến Tăng Bậc Thánh Địa và BOSS Kerun.', 'Tự đến BOSS Valdor.',
    'Tự đến Thủ Lĩnh Cảnh Giới.', 'Tự đến Hẻm Núi Hoang Cổ.', 'Tự đến Thánh Thú Điện.', 'Tự đến Dãy Núi Long Tức.',
  ],
  reached: 'Trợ Thủ đã lên <font color="#ffea00">cấp %1</font>!<br/>%2',
  next: 'Cấp %1 → Cấp %2',
  COMMON_TIPS: 'Trợ Thủ tự đưa bạn đến đánh những BOSS đã chọn. Khi không còn con nào thức, Trợ Thủ treo máy ở bản đồ BOSS Dã Ngoại hợp với bạn.%1 Mỗi lần mua thêm 30 ngày và một cấp.',
  KEY: ' Phím A để bật hoặc tắt.',
} as const;
