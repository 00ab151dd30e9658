import { sparse } from '#game/data/StringTable';

/** Texts of the character panel that other pages of gear use too. */
export const ProfileStringTable = {
  TAB_LAB_PREFIX: ['Công: ', 'Thủ: ', 'HP: '],
  STRING: {
    15: 'Tên: ', 16: 'Tiên Minh: ', 17: 'Cấp: ', 18: 'Điểm PK: ',
    21: 'Cấp %1', 22: 'Thăng Cấp', 23: 'Đã Đầy', 24: '%1/%2',
    25: 'Không có đạo cụ EXP, hãy đi tìm thêm', 27: 'EXP đã đầy, chưa thể dùng thêm', 28: 'EXP hiện có',
    31: 'Trang bị Liệt Hỏa phải đạt cấp tối đa trước',
  },
  /** Of making and raising gear: too little material; pieces of a grade, so many of so many; not open yet. */
  valdorEquipTips: sparse({ 6: 'Không đủ nguyên liệu', 7: 'Cần trang bị phẩm %1 (%2/%3)', 11: 'Tính năng nâng cấp Valdor chưa mở' }),
  /** How far a worn piece's place was blessed. */
  EQUIP_FORGE_STR: ['+%1'],
  /** The tribulation tip: level, card line without a card and with one, drop rate without and with. */
  SARNETTEQUAN: [
    'Cấp Thiên Kiếp: %1', 'Chưa có Thẻ Tỷ Lệ Rơi', 'Thẻ Tỷ Lệ Rơi còn: %1', 'Tỷ lệ rơi đồ: bình thường', 'Tỷ lệ rơi đồ: tăng gấp đôi',
  ],
} as const;
