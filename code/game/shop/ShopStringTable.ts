/** Texts of the mall and of all that sells like it. */
export const ShopStringTable = {
  limit: 'Hạn mua: %1',
  noneLeft: 'Thiếu lượt mua!',
} as const;
