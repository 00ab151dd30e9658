/**
 * Holds the texts of the week's screens, where %1 to %3 are places to be filled in. The first
 * entry of dayStr is blank so that a day is its own index: dayStr[3] is 'Ngày 3'. The units are
 * keyed by number with gaps, so a lookup can give undefined.
 */
export const SevenDayGiftStringTable = {
  tabs: ['Quà Lớn', 'Mục Tiêu Ngày', 'Quà Bảy Ngày'],
  strs: [
    'Chưa đáp ứng điều kiện!', 'HĐ còn:', 'Hoạt động đã kết thúc!', 'HĐ chưa mở!', "<font color='#fff9c9'>%1</font>",
    "<font color='#30ff35'>%1/%2</font><font color='#fff9c9'>%3</font>", "<font color='#ff3d3d'>%1/%2</font><font color='#fff9c9'>%3</font>", 'Ngày %1', 'hoặc', 'Nhận', 'Đến',
  ],
  target_str: ['Chưa đạt điều kiện!', 'Đã nhận', 'HĐ còn:', 'HĐ chưa mở', "<font color='%3'>%1/%2</font>", 'Trợ Lực %1/%2 Xu', 'Cần Trợ Lực hôm nay %1K Xu'],
  dayStr: ['', 'Ngày 1', 'Ngày 2', 'Ngày 3', 'Ngày 4', 'Ngày 5', 'Ngày 6', 'Ngày 7'],
  /** The unit of what a kind of conditions counts. */
  offsetStr: { 3: 'Bậc', 15: 'Tầng', 33: 'lần', 34: 'lần', 35: 'lần', 36: 'lần', 37: 'Xu', 38: 'lần' } as Readonly<Record<number, string | undefined>>,
  missing: 'Còn thiếu mục tiêu: %1',
  lost: 'Đã lỡ mục tiêu: %1',
  complete: 'Đã đủ mục tiêu, quà đang chờ!',
  running: 'Đang mở',
  ended: 'Đã qua',
  tasks: 'Đã nhận %1/%2 quà nhiệm vụ. Đủ cả sáu sẽ mở quà lớn của ngày.',
} as const;
