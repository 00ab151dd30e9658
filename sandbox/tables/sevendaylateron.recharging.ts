/*
 * Puts together the recharge and spending offers: assists, daily and lifetime totals, investments,
 * double packs, the cart and its coupons. The lists above rows hold prices and items, and a
 * position in them gives the product number of what is bought, so reordering a list changes which
 * product a price belongs to. Some events keep fixed ids, the others are counted from a shared
 * base. The cart and the coupon activity both read coupons, so the ids the cart names are those
 * the other one hands out.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import { lifetimeCard } from '#game/player/privilegeCards';
import { GM_PACKS, GmContent } from '#modules/gmuplev/contents';
import { DoubleContent } from '#modules/shuangbeirecharge/contents';
import { growingPieces } from '../gearLines';
import type { ActivityRow } from '../server/activities';
import { coupons } from './itemtype.recharging';
import { activity, byDay } from './sevendaylateron';

/**
 * Bases for offsets. Products take 21 to 26 for assists, 31 to 34 for investments and 41 to 44 for
 * double packs, so a list may grow to ten entries before it runs into the next.
 */
const { activity: first, product } = numbers.recharging;
/**
 * A window with a start and no end number, shared by the first recharge, the lifetime card, the
 * investments and the double packs. Spread it after the other columns, as it sets both opentype
 * and openvalue.
 */
const forGood = { opentype: 2, openvalue: '1-' } as const;
/**
 * The item number at the head of each double pack, so the first one reads
 * "6*200,980000761*10,980000715*60".
 */
const shells = 6;
/**
 * Takes the first overlord piece of the given rank. The rows are built while the module loads, so
 * a rank without a piece would throw there and stop the import. The four steps of activity 331 all
 * ask for rank 1 and so bring the same piece.
 */
const overlord = (rank: number): number => growingPieces.find((piece) => piece.name === 'isOverlordEquip' && piece.rank === rank)!.type;

/**
 * The price is shown in the name and kept in openvalue2, while the product goes to condition1: the
 * assist at 38 is third and gets product + 23.
 */
const assists: readonly (readonly [price: number, items: string])[] = [
  [6, '980000715*40,980000761*4'], [18, '980000715*100,980000761*12'], [38, '980000930*4,980000761*20,980000715*120'], [68, '980000930*9,980000761*36,980000299*2'],
  [128, '980000930*18,980000761*70,980000299*4'], [198, '146705000*1,980000930*28,980000761*110'],
];
/**
 * Steps of the first recharge gift. Their amounts are used as they stand, with RMB as the
 * condition type, unlike the daily steps of activity 292, where 600 stands for 6K.
 */
const totals: readonly (readonly [amount: number, items: string])[] = [
  [1, '980000715*30,980000761*3,960000601*50'], [10, '980000930*2,980000761*12,980000715*80'], [50, '980000930*8,980000761*40,980000299*3'], [200, '146705000*1,980000930*24,980000761*120'], [500, '980000930*70,980000761*300,980000299*10'],
];
/**
 * Sold in this order, as the description says a pack shows once the one before it is bought. Name
 * and product follow the position: 68 is pack 3 with product + 43.
 */
const double: readonly (readonly [price: number, items: string])[] = [
  [10, `${shells}*200,980000761*10,980000715*60`], [30, `${shells}*660,980000930*4,980000761*24`], [68, `${shells}*1600,980000930*10,980000761*50`], [128, `${shells}*3200,980000930*22,980000761*100`],
];
/**
 * The position counts as well as the price, for it sets the id, the product and the growth of item
 * 7. For 50, at position 2, the first day brings ceil(3 * 2 / 2) = 3 of item 7 and ceil(50 * 2 /
 * 20) = 5 of 980000761; the seventh brings 12 and 20. Rounding up turns the 1.5 of each that the
 * investment of 10 has on its second day into 2.
 */
const investments = [10, 20, 50, 100] as const;

/**
 * Place counts from 0, so the four investments take first + 10 to first + 13. The rows use this
 * same function, which keeps an importer's id in step with the table. There is room for ten before
 * the ids reach rebate.
 */
export const investment = (place: number): number => first + 10 + place;
/**
 * Exported for the same reason: the row below is made under this very id. The lifetime card
 * follows directly at first + 21.
 */
export const rebate = first + 20;

/**
 * Activities are spread into one record, so two with the same id would leave the later one. Where
 * conditions and items stand in separate arrays they are paired by index and must be equally long;
 * the coupon steps 10, 50 and 150 serve three coupons, and a fourth would get the text "undefined"
 * as its condition. The cart lists its coupons by id with "|" between them, and ranks its wares
 * from 1 in the order written. The investments are cast because Object.assign with a spread list
 * loses their type.
 */
