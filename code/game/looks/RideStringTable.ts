import { sparse } from '#game/data/StringTable';

export const RideStringTable = {
  ARR: sparse({
    13: 'Hãy chọn thú cưỡi ở trang %1 trước',
    14: 'Chưa có thú cưỡi nào, hãy kích hoạt trong Hóa Hình',
    15: 'Đang ở hình dạng Nguyên Thần, không thể cưỡi',
  }),
};
