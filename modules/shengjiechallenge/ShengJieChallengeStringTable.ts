export const ShengJieChallengeStringTable = {
  TIP: 'Mỗi tuyến mộng có %1 ải, mỗi ải một BOSS.<br/>Thắng trong 60 giây được 3 Sao, trong 120 giây được 2 Sao.<br/>Đạt 3 Sao sẽ mở ải tiếp theo.<br/>Trận đầu trong ngày miễn phí, sau đó mỗi trận cần 1 Vé Vào Mộng.',
  tip: 'Vào Mộng',
  conditionError: 'Ải này chưa mở',
  lineClosed: 'Tuyến mộng này chưa mở',
  perfactFinishCanFight: 'Ải này đã đạt 3 Sao',
  noTicket: 'Không đủ Vé Vào Mộng',
  noChance: 'Đã hết lượt khiêu chiến hôm nay',
  realm: 'Cần %1',
  needStars: 'Cần 3 Sao ở ải trước',
  sweep: 'Càn Quét',
  challenge: 'Khiêu Chiến',
  freeFight: 'Trận đầu miễn phí',
  leftCountStr: 'Còn %1/%2 lượt',
  leftCountStr2: 'Còn %1 lượt',
  needGm: 'Đặc Quyền GM cấp 2 mới có thể càn quét tất cả',
  askTickets: 'Dùng <font color="#ffea00">%1 Vé Vào Mộng</font> để tiếp tục?',
  askDouble: 'Dùng <font color="#ffea00">%1 KNB</font> để nhận thêm một lần phần thưởng?',
  doubled: 'Đã nhận thêm phần thưởng',
  double: 'Nhận đôi (%1 KNB)',
  starUntil: '%1 Sao: còn %2 giây',
  took: 'Hoàn thành trong %1 giây',
  swept: 'Đã càn quét %1 lần',
  leave: 'Rời khỏi',
  ok: 'Xác nhận',
  bonuses: ['Thẻ Chí Tôn: +1 lượt', 'Đặc Quyền GM cấp 3: +1 lượt', 'Đặc Quyền GM cấp 5: +1 lượt'],
  token: 'Lệnh Bội Thu: mỗi trận +50',
} as const;

/** Pictures that lead to gifts of the competition while these days of the server last, by the line. */
export const imgBubbleInfo: Readonly<Record<number, { time: string; url: string; actId: number } | undefined>> = Object.fromEntries(
  [204, 209, 214, 219].map((actId, i) => [i + 1, { time: `${i + 2}-${i + 3}`, url: `shengjiechallenge/img_gift${i + 1}.png`, actId }]),
);

/** The four lines: their tabs, and the functions that open them. */
export const DlgTabNames = ['Mộng Tiền', 'Mộng Danh', 'Mộng Sợ', 'Mộng Nhớ'] as const;
