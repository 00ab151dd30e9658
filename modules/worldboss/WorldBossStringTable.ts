/** Texts of the world boss. `%1` and on are filled in. */
export const WorldBossTabString = {
  time: 'Mở lúc <font color="%1">%2</font>',
  over: 'Trận BOSS Thế Giới hôm nay đã kết thúc',
  fight: 'Đánh BOSS',
  guards: 'Hộ vệ còn lại: %1',
  awake: '<font color="#ff3d3d">Ma Tôn đã thức giấc!</font>',
  RULE_TXT: [
    '<font color="#fc9010">Giờ mở</font>',
    'Mỗi ngày %1. Đạo hữu của mọi máy chủ cùng vào một trận.',
    '<font color="#fc9010">Diễn biến</font>',
    'Ba hộ vệ gục xuống thì Ma Tôn thức giấc. Ma Tôn gục xuống thì trận kết thúc sớm.',
    '<font color="#fc9010">Điểm và hạng</font>',
    'Mỗi đòn trúng hộ vệ hoặc Ma Tôn đều thành điểm. Đủ điểm thì nhận quà ngay trong trận, hạng tính theo tổng sát thương.',
    '<font color="#fc9010">Phần thưởng</font>',
    'Thưởng hạng và quà điểm chưa nhận được gửi qua thư.',
  ].join('<br/>'),
} as const;

/**
 * Texts for the end of the fight. In the result, %1 takes the formatted damage and %2 the rank. A
 * rank of 3 is shown as it is, while 0 means no place and is replaced by the unranked text. The
 * order of the two matters, since updateBossResult passes damage first.
 */
export const WorldBossString = {
  WORLDBOSS_RESULT_COUNT: 'Sát thương: <font color="#6bff1b">%1</font><br/>Hạng: <font color="#fc9010">%2</font>',
  unranked: 'Chưa xếp hạng',
} as const;