export const rows = {
  ...activity('RECHARGE', 260, { name: 'Lì Xì Trợ Lực', desc: 'Sáu phần trợ lực, mỗi phần một lần.', contenttype: RechargeContent.assist, infotype: 2, opentype: 1 }, assists.map(([price, items], i) => ({
    name: `Lì Xì ${price}K`, openvalue2: String(price), condition1: String(product + 21 + i), items,
  }))),
  ...activity('RECHARGE', 292, { name: 'Mốc Trong Ngày', desc: 'Nạp trong ngày đủ mốc nào nhận quà mốc đó.', contenttype: RechargeContent.tiers, contentvalue: 'recharged', infotype: 2, infomodel: 'Hôm nay đã nạp: %1K Xu', limittype: byDay, opentype: 1 }, (
    [100, 600, 2000, 5000].map((condition, i) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.TODAYRECHARGENUM, items: ['980000715*30', '980000761*10,980000715*50', '980000930*4,980000761*20', '980000930*12,980000761*40'][i], desc: `Nạp ${condition / 100}K Xu`, limittype: byDay }))
  )),
  ...activity('BWTREASURE', 331, { name: 'Nạp Bá Vương', desc: 'Máy chủ mở càng lâu, quà càng quý. Trang bị vào thẳng Kho Bá Vương.', contenttype: RechargeContent.tiers, contentvalue: 'recharged', infotype: 2, infomodel: 'Hôm nay đã trợ lực: %1K Xu', limittype: byDay, opentype: 1 }, (
    [6, 30, 98, 198].map((amount) => ({ condition: String(amount), coupon: String(amount), conditiontype: OTHERSYSTEMTYPE.RMB, items: `${overlord(1)}*1`, desc: `Trợ lực ${amount}K Xu`, limittype: byDay }))
  )),

  ...activity('SHOUCHONGFULI', first + 5, { name: 'Quà Nạp Đầu', desc: 'Rương báu chờ lần nạp đầu của bạn.', contenttype: RechargeContent.total, contentvalue: 'recharged', infotype: 2, timetype: 1, ...forGood }, (
    totals.map(([condition, items]) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items }))
  )),

  ...activity('XIAOFEIFANLI', rebate, { name: 'Hoàn Tiêu Phí', desc: 'Tiêu bao nhiêu KNB, một phần mười quay về.', contenttype: RechargeContent.rebate, contentvalue: 'spent', infotype: 2, opentype: 1 }, []),
  ...activity('XIAOFEIFANLI', first + 21, { name: 'Thẻ Trọn Đời', desc: 'Mua một lần, đặc quyền Thẻ Chí Tôn theo cả đời.', contenttype: RechargeContent.lifetime, infotype: 2, timetype: 1, ...forGood }, [
    { name: 'Mua Thẻ Trọn Đời Siêu Hời', desc: 'Thẻ Trọn Đời', condition: '199', condition1: '5011', items: `${lifetimeCard}*1` },
  ]),

  ...Object.assign({}, ...investments.map((price, i) => activity('CZTZACTIVITY', investment(i), {
    name: `Đầu tư ${price}K Xu`, desc: 'Bảy ngày nhận quà, EXP tăng theo cấp của bạn.', contenttype: TargetContent.invest, infotype: 2, infomodel: `Cấp ${i + 1}: Lv%1 (Mỗi lần đầu tư, Cấp Đầu Tư sẽ tăng)`,
    param1: String(price), condition1: String(product + 31 + i), timetype: 1, ...forGood,
  }, Array.from({ length: 7 }, (_, day) => ({ items: `7*${Math.ceil(((i + 1) * (2 + day)) / 2)},980000761*${Math.ceil((price * (day + 2)) / 20)},980000715*${price}`, desc: `Ngày ${day + 1}` }))))) as Record<number, ActivityRow>,

  ...activity('GMUPLEV', GM_PACKS, { name: 'Lên Thẳng GM', desc: 'Không cần lệnh bài: mua cấp nào lên cấp đó, mua cả bốn thì rẻ hơn.', contenttype: GmContent.packs, infotype: 2, infomodel: 'Cấp GM hiện tại: %1', opentype: 2, openvalue: '5-9' }, []),

  ...activity('SHUANGBEIRECHARGE', first + 7, { name: 'Gói Song Bội', desc: 'Mua gói này mới thấy gói sau.', contenttype: DoubleContent.packs, ...forGood }, double.map(([condition, items], i) => ({
    name: `Gói Song Bội ${i + 1}`, condition: String(condition), condition1: String(product + 41 + i), items,
  }))),

  ...activity('LINLANGWORLD', 154, { name: 'Giỏ Hàng Linh Lung', desc: 'Bỏ vào giỏ, chọn phiếu, trả một lần.', contenttype: RechargeContent.cart, items: coupons.map(({ id }) => id).join('|'), opentype: 1 }, ([
    ['980000715*50', 40, 10], ['980000761*10', 90, 10], ['980000930*2', 55, 5], ['980000299*1', 45, 5], ['960000052*5', 45, 5], ['950001007*1', 130, 3], ['950001027*1', 130, 3], ['950001047*1', 130, 3],
    ['960000601*50', 60, 10], ['960000012*10', 320, 2], ['97000003*1', 90, 5], ['146705000*1', 260, 1],
  ] as const).map(([items, price, num], i) => ({ items, condition: String(price), num, rank: i + 1, limittype: byDay }))),
  ...activity('LINLANGWORLD', first + 8, { name: 'Phiếu Linh Lung', desc: 'Diệt yêu thú để có phiếu giảm giá cho giỏ hàng.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', limittype: byDay, opentype: 1 }, (
    coupons.map(({ id, percent }, i) => ({ condition: String([10, 50, 150][i]), items: `${id}*1`, desc: `Giảm ${percent}% cả giỏ`, limittype: byDay }))
  )),
};
