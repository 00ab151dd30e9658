/*
 * Keeps the wording of the lord hunt, with `%1` where an amount, a percentage or a name goes.
 */
import { rulesText } from '#game/utils/rulesText';

/**
 * In `life` the last percent sign is plain text: 50 reads "HP: 50%".
 */
export const LegendaryLordStringTable = {
  asleep: 'Lãnh Chúa chưa trở lại',
  unknown: 'Chưa có tin của Lãnh Chúa, hãy thử lại sau',
  guildOnly: 'Cần Tiên Minh',
  tokenOnly: 'Cần Lệnh Lãnh Chúa',
  life: 'HP: %1%',
  tokens: 'Lệnh Lãnh Chúa: %1',
  killer: 'Diệt: %1',
  hours: '8:00 mở lại',
  descTips: rulesText([
    ['Thời gian', 'Mỗi ngày từ 8:00 đến 1:00 hôm sau. Lãnh Chúa ngã, một giờ sau trở lại.'],
    ['Vào bản đồ', 'Chỉ thành viên Tiên Minh được vào, mỗi lần tốn 1 Lệnh Lãnh Chúa.'],
    ['Rời đi', 'Lãnh Chúa ngã, có 15 giây nhặt đồ.'],
  ]),
} as const;
