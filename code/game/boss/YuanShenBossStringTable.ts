/*
 * Holds the texts for the dragon bosses, in which %1 and %2 mark the places of values; the rules
 * are pairs of heading and text, passed through rulesText once as the module loads.
 */
import { rulesText } from '#game/utils/rulesText';

export const YuanShenBossStringTable = {
  chances: 'Còn %1/%2 lượt',
  event: 'Sự Kiện',
  chance: 'Thêm lượt sau %1',
  nextType: 'Điện mới sau %1',
  dragon: 'Rồng thứ %1',
  pearls: 'Long Châu: %1',
  needs: '%1 Long Châu',
  asleep: 'Rồng chưa trở lại',
  rules: rulesText([
    ['Khiêu chiến', 'Mỗi con Rồng đòi số Long Châu của mình. Rồng ngã mới trừ Long Châu.'],
    ['Mở Rồng mới', 'Đạt yêu cầu ghi ở Rồng kế tiếp.'],
    ['Vật phẩm rơi', 'Rồng đứng càng sau và máy chủ mở càng lâu, Trang Bị Nguyên Thần rơi ra càng tốt.'],
    ['Rời đi', 'Rồng ngã hoặc hết Long Châu: sau 20 giây rời khỏi bản đồ.'],
  ]),
} as const;
