/*
 * Supplies the Vietnamese display texts for a boss map with guards, from short labels to a help
 * page that rulesText builds once, when the module loads.
 */
import { rulesText } from '#game/utils/rulesText';

/**
 * `%1` is the place for a value: with 12 filled in, `guardsToday` ends in 12/30, the 30 being
 * fixed text. The opening hours stand in both `hours` and `help`, so change them together, along
 * with the total of 16.
 */
export const DaHuangStringTable = {
  noDrop: 'Không có quà rơi',
  needs: 'Đề cử Điểm Bá Thể: %1',
  hours: '9h sáng đến 1h hôm sau mở',
  left: 'Còn: %1',
  back: 'Đã làm mới',
  locked: 'Tr.Bị Bá Vương đạt Điểm Bá Thể %1 sẽ mở',
  reached: "<font color='#6bff1b'>(%1)</font>",
  missing: "<font color='#ff3d3d'>(%1)</font>",
  notYet: 'Không đạt điều kiện nhận',
  tasks: 'Nhiệm Vụ',
  guardsLeft: 'Số lượng Hộ Vệ còn lại: %1',
  guardsToday: 'Khiêu Chiến Hộ Vệ Hôm nay %1/30',
  help: rulesText([
    ['Thời gian mở', 'Mỗi ngày từ 9:00 đến 1:00 hôm sau, tổng cộng 16 giờ.'],
    ['Giới thiệu', 'Bản đồ có hai tầng độ khó, mỗi tầng có 7 BOSS khác nhau và một số Hộ Vệ. BOSS phẩm chất nào thì rơi Trang Bị Bá Vương phẩm chất ấy.'],
    ['Choáng', 'Điểm Bá Thể thấp hơn yêu cầu của quái: mỗi đòn của quái có 25% khả năng làm choáng 3 giây và trừ 20% HP tối đa.'],
    [
      'Vật phẩm rơi',
      'Người đánh trúng đầu tiên được quyền nhận quà, ai hạ được người đó sẽ đoạt quyền. BOSS không rơi quà khi bậc cao nhất nó rơi được kém món Bá Vương thấp nhất đang mặc hơn 5 bậc.',
    ],
  ]),
} as const;
