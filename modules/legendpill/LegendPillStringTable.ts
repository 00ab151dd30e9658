/** The elements in their order: ice-snow, fire, thunder. */
export const LegendPillStringTable = {
  string: ['Công: %1<br/>Thủ: %2<br/>HP: %3<br/>', 'Sương Giá Mùa Đông·%1 Sao', 'Tàn Tro Mặt Trời·%1 Sao', 'Tinh Quang Lôi Điện·%1 Sao'],
  icon_str: ['legendpill/icon_cqjx1.png', 'legendpill/icon_cqjx2.png', 'legendpill/icon_cqjx5.png'],
  img_str: ['legendpill/img_cqjx_wp1.png', 'legendpill/img_cqjx_wp2.png', 'legendpill/img_cqjx_wp5.png'],
} as const;
