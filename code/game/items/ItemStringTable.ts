/** Texts on and around items. */
export const ItemStringTable = {
  /** Stand before or behind a number: "B3" is step 3, "C5" level 5. */
  ITEM_TYPE_LEVEL: 'B',
  ITEM_TYPE_LEVEL1: 'C',
  ITEM_TYPE_LEVEL3: 'B',
  AUTOLIBAO: { 2: 'Tự chọn' } as Readonly<Record<number, string>>,
  /** Plates of bodhi materials by quality. */
  bodhiskin: Array.from({ length: 10 }, (_, quality) => `img_pt_sz${quality}`) as readonly string[],
  /** Units of short amounts: none, ten thousands, hundred millions. */
  itemAmountStr: ['', 'Vạn', 'Ức'] as readonly string[],
};
