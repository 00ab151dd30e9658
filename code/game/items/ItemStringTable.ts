import { listOf } from '#engine/counts';

/** Texts on and around items. */
export const ItemStringTable = {
  /** Stand before or behind a number: "B3" is step 3, "C5" level 5. */
  ITEM_TYPE_LEVEL: 'B',
  ITEM_TYPE_LEVEL1: 'C',
  ITEM_TYPE_LEVEL3: 'B',
  openCells: '%1 để mở %2 ô, đồng ý chứ?',
  packKeys: '%1 Chìa Khóa Ba Lô',
  gemStored: 'Đã cất vào Kho Bảo Thạch trong Lò Rèn',
  cellsOpened: 'Đã mở thêm %1 ô %2',
  pack: 'ba lô',
  store: 'kho',
  use: 'Dùng ',
  fragment: 'Mảnh: ',
  /** Why something stays on the ground. */
  belongsToOther: 'Vật phẩm này thuộc về người khác',
  packNeedsRoom: 'Ba lô không đủ chỗ, cần ít nhất 3 ô trống',
  /** Why a piece cannot be worn. */
  WEAR_REFUSALS: {
    notWorn: 'Vật phẩm này không thể trang bị', expired: 'Trang bị đã hết hạn', level: 'Đạt cấp %1 mới có thể trang bị', follows: 'Hãy trang bị bậc trước đã',
    rebirth: 'Đạt %1 Chuyển mới có thể trang bị', realm: 'Đạt cảnh giới %1 mới có thể trang bị',
  },
  chooseFreely: 'Tự chọn',
  /** Plates of bodhi materials by quality. */
  bodhiskin: listOf(10, (quality) => `img_pt_sz${quality}`) as readonly string[],
  /** Units of short amounts: none, ten thousands, hundred millions. */
  itemAmountStr: ['', ' vạn', ' trăm triệu'] as readonly string[],
};
