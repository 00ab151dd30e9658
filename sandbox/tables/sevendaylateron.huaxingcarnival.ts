import { ShopContent } from '#game/activity/shops';
import { activity } from './sevendaylateron';
import { lookStone } from './skinunreal';

/** The season's seals, which are handed in for looks. */
const seal = 980_007_013;
const traces = 9;
/** Of the first turn; others stand for it later. */
const firstMount = 100;
const loop: readonly (readonly [look: number, price: number, full?: number])[] = [[230, 40], [330, 40], [430, 40, 60], [131, 60, 90], [103, 30], [202, 30]];

/** The carnival of looks: what older looks still lack, and looks for seals. */
export const rows = {
  ...activity('HXCARNIVAL', 287, {
    name: 'Sắc Cũ Trở Lại', desc: 'Mảnh của những bộ hóa hình đã qua. Mua đến khi đủ Max Sao là dừng.', contenttype: ShopContent.traces, opentype: 1,
  }, Array.from({ length: traces }, (_, i) => ({ num: -1, condition: String(i < 4 ? 50 : 80), ...(i >= 4 && i < 8 && { giftcondition: '10' }) }))),

  ...activity('HXCARNIVAL', 288, {
    name: 'Đổi Hóa Hình', desc: 'Nộp Ấn Mùa, nhận mảnh hóa hình.', contenttype: ShopContent.carnival, items: String(seal), opentype: 1,
  }, [
    { items: `${lookStone(130)}*1`, items1: `${seal}*2`, desc: 'Một mảnh, hai ấn' }, { items: `${lookStone(231)}*1`, items1: `${seal}*1`, items2: '5*20', desc: 'Một ấn và ít KNB' },
    { items: '980000715*20', items1: `${seal}*1`, desc: 'Cường hóa thạch' },
    { items: `${lookStone(firstMount)}*1`, items1: `${seal}*3`, desc: 'Thú cưỡi của lượt này' },
  ].map((row) => ({ num: -1, ...row }))),

  ...activity('HXCARNIVAL', 290, { contenttype: ShopContent.carnivalDay, opentype: 1 }, []),

  ...activity('HXCARNIVAL', 286, {
    name: 'Nhặt Ấn Mùa', tag: 1, desc: 'Yêu thú ngoài thành tha mất Ấn Mùa. Hạ chúng để lấy lại.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', opentype: 1,
  }, [[5, 2], [20, 4], [60, 8]].map(([condition, num]) => ({ condition: String(condition), items: `${seal}*${num}`, desc: `Hạ ${condition} yêu thú` }))),

  ...activity('HXCARNIVAL', 289, {
    name: 'Quầy Xoay Vòng', desc: 'Mỗi ngày một số lượng có hạn. Thẻ Bạc được giá tốt hơn.', contenttype: ShopContent.loop, opentype: 1,
  }, loop.map(([look, price, full]) => ({ items: `${lookStone(look)}*1`, condition: String(full ?? price), condition2: String(price), num: 10, limittype: '1', ...(full && { giftcondition: '1' }) }))),
};
