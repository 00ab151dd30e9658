/*
 * Holds the Vietnamese texts for the screens of the god floors, with their rules. The marks %1, %2
 * and %3 stand where values are put in.
 */
import { rulesText } from '#game/utils/rulesText';

/**
 * The numbers in `STRINGS` and `ButtonLabel` are keys, so the gaps between them must not be closed
 * by renumbering. `rule2` spells out two challenges a day as plain text: whoever changes
 * `DAY_CHALLENGES` has to change it here as well.
 */
export const ShanHaiDupStringTable = {
  STRINGS: {
    1: 'Tầng ',
    2: 'Chưa có ai',
    5: 'Lượt khiêu chiến: %1/%2',
    6: 'Đua Thần Tầng',
    8: 'Hạng %1',
    9: 'Thần Thuẫn: từ Lv%1 mới phá được',
    10: 'Phá thuẫn: ',
    11: 'Chưa có hạng',
    12: 'Tầng này đã vượt qua', 13: 'Hãy vượt tầng dưới trước', 15: 'Hôm nay đã hết lượt khiêu chiến',
  },
  ButtonLabel: { 1: 'Nhận', 2: 'Chưa đạt' },
  beaten: 'Đã vượt qua',
  fought: 'Đang khiêu chiến',
  ahead: 'Chưa tới',
  life: 'Sinh lực: %1',
  shield: 'Thần Thuẫn: còn, từ Lv%1 mới phá được',
  broken: 'Thần Thuẫn: %1 đã phá',
  left: 'Còn lại: %1',
  server: 'Máy chủ hạng %1',
  best: 'Người giỏi nhất',
  goesOn: 'Rời sớm thì không có quà khiêu chiến. Vẫn rời đi?',
  mine: 'Của tôi: S%1 · %2 · %3',
  rule2: rulesText([
    ['Cùng nhau', 'Sinh lực của Thần là chung cho mọi máy chủ. Thần ngã thì cả giới lên tầng kế tiếp.'],
    ['Khiêu chiến', 'Mỗi ngày 2 lượt, mỗi lượt 10 phút. Hết giờ hay Thần ngã đều được quà khiêu chiến; rời sớm thì không.'],
    ['Thần Thuẫn', 'Còn thuẫn thì Thần không mất sinh lực. Chỉ người đủ cấp mới phá được, tên người phá được ghi lại.'],
    [
      'Quà',
      'Tầng đã vượt qua, ai cũng nhận một lần. Vượt hết các tầng, lượt còn lại đổi thành quà. Nửa đêm sau đó trao quà xếp hạng và các Thần ngủ lại từ đầu.',
    ],
  ]),
} as const;
