/** What the lines say whose pieces rise colour by colour. */
export const EquipBaseStringTable = {
  upItemNoenough: 'Không đủ vật liệu',
  errorTips: 'Cần Trang Bị Hộ Thần toàn thân đạt Lục',
  /** Number, colour. */
  sxAdvanceTips: 'Tăng Bậc cần tiêu hao bất kỳ %1 Phù Văn Hộ Thần phẩm %2',
  /** Of two sets. */
  attrNames: ['Công Bạch Hổ:    ', 'Thủ Bạch Hổ:    ', 'HP Bạch Hổ:    ', 'Công Thanh Long:    ', 'Thủ Thanh Long:    ', 'HP Thanh Long:    '],
  /** By colour. */
  colorFrameUrl: 'mozunequip/img_mz_k%1.png',
  activate: 'Kích Hoạt',
  raise: 'Tăng',
  gemLevel: 'Lv%1',
  gemLevelText: 'Lv%1: %2',
  gemNotSet: "<font color='#626262'>Chưa khảm (Đạt phẩm chất %1 kích hoạt Khảm)</font><br/>",
  gemsAtTop: "Số lượng khảm Nguyệt Linh max cấp vị trí hiện tại: <font color='%2'> (%1/5)</font>",
  notActive: "<font color='%1'>Chưa kích hoạt</font>",
  active: "<font color='%1'>Đã kích hoạt</font>",
  effect: '【%1】:%2',
  colours: ['Trắng', 'Lục', 'Lam', 'Tím', 'Cam', 'Vàng', 'Đỏ', 'Hồng', 'Thái'],
} as const;
