/** Texts of the mall and of all that sells like it. */
export const ShopStringTable = {
  STRING: [
    'Hạn mua: %1',
    'Thiếu lượt mua!',
    'Thiếu %1, không thể mua!',
    '(%1/%2) lần',
    'Lv%1 được mua',
    'Thiếu cấp, không thể mua!',
    'Tính năng chưa mở!',
    'Thiếu tài nguyên!',
    'Bạn có muốn tiêu hao %1%2<br>và mua %3*%4 không?',
    'Hạn mua hôm nay: %1 lần',
    'Túi chỉ chứa tối đa một nhóm Bình HP, dùng hết sẽ tự động mua tiếp',
  ],
} as const;
