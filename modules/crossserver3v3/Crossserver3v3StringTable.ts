/**
 * Holds the Vietnamese texts of the arena, with %1, %2 and %3 as places for values. Some numbers
 * are written out and have to change together with rules.ts: ten battles a day, three lives, 100
 * for a foe brought down, 45, 30 and 10 points, six battles with prizes.
 */
export const Crossserver3v3StringTable = {
  closed: 'Luận Kiếm mở %1',
  coolDown: 'Vừa rời trận, %1 giây nữa mới tìm tiếp được',
  usedUp: 'Hôm nay đã đấu đủ 10 trận',
  left: 'Hôm nay đã đấu <font color="#6bff1b">%1/%2</font> trận, thắng %3',
  queue: 'Hôm nay đã đấu %1 trận',
  hours: 'Mỗi ngày %1',
  open: 'Đang mở, còn %1',
  fights: 'Đấu %1 trận trong ngày',
  rules:
    'Sáu người chia hai phe, mỗi người ba mạng.\nBạn cùng đội tìm đối thủ cùng lúc thì chung một phe.\nHạ một đối thủ, phe mình được 100 điểm.\nPhe nào hết mạng trước thì thua. Hết giờ, phe còn nhiều mạng hơn thắng.\nThắng nhận 30 điểm, người giỏi nhất phe thắng 45 điểm, thua 10 điểm.\nSáu trận đầu trong ngày có thêm phần thưởng.\nMỗi mùa dài bốn tuần. Hết mùa, phần thưởng xếp hạng gửi qua thư.',
  desc: 'Ba người một phe. Phe nào còn người đứng vững là thắng.',
  rank: 'Hạng %1-%2',
  score: '%1 điểm',
  points: 'Điểm Luận Kiếm: %1 (+%2)',
  kills: 'Hạ %1',
  rises: 'Đã ngã, sắp đứng dậy đánh tiếp',
  isOut: 'Đã hết mạng, đồng đội đang đánh tiếp',
} as const;
