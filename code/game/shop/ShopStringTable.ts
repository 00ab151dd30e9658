/** Texts of the mall and of all that sells like it. */
export const ShopStringTable = {
  limit: 'Hạn mua: %1',
  noneLeft: 'Thiếu lượt mua!',
  times: '(%1/%2) lần',
} as const;
