/*
 * Builds the rows of a hall of shops, each with its own currency or condition, and of a list of
 * draw goals. The same column means different things by content type: items1 is the price in the
 * three shops, the diamond counter and the seal counter, but a further gift in the goals. Likewise
 * items2 holds a product id in the single big pack and a gift in the goals. In the three shops,
 * rank says which shop a row stands in, and condition1, where present, keeps it closed until the
 * player has come far enough.
 */
import { OfferContent } from '#game/activity/offers';
import { ShopContent } from '#game/activity/shops';
import { numbers } from '#game/data/numbers';
import type { ActivityRow } from '../server/activities';
import { activity, byDay } from './sevendaylateron';
import type { Rows } from './Tables';

/**
 * The item that the seal counter takes as payment. The underscores are only for reading; in the
 * templates it prints as 980007013. The row with three amounts parted by bars gives 5, 8 or 12 by
 * suits, and its sort of 1 puts it ahead of rows written before it.
 */
const seal = 980_007_013;
/**
 * Thresholds of the nine goals, where the position matters as much as the number. The first three
 * pair draws with activity points of 5, 10 and 15, the later ones with a recharge of 5 * i, and
 * the first seven are daily while 50 and 100 count over the whole festival. So the two tens are
 * different goals: the one at index 2 asks for 15 points, the one at index 3 for 15K Xu. Index 3
 * brings 20, 20 and 4 of its three items. Inserting a number shifts the partner, gifts and limit
 * of all behind it.
 */
const draws = [1, 5, 10, 10, 20, 20, 30, 50, 100];

/** The hall of treasures: shops that open with the player. */
export const rows: Rows<ActivityRow> = {
  ...activity('WGCY', 267, { name: 'Ba Tiệm', desc: 'Lên cấp thì chủ tiệm mới bày thêm hàng.', contenttype: ShopContent.unlocked, opentype: 1 }, [
    { items: '980000715*20', items1: '5*20', limitvalue: 10, rank: 1 }, { items: '980000761*5', items1: '5*45', limitvalue: 5, condition1: '103', rank: 1 }, { items: '980000930*1', items1: '5*25', limitvalue: 5, condition1: '104', rank: 1 },
    { items: '980000299*1', items1: '5*40', condition1: '105', rank: 1 }, { items: '960000052*5', items1: '5*30', limitvalue: 10, rank: 2 }, { items: '980000930*5', items1: '5*120', limitvalue: 3, condition1: '104', rank: 2 },
    { items: '146705000*1', items1: '5*240', limitvalue: 1, rank: 3 }, { items: '980000930*20', items1: '980000761*20', limitvalue: 1, condition1: '103', rank: 3 },
  ]),
  ...activity('WGCY', 268, { name: 'Gói Trấn Tiệm', desc: 'Một gói duy nhất, bán hết lễ là thôi.', contenttype: ShopContent.paired, infotype: 1, infomodel: '', opentype: 1 }, [
    { items: '980000930*60,980000761*200,146705000*1', items2: String(numbers.themedEvents.product + 20), limitvalue: 1, desc: 'Gói 388K Xu, chỉ một lần' },
  ]),
  ...activity('WGCY', 389, { name: 'Quà Hai Tầng', desc: 'Nhận hết tầng dưới thì tầng trên mở.', contenttype: ShopContent.paired, infotype: 1, infomodel: '', opentype: 1 }, [
    '980000715*20,960000601*20', '980000761*3', '980000715*60,960000601*40', '980000930*2,980000761*6',
  ].map((items, i) => ({ items, limitvalue: 1, desc: `Tầng ${i < 2 ? 'dưới' : 'trên'}` }))),
  ...activity('WGCY', 691, { name: 'Quầy Hắc Kim', desc: 'Chỉ nhận Hắc Kim Cương. Có món phải có thẻ.', contenttype: OfferContent.diamonds, opentype: 1 }, [
    { items: '980000715*50', items1: '980005497*20', num: -1 }, { items: '980000930*3', items1: '980005497*60', num: 5, condition2: '1' },
  ]),
  ...activity('WGCY', 692, { name: 'Giá Pháp Bảo', desc: 'Thẻ Bạc được giá tốt.', contenttype: ShopContent.treasures, opentype: 1 }, [
    { items: '980000761*5', condition: '60', condition1: '40', giftcondition: '1', num: 5 }, { items: '980000930*1', condition: '25', condition1: '25', num: 5 }, { num: 3, condition: '99', condition1: '99' }, { num: 3, condition: '99', condition1: '99' },
  ]),
  ...activity('WGCY', 693, { name: 'Quầy Ấn Mùa', desc: 'Ấn Mùa nhặt được ở Hội Hóa Hình dùng ở đây.', contenttype: ShopContent.tokens, items1: `${seal}*1`, infomodel: 'Đang có: %1', opentype: 1 }, [
    { items: '980000715*30', items1: `${seal}*1`, num: 10, sort: 2 }, { items: '980000930*2', items1: `${seal}*3`, num: 5, sort: 3 }, { items: '980000299*2', items1: `${seal}*2`, num: 5, sort: 4 },
    // Better with each suit.
    { items: '980000761*5|980000761*8|980000761*12', items1: `${seal}*2`, num: 5, tag: 1, sort: 1 },
  ]),
  ...activity('WGCY', 694, { name: 'Quà Tự Chọn', desc: 'Chọn đúng món mình thiếu.', contenttype: OfferContent.choices, opentype: 1 }, [
    { items: '970011901*1', condition: '388', condition2: '288', giftcondition: '2', limitvalue: 2, desc: 'Thẻ Bạc còn 288 KNB' }, { items: '970011901*3', condition: '860', limitvalue: 1, desc: 'Gói ba món' },
  ]),
  ...activity('WGCY', 695, { name: 'Ưu Đãi Ngày', desc: 'Có thẻ hoặc nạp trong ngày là mua được.', contenttype: OfferContent.knb, opentype: 1 }, [
    { items: '980000715*40', condition: '30', limittype: byDay, desc: 'Ai cũng mua được' }, { items: '980000761*10', condition: '50', giftcondition: '1', limittype: byDay, desc: 'Cần Thẻ Bạc' },
    { items: '980000930*4', condition: '90', giftcondition: '5', giftcondition2: '10', limittype: byDay, desc: 'Cần nạp 10K Xu hôm nay' },
  ]),
  ...activity('WGCY', 696, { name: 'Mục Tiêu Tầm Bảo', desc: 'Tầm bảo, Sôi Nổi và nạp Xu đều được tính.', contenttype: OfferContent.goals, infotype: 1, infomodel: 'Hôm nay: rút %1 lần · Sôi Nổi %2 · nạp %3K Xu<br/>Cả lễ: rút %4 lần · nạp %5K Xu', opentype: 1 }, draws.map((condition, i) => ({
    condition: String(condition), param1: String(i < 3 ? 5 * (i + 1) : 5 * i), items: `980000715*${5 * (i + 1)}`, items1: `960000601*${5 * (i + 1)}`, items2: `980000761*${i + 1}`, ...(i < 7 && { limittype: byDay }),
    desc: `${i ? `Rút ${condition}` : 'Điểm danh'} · ${i < 3 ? `Sôi Nổi ${5 * (i + 1)}` : `nạp ${5 * i}K Xu`}${i < 7 ? '' : ' cả lễ'}`,
  }))),
};
