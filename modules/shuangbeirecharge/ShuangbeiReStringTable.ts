/**
 * Texts of the packs and shops, where %1 to %3 are gaps for values.
 */
export const ShuangbeiReStringTable = {
  buyFor: '%1K Xu mua',
  have: 'Có: %1',
  TABSTRING: ['Tiệm ĐQ', 'Tiệm Thức Tỉnh', 'Tiệm Nguyên Thần', 'Tiệm Độc Quyền'],
  LIMIT: 'Hạn mua: %1 lần',
  SPEND: 'Bạn có muốn tốn %1 Trân Bối<br>để mua %2*%3 không?',
  WEAR: 'Vui lòng trang bị %1 trước',
} as const;
