/**
 * Texts of the bottle, where %1 takes a number. TIP speaks of ten kills in words, so it must
 * follow FULL.
 */
export const ExpVaseStringTable = {
  exp: 'EXP: %1',
  needs: 'Diệt thêm %1 quái vật để đầy Bình',
  none: 'Hôm nay đã hết lượt mở Bình',
  sure: 'Mở Bình, nhận toàn bộ EXP bên trong?',
  ready: 'Bình đã đầy!',
  card: 'Thẻ Vàng: thêm 2 lượt',
  card3: 'Thẻ Chí Tôn: thêm 3 lượt',
  TIP: 'Mỗi quái vật bị diệt để lại một chút ký ức. Mười con thì đầy Bình, con nào cũng tính.<br/>EXP trong Bình tùy theo cấp của bạn. Lượt mở làm mới lúc nửa đêm.',
} as const;
