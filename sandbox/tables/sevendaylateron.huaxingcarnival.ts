/*
 * Builds the activity rows for the carnival's six pages, calling `activity` once for each with a
 * page id, the page's settings and its list of rewards. The results are spread into one object, so
 * a key that occurred twice would keep just the later row. The seals tie the pages together: 286
 * and the recharge page at `first + 81` hand them out, and 288 takes them in for looks and other
 * items. Everything is computed while the module loads, so `growingPieces` must hold a match for
 * `overlordPiece` by then, or reading its `type` throws.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { ShopContent } from '#game/activity/shops';
import { numbers } from '#game/data/numbers';
import { CarnivalContent } from '#modules/huaxingcarnival/contents';
import { growingPieces } from '../gearLines';
import { activity, byDay } from './sevendaylateron';
import { lookStone } from './skinunreal';

/** The season's seals, which are handed in for looks. */
const seal = 980_007_013;
/** It goes into the store of its line, not into the pack. */
const overlordPiece = growingPieces.find(({ name, rank }) => name === 'isOverlordEquip' && rank === 3)!;
/**
 * Number of reward rows on page 287, which are told apart by index alone. Rows 0 to 3 get
 * condition 50, rows 4 to 7 get 80 with a giftcondition of 10, and row 8 gets 80 without one.
 * Changing the count therefore adds or drops rows at the end, and the cut-offs at 4 and 8 have to
 * be moved by hand.
 */
const traces = 9;
/**
 * Base for the page ids `first + 80` and `first + 81`; the older pages keep literal ids. The
 * treasure world table takes `first + 50` from the same base, so a new offset must not meet one in
 * use there.
 */
const first = numbers.festivals.activity;
/** Of the first turn; others stand for it later. */
const firstMount = 100;
/**
 * The lower price goes into condition2, and `full` into condition where it is given. `[430, 40,
 * 60]` becomes condition 60, condition2 40 and a giftcondition of 1, while `[230, 40]` has no
 * third number, so both conditions are 40 and giftcondition is left out.
 */
const loop: readonly (readonly [look: number, price: number, full?: number])[] = [[230, 40], [330, 40], [430, 40, 60], [131, 60, 90], [103, 30], [202, 30]];

/** The carnival of looks: what older looks still lack, and looks for seals. */
export const rows = {
  ...activity('HXCARNIVAL', 287, {
    name: 'Sắc Cũ Trở Lại', desc: 'Mảnh của những bộ hóa hình đã qua. Đủ sao rồi thì không bán thêm.', contenttype: ShopContent.traces, opentype: 1,
  }, Array.from({ length: traces }, (_, i) => ({ num: -1, condition: String(i < 4 ? 50 : 80), ...(i >= 4 && i < 8 && { giftcondition: '10' }) }))),

  ...activity('HXCARNIVAL', 288, {
    name: 'Đổi Hóa Hình', desc: 'Nộp Ấn Mùa, nhận mảnh hóa hình.', contenttype: ShopContent.carnival, items: String(seal), opentype: 1,
  }, [
    { items: `${lookStone(130)}*1`, items1: `${seal}*2`, desc: 'Một mảnh, hai ấn' }, { items: `${lookStone(231)}*1`, items1: `${seal}*1`, items2: '5*20', desc: 'Một ấn và ít KNB' },
    { items: '980000715*20', items1: `${seal}*1`, desc: 'Cường Hóa Thạch' },
    { items: `${lookStone(firstMount)}*1`, items1: `${seal}*3`, desc: 'Thú cưỡi của lượt này' },
  ].map((row) => ({ num: -1, ...row }))),

  ...activity('HXCARNIVAL', 290, { contenttype: ShopContent.carnivalDay, opentype: 1 }, []),

  ...activity('HXCARNIVAL', 286, {
    name: 'Nhặt Ấn Mùa', tag: 1, desc: 'Yêu thú ngoài thành tha mất Ấn Mùa. Hạ chúng để lấy lại.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', opentype: 1,
  }, [[5, 2], [20, 4], [60, 8]].map(([condition, num]) => ({ condition: String(condition), items: `${seal}*${num}`, desc: `Hạ ${condition} yêu thú` }))),

  ...activity('HXCARNIVAL', 289, {
    name: 'Quầy Xoay Vòng', desc: 'Mỗi ngày một số lượng có hạn. Thẻ Bạc được giá tốt hơn.', contenttype: ShopContent.loop, opentype: 1,
  }, loop.map(([look, price, full]) => ({ items: `${lookStone(look)}*1`, condition: String(full ?? price), condition2: String(price), num: 10, limittype: byDay, ...(full && { giftcondition: '1' }) }))),

  ...activity('HXCARNIVAL', first + 80, {
    name: 'Mua Ngay', desc: 'Thấy là mua, mỗi ngày có hạn.', contenttype: 2, infotype: 1, opentype: 1,
  }, [['980000761*4', 30], ['980000930*1', 25], ['980000299*2', 60]].map(([items, condition]) => ({ items: String(items), condition: String(condition), num: 5, limittype: byDay, desc: `Giá ${condition} KNB` }))),

  ...activity('HXCARNIVAL', first + 81, {
    name: 'Nạp Hội Hóa Hình', desc: 'Trợ lực trong lễ hội, nhận cả đồ Bá Vương.', contenttype: CarnivalContent.recharge, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã trợ lực: %1K Xu', opentype: 1,
  }, [[10, `${seal}*5`], [30, `${seal}*10,95001005*1`], [60, `${seal}*20,95001006*1`], [150, `${seal}*50,${overlordPiece.type}*1`]].map(([condition, items]) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items: String(items), desc: `Trợ lực ${condition}K Xu` }))),
};
