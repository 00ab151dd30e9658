/**
 * Holds the words of the gifts; PICTURES and DAYS share one order, Friday first, so one index
 * serves both.
 */
export const ShuangDuanStringTable = {
  sign: 'Điểm Danh',
  signLate: 'Điểm danh bù',
  tooFewLate: 'Lượt điểm danh bù không đủ, mỗi T2 Trợ Lực 10K Xu sẽ nhận thêm 1 lượt điểm danh bù',
  lateHint: 'Nếu ngày đó chưa đăng nhập, mỗi T2 Trợ Lực 10K Xu sẽ nhận thêm 1 lượt điểm danh bù',
  /** A publisher's pictures of the same days. */
  PICTURES: ['z5', 'z6', 'zy', 'z1'],
  DAYS: ['Thứ Sáu', 'Thứ Bảy', 'Chủ Nhật', 'Thứ Hai'],
};
