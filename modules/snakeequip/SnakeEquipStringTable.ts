/**
 * Holds the texts of the snake gear; `set` builds those in `skillDesc` that differ only in the
 * name of the set.
 */
const set = (name: string): string => `Thu thập đủ Bộ ${name} Bậc 3 để mở khoá Kim Xà`;

export const SnakeEquipStringTable = {
  /** What the set of each page leads to. */
  skillDesc: [
    'Thu thập đủ Bộ Huyền Minh Linh Xà Bậc 3 sẽ mở khoá Kim Xà',
    set('Tiên Xà Đằng Vân'),
    set('Tam Giới Linh Xà'),
    set('Trấn Hải Ba Xà'),
    set('Thôn Thiên Mãng'),
  ],
  atTopStar: 'Max Sao',
  starPoint: 'Điểm Sao: Tầng %1_%2 Sao',
  skillAtTop: 'KN đạt max cấp',
} as const;
