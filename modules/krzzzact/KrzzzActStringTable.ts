/*
 * Keeps the texts of the reel dialog and fills the numbered ones in `strs` with the values handed
 * in.
 */
import { StringUtils } from '#game/utils/StringUtils';

export const KrzzzActStringTable = {
  strs: [
    'Hiện tại có số lượng Hộp BOSS: %1',
    "Mỗi lần quay sẽ tốn <font style='color:#ffea00;'>1</font> Rương bí mật, <font style='color:#ffea00;'>tỷ lệ càng thấp</font> nhận Kerun Hồng Mông <font style='color:#ffea00;'>chất lượng càng cao</font>",
  ],
  lostMeanwhile: 'Lần quay vừa rồi không trúng gì. Dị thú nhỏ trốn kỹ lắm, thử lại nhé!',
  rule: 'Ba ô giống nhau là trúng',
  lost: 'Chưa trúng. Quay tiếp nhé!',
  tabs: 'Mini Kerun Quay Quay Quay',
  // An index outside `strs` formats an empty string instead of undefined. The first value goes
  // where `%1` stands.
  concat: (index: number, ...values: readonly (string | number)[]): string => StringUtils.format(KrzzzActStringTable.strs[index] ?? '', ...values),
};
