/**
 * Texts of the holy lands; `UplevBossModule` fills `open` with the land's name and the time left.
 */
export const UpLevbossStringTable = {
  open: '%1 · đóng sau %2',
  closed: 'Hiện chưa có Thánh Địa nào mở',
  closing: 'Thánh Địa sắp đóng cửa, bạn sẽ rời khỏi bản đồ sau 1 phút.',
  scroll: 'Bí Quyển',
  noScroll: 'Không có Bí Quyển của Thánh Địa đang mở',
  step: '%1 · mốc %2',
  opened: 'Đã mở %1 Bí Quyển',
} as const;
