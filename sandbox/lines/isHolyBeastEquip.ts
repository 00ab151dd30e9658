import type { GrowingLine } from '../gearLines';
import type { FunctionFacts } from '../tables/distribute';

const opens: Partial<FunctionFacts> = { opentype: 2, openparam: 1, error: 'Đột phá Cảnh Giới đầu tiên để mở' };
/** The realm levels that open the places: the first one is there at once, each further one comes with a new realm. */
const realms = [0, 4, 7, 10, 13, 16];

export const line: GrowingLine = {
  fun: 'HOLYBEASTEQUIP', level: 30, facts: opens,
  subs: {
    HOLYBEASTEQUIPPAGE: { name: 'Thánh Thú', ...opens }, HOLYBEASTEQUIPUPLEV: { name: 'Thánh Thú Tăng Bậc', ...opens },
    HOLYBEASTEQUIPSYN: { name: 'Thánh Thú Tượng Hình', ...opens }, HOLYBEASTEQUIPTUTENG: { name: 'Thánh Thú Đồ Đằng', ...opens },
  },
  words: 'Giác Trảo Vũ Giáp Lân Linh', ranks: 'Ấu Thú, Tỉnh Giấc, Nhập Thế, Hộ Sơn, Trấn Hải, Đạp Vân, Nuốt Nguyệt, Ngậm Nhật, Thông Thiên, Tứ Tượng',
  about: 'Còn nghe được tiếng thở rất khẽ của thánh thú.', materials: ['Thánh Thú Tinh', 'Tượng Hình Thạch'], family: 8,
  more: (place) => ({ realm: realms[place] }),
};
