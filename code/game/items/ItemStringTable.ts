import { listOf } from '#engine/counts';

/** Texts on and around items. */
export const ItemStringTable = {
  /** Stand before or behind a number: "B3" is step 3, "C5" level 5. */
  ITEM_TYPE_LEVEL: 'B',
  ITEM_TYPE_LEVEL1: 'C',
  ITEM_TYPE_LEVEL3: 'B',
  /** Opening cells with keys: the question (price, cells), what it costs, what was opened and where. */
  PACKAGE_OPEN_GRID_STRING_MODELS: ['%1 để mở %2 ô, đồng ý chứ?', '%1 Chìa Khóa Ba Lô', '', '', 'Đã mở thêm %1 ô %2', 'ba lô', 'kho', 'Dùng '],
  ITEM_USE_TYPE: { 18: 'Mảnh: ' } as Readonly<Record<number, string>>,
  /** Why something stays on the ground. */
  PICKUP: { 0: 'Vật phẩm này thuộc về người khác', 2: 'Ba lô không đủ chỗ, cần ít nhất 3 ô trống' },
  /** Why a piece cannot be worn. */
  WEAR_REFUSALS: {
    notWorn: 'Vật phẩm này không thể trang bị', expired: 'Trang bị đã hết hạn', level: 'Đạt cấp %1 mới có thể trang bị', follows: 'Hãy trang bị bậc trước đã',
    rebirth: 'Chuyển sinh %1 mới có thể trang bị', realm: 'Cảnh giới %1 mới có thể trang bị',
  },
  AUTOLIBAO: { 2: 'Tự chọn' } as Readonly<Record<number, string>>,
  /** Plates of bodhi materials by quality. */
  bodhiskin: listOf(10, (quality) => `img_pt_sz${quality}`) as readonly string[],
  /** Units of short amounts: none, ten thousands, hundred millions. */
  itemAmountStr: ['', ' vạn', ' trăm triệu'] as readonly string[],
};
