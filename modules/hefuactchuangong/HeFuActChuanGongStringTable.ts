/** By what has happened; what is missing nobody says. */
export const HeFuActChuanGongStringTable: Readonly<Record<number, string>> = {
  0: 'Không gửi được lời mời, hãy thử lại',
  1: 'Đối phương đã rời đi, truyền công kết thúc',
  9: 'Hôm nay tiêu đủ %1 KNB mới được truyền EXP lần hai',
  10: 'Hôm nay Trợ Lực đủ %1K Xu mới được truyền tu vi lần hai',
  11: 'Người này đang truyền công',
  12: 'Hôm nay đã hết lượt truyền EXP',
  13: 'Hôm nay đã hết lượt truyền tu vi',
  16: 'Mời',
  17: 'Đã nhận lời truyền công',
  18: 'Lời mời truyền công bị từ chối',
  19: 'Lời mời truyền công đã hết hạn',
};

export const names = ['', 'Truyền EXP', 'Truyền Tu Vi'] as const;
export const page = {
  left: 'Hôm nay còn <font color="#6bff1b">%1/%2</font> lượt',
  help: 'Giúp người khác còn %1 lần có quà',
  alone: 'Một mình',
  together: 'Hai người +50%',
  go: 'Đến Quảng Trường',
  choose: 'Tìm Người',
  asks: '%1 mời bạn cùng %2. Đứng yên nửa phút, cả hai cùng có quà.',
} as const;
