/** Texts of the contest for the guilds' lands. `%1` and on are filled in. */
export const FactionVieStringTable = {
  nobody: 'Chưa có chủ',
  notOn: 'Chưa đến giờ tranh đoạt',
  noHolder: 'Nội thành chưa có chủ',
  noGuild: 'Hãy vào một Tiên Minh trước',
  far: 'Cửa vào lãnh địa ở Côn Lôn Thành. Đến đó ngay?',
  end: 'Lãnh địa thuộc về <font color="#6bff1b">%1</font><br/>Người giỏi nhất: <font color="#fc9010">%2</font><br/>Hạng của bạn: %3',
  unranked: 'chưa xếp hạng',
  schedule: ['Trận đầu: 20:00 ngày thứ ba của máy chủ', 'Hôm nay, 20:00', 'Thứ Hai, 20:00'],
  guild: 'Chủ lãnh địa: <font color="#fc9010">%1</font>',
  /** Names of the lands, from the second on. */
  LANG: ['Ngoại thành', 'Nội thành'] as readonly string[],
  land: 'Bạn đang ở: <font color="#fff4de">%1</font>',
  outer: 'Ngoại thành: <font color="%1">%2</font>',
  inner: 'Nội thành: <font color="%1">%2</font>',
  gains: 'EXP +%1 · Bạc +%2',
  toOuter: 'Ngoại Thành',
  toInner: 'Nội Thành',
  RULE_TXT: [
    '<font color="#fc9010">Giờ mở</font>', '20:00 ngày thứ ba của máy chủ, sau đó mỗi thứ Hai. Chỉ người có Tiên Minh mới vào được.',
    '<font color="#fc9010">Hai vùng đất</font>', 'Ngoại thành và nội thành mỗi nơi có một linh vật. Minh hạ được linh vật thì giữ vùng đó, người cùng minh không đánh được nữa. Hai vùng nối với nhau bằng cổng.',
    '<font color="#fc9010">Điểm</font>', 'Mỗi đòn trúng linh vật và mỗi đối thủ bị hạ đều thành điểm. Đủ điểm thì nhận quà ngay trong trận.',
    '<font color="#fc9010">Kết thúc</font>', 'Minh giữ nội thành là chủ lãnh địa, ba người của minh đứng ở cửa sổ này, người đầu còn có tượng trong thành.',
  ].join('<br/>'),
} as const;
