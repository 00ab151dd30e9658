import { StringTable } from '#game/data/StringTable';

/** Texts of the guilds' boss event. `%1` and on are filled in. */
export const ZhanMengBossStringTable = {
  today: 'Hôm nay mở lúc <font color="%1">%2</font>',
  next: 'Lần tới: <font color="%1">%2</font>',
  clickGoError: 'Hôm nay không có trận BOSS Chiến Minh',
  notOpen: 'BOSS Chiến Minh chưa mở',
  bossDie: 'BOSS hôm nay đã bị hạ, hẹn lần sau',
  xianmengError: StringTable.joinGuildFirst,
  isInDuplicate: StringTable.leaveDungeonFirst,
  rankTabs: { guilds: 'Tiên Minh', players: 'Đạo Hữu' },
  fight: 'Đánh BOSS',
  gathers: 'Các Tiên Minh đang tụ họp, BOSS sắp thức giấc',
  topTips: 'BOSS Chiến Minh đã thức giấc, hãy ra tay!',
  gains: '%1: <font color="#6bff1b">%2</font>',
  score: 'Điểm: %1',
  leading: 'Tiên Minh dẫn đầu có thể bị tấn công',
  settlement: 'Hạng: <font color="#fc9010">%1</font>',
  unranked: 'Chưa xếp hạng',
  hurtReduce: 'Hồi sinh xong chịu ít hơn <font color="#6bff1b">%1%</font> sát thương',
  RULE_TXT: [
    '<font color="#fc9010">Giờ mở</font>', '%1. Chỉ người có Tiên Minh mới vào được.',
    '<font color="#fc9010">Điểm</font>', 'Sát thương lên BOSS thành điểm của bạn và của Tiên Minh. Đủ điểm thì nhận quà ngay trong trận.',
    '<font color="#fc9010">Tiên Minh dẫn đầu</font>', 'Tiên Minh dẫn đầu đánh được mọi Tiên Minh khác. Các Tiên Minh khác chỉ đánh được Tiên Minh dẫn đầu.',
    '<font color="#fc9010">Ngã xuống</font>', 'Mỗi lần ngã, lần sau chịu ít sát thương hơn.',
    '<font color="#fc9010">Trong lúc đánh</font>', 'Không ai rời Tiên Minh được, cũng không ai bị mời rời đi.',
  ].join('<br/>'),
} as const;
