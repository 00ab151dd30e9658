
/**
 * Lines the player reads when he cannot mount; `%1` takes a window's name.
 */
export const RideStringTable = {
  chooseMountFirst: 'Hãy chọn thú cưỡi ở trang %1 trước',
  noMount: 'Chưa có thú cưỡi nào, hãy kích hoạt trong Hóa Hình',
  notAsSpirit: 'Đang ở hình dạng Nguyên Thần, không thể cưỡi',
};
