/**
 * The words for the tabs of channel rights and for refused claims. `%1` is filled in by
 * `StringUtils.format`. A tab takes its name from `NAMES` when its row has none, and `OTHER` when
 * its type is not listed either.
 */
export const PlatFormStringTable = {
  sign: 'Điểm Danh',
  signLate: 'Điểm Danh Bù',
  cost: 'Tốn: %1',
  needsMiniClient: 'Chỉ có thể nhận khi đăng nhập bằng Mini Client Munra',
  takeGift: 'Nhận quà',
  downloadHall: 'Tải Đại Sảnh',
  NEED_WEIDUAN_STRING: 'Vui lòng đăng nhập qua Mini Client/Hộp Tải/Đại Sảnh để nhận',
  NEED_VIP_STRING: 'Không đủ cấp hội viên, không thể nhận',
  NEED_TIPS_STRING: 'Chưa đạt điều kiện nhận',
  /** Tabs, by the type of their right. */
  NAMES: {
    1: 'Quà Hội Viên',
    3: 'Quà Cấp',
    4: 'Buff EXP',
    5: 'Điểm Danh Tháng',
    6: 'Danh Hiệu',
    11: 'Quà Siêu Cấp',
    12: 'Quà Siêu Cấp',
    100: 'Quà Mini Client',
  } as Readonly<Record<number, string | undefined>>,
  OTHER: 'Đặc Quyền',
  VIP_STRING: 'Cấp hội viên nền tảng hiện tại Lv%1',
} as const;
