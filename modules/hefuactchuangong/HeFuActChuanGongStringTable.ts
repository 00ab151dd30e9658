/** By what has happened; what is missing nobody says. */
export const HeFuActChuanGongStringTable = {
  notSent: 'Không gửi được lời mời, hãy thử lại',
  partnerLeft: 'Đối phương đã rời đi, truyền công kết thúc',
  goldForSecond: 'Hôm nay tiêu đủ %1 KNB mới được truyền EXP lần hai',
  supportForSecond: 'Hôm nay Trợ Lực đủ %1K Xu mới được truyền Tu Vi lần hai',
  busy: 'Người này đang truyền công',
  noExpLeft: 'Hôm nay đã hết lượt truyền EXP',
  noCultivationLeft: 'Hôm nay đã hết lượt truyền Tu Vi',
  invite: 'Mời',
  accepted: 'Đã nhận lời truyền công',
  refused: 'Lời mời truyền công bị từ chối',
  expired: 'Lời mời truyền công đã hết hạn',
} as const;

/**
 * Read by `Kind`, which counts from 1, so the first place is a filler: `names[Kind.cultivation]`
 * is `names[2]`, 'Truyền Tu Vi'.
 */
export const names = ['', 'Truyền EXP', 'Truyền Tu Vi'] as const;
/**
 * `format` fills `%1` and `%2` from its arguments in their order: `asks` takes the name first,
 * then the kind. `left` carries markup and therefore has to be set as `innerHTML`.
 */
export const page = {
  left: 'Hôm nay còn <font color="#6bff1b">%1/%2</font> lượt',
  help: 'Giúp người khác: còn %1 lần có quà',
  alone: 'Một mình',
  together: 'Hai người +50%',
  go: 'Đến Quảng Trường',
  choose: 'Tìm Người',
  asks: '%1 mời bạn cùng %2. Đứng yên nửa phút, cả hai cùng có quà.',
} as const;
