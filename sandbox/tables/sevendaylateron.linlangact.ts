/*
 * Builds two pages of the treasure world: a daily gift with three chests to buy, and a ladder of
 * kills. In the ladder, conditions and items are separate lists joined by index, so 60 kills, the
 * third step, bring the third entry, `980000930*2`. A step added to one list needs its partner in
 * the other, or its items are undefined.
 */
import { RechargeContent } from '#game/activity/recharges';
import { numbers } from '#game/data/numbers';
import { activity, byDay } from './sevendaylateron';

/**
 * `product` is the base for the chests: those with conditions 5, 20 and 50 carry `product + 7`, `+
 * 8` and `+ 9` in condition2. The daily gift has neither condition nor product.
 */
const { activity: first, product } = numbers.festivals;

/** The treasure world. */
export const rows = {
  ...activity('LINLANGWORLD', 153, { name: 'Quà Linh Lung', desc: 'Mỗi ngày một phần tặng, thêm chút trợ lực là có cả hòm.', contenttype: RechargeContent.gifts, infotype: 2, opentype: 1 }, [
    { items: '980000715*15,980000761*1', desc: 'Nhận mỗi ngày', limittype: byDay }, { items: '980000761*15,980000715*50', condition: '5', condition2: String(product + 7), desc: 'Hòm Gỗ Trắc', num: 2 },
    { items: '980000930*6,980000761*15', condition: '20', condition2: String(product + 8), desc: 'Hòm Khảm Trai', num: 2 }, { items: '980000930*18,980000299*6', condition: '50', condition2: String(product + 9), desc: 'Hòm Linh Lung' },
  ]),
  ...activity('LINLANGWORLD', first + 50, { name: 'Mốc Linh Lung', desc: 'Diệt yêu thú giữ cửa để mở từng gian báu.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', opentype: 1 }, (
    [5, 20, 60, 150].map((condition, i) => ({ condition: String(condition), items: ['980000715*15', '980000761*5', '980000930*2', '980000930*6'][i], desc: `Hạ ${condition} yêu thú` }))
  )),
};
