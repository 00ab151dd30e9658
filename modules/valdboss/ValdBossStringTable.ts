/**
 * Texts of Valdor's bosses and bottles. The `%1` in `restart` and `left` is replaced by a number
 * when shown, so translations must keep it.
 */
export const ValdBossStringTable = {
  restart: 'Bạn còn %1 lượt, xác nhận bắt đầu lại không?',
  free: 'Lần đầu miễn phí',
  untold: 'Vòng cũ còn dở, vẫn tốn xẻng',
  firstByChance: 'Bình đầu tiên mở ngẫu nhiên, hãy nhấn "Mở Ngẫu Nhiên"',
  left: 'Lượt mở Bình còn: %1',
  allOpen: 'Đã mở tất cả Bình',
  random: 'Mở Ngẫu Nhiên',
  next: 'Mở vòng sau',
  bottle: 'Bảo Bình',
  elsewhere: 'Khuyến nghị đánh BOSS ở tầng đề cử, vào tầng này TL rơi vật phẩm của quái vật sẽ giảm mạnh. Bạn chắc chắn muốn vào bản đồ tầng này không?',
} as const;
