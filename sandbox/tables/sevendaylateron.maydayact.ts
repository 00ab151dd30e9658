/*
 * Builds the pages of the night market, several of which feed one another. `key` is given daily
 * and sold on 172, traded for on 584 and spent on 173, where the five boxes cost 1, 2, 4, 7 and
 * 12, or 26 keys together. Page 657 pays item 990000300 for kills and has a button that leads to
 * the board on 655, so a new id for the board must be changed in that button too. The plan at
 * `first + 10` lists eight rows, four days of the smaller plan and then four of the larger at four
 * times the amounts, in the order of its paired prices and products.
 */
import { FestivalContent } from '#game/activity/festivals';
import { OfferContent } from '#game/activity/offers';
import { ThemedContent } from '#game/activity/themed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { MayDayContent } from '#modules/maydayact/contents';
import type { ActivityRow } from '../server/activities';
import { activity, byDay } from './sevendaylateron';
import type { Rows } from './Tables';

/** What opens the boxes of the night market. */
const key = 980_007_014;
/**
 * The last three pages sit at `first + 10` to `first + 12`, and the two plans use `product + 10`
 * and `product + 11`. The treasure days take the low offsets of both bases, so numbers below 10
 * aren't free for new entries here.
 */
const { activity: first, product } = numbers.themedEvents;
/** Products that buy the packs. */
export const firstPack = 871;
/**
 * The position of a pack decides its product: `firstPack + i` gives 871 for the pack of 5, 872 for
 * 10, and so on to 875 for 100. Add new packs at the end; one put in the middle would shift the
 * products of those behind it, and the game would then tie a price to another pack's product.
 * `money` also goes into the name and the description, so these follow a change of price by
 * themselves.
 */
const packs: readonly (readonly [money: number, items: string])[] = [
  [5, '980000715*60,960000601*50'], [10, '980000761*12,980000715*60'], [20, '980000930*6,980000761*15'], [50, '980000930*16,980000299*8'], [100, '980000930*36,980000761*80'],
];
/**
 * Gifts for buying 1, 3 and 5 packs, from `1 + 2 * i`. The same list is used twice: after the
 * packs on page 580, and as the whole of 581, whose rows are then rebuilt under their ids with
 * `fun` set to 0. Sharing it keeps the thresholds shown and the thresholds counted equal, so
 * change them here and not on one page. On 580 the gifts differ from the packs by having no
 * condition1 and no num. The second row reads `(%1/3)`: the 3 is filled in here, while %1 and the
 * colour %2 stay in the text as placeholders.
 */
const packGifts = ['980000715*50', '980000761*10', '980000930*5'].map((items, i) => ({ condition: String(1 + 2 * i), items, desc: `Mua đủ ${1 + 2 * i} gói <font color='%2'>(%1/${1 + 2 * i})</font>` }));

/** The night market: packs, things bought together, boxes. */
export const rows: Rows<ActivityRow> = {
  ...activity('MAYDAYACT', 580, {
    name: 'Gói Chợ Đêm', desc: 'Mua càng nhiều gói, quà tặng kèm càng lớn.', contenttype: OfferContent.packs, infotype: 1, infomodel: '', opentype: 1,
  }, [...packs.map(([money, items], i) => ({ condition: String(money), condition1: String(firstPack + i), items, num: 3, name: `Gói ${money}K`, desc: `Gói ${money}K Xu` })), ...packGifts]),
  // What the gifts of the packs are counted by; it has no page.
  ...Object.fromEntries(Object.values(activity('MAYDAYACT', 581, { contenttype: 0, opentype: 1 }, packGifts)).map((row) => [row.id, { ...row, fun: 0 }])),

  ...activity('MAYDAYACT', 582, {
    name: 'Góp Một Trả Hai', desc: 'Nạp trong ngày để mở lượt góp. Góp KNB, nhận lại nhiều hơn.', contenttype: OfferContent.subsidy, contentvalue: 'recharged', limittype: byDay, infotype: 1, infomodel: '', opentype: 1,
  }, [[10, 100, 150], [30, 300, 480], [100, 1000, 1800]].map(([openvalue2, condition, back]) => ({ openvalue2: String(openvalue2), condition: String(condition), items: `5*${back}`, num: 3, limittype: byDay, desc: `Mỗi lượt cần nạp ${openvalue2}K Xu` }))),

  ...activity('MAYDAYACT', 583, {
    name: 'Mua Chung', desc: 'Đủ người là được giá hời. Ai đến cũng tính.', contenttype: OfferContent.group, contentvalue: 'recharged', infotype: 1, infomodel: '', opentype: 1,
  }, [[0, 10, 20, '980000715*40'], [0, 8, 60, '980000761*10'], [5, 5, 100, '980000930*5'], [10, 4, 200, '980000299*10'], [20, 3, 300, '980000930*20'], [50, 2, 500, '980000761*120']].map(([condition, condition2, giftcondition, items]) => (
    { condition: String(condition), condition2: String(condition2), giftcondition: String(giftcondition), items: String(items), desc: `Giá chung ${giftcondition} KNB` }
  ))),

  ...activity('MAYDAYACT', 584, {
    name: 'Đổi Đồ Cũ', desc: 'Đồ dư trong ba lô đem ra chợ đổi lấy thứ cần.', contenttype: OfferContent.exchange, infotype: 1, infomodel: '', opentype: 1,
  }, [
    { items: '980000715*15,960000601*5=980000761*3', num: 5, desc: 'Thợ rèn đang cần đá' }, { items: '960000601*6=960000052*3', num: 0, desc: 'Đổi bao nhiêu cũng được' },
    { items: `980000761*1,5*50=${key}*3`, num: 3, desc: 'Chủ rương bán chìa' },
  ]),

  ...activity('MAYDAYACT', 172, {
    name: 'Chìa Khóa', desc: 'Mỗi ngày tặng một chìa.', contenttype: OfferContent.boxes, infotype: 1, infomodel: '', opentype: 1,
  }, [
    { items: `${key}*1`, limittype: byDay, desc: 'Quà mỗi ngày' }, { items: `${key}*1`, condition: '30', num: 5, desc: 'Mua lẻ, còn %1' }, { items: `${key}*10`, condition: '250', num: 2, desc: 'Mua chùm, còn %1' },
  ]),

  ...activity('MAYDAYACT', 173, {
    name: 'Rương Bí Mật', desc: 'Rương càng lớn càng tốn chìa.', contenttype: OfferContent.boxes, infotype: 1, infomodel: '', opentype: 1,
  }, [[1, '980000715*20'], [2, '980000761*6'], [4, '980000930*4'], [7, '980000299*8'], [12, '980000930*16,980000761*30']].map(([keys, items], i) => ({ items: String(items), items1: `${key}*${keys}`, desc: `Rương thứ ${i + 1}` }))),

  // A board to dig up, and the maps for it.
  ...activity('MAYDAYACT', 655, {
    name: 'Đào Kho Báu', desc: 'Chín ô phủ kín, mỗi ô một món. Hạ yêu thú là có bản đồ.', contenttype: FestivalContent.board, contentvalue: 'recharged', infotype: 1, infomodel: '', opentype: 1,
  }, [{ condition: '0,10,30,60', items: '980000715*30,980000761*5,960000601*30,980000930*2,950001005*1,950001025*1,950001045*1,95001005*1,97000003*2' }]),
  ...activity('MAYDAYACT', 657, {
    name: 'Săn Bản Đồ', desc: 'Hạ yêu thú mỗi ngày để lấy bản đồ.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', limittype: byDay, opentype: 1,
    param1: `button|${GameFunNumber.MAYDAYACT},655|Đào kho báu`,
  }, [3, 10, 30, 80].map((condition, i) => ({ condition: String(condition), items: `990000300*${[1, 3, 8, 20][i]}`, limittype: byDay, desc: `Hạ ${condition} yêu thú hôm nay` }))),

  ...activity('MAYDAYACT', first + 10, {
    name: 'Kế Hoạch Bốn Ngày', desc: 'Mua một lần, bốn ngày đều có quà. Ngày nào quên, hôm sau nhận vẫn được.', contenttype: MayDayContent.plans, infotype: 1, infomodel: '', opentype: 1,
    condition1: '12,50', giftcondition: `${product + 10},${product + 11}`,
  }, [1, 4].flatMap((times) => [1, 2, 3, 4].map((day) => ({ items: `5*${150 * times * day},980000761*${2 * times * day}`, desc: `Ngày thứ ${day}` })))),
  ...activity('MAYDAYACT', first + 11, { name: 'Điểm Danh Chợ Đêm', desc: 'Mỗi ngày ghé chợ một lần, quên thì nhận bù.', contenttype: ThemedContent.signIn, infotype: 1, infomodel: '', opentype: 1 }, (
    Array.from({ length: 7 }, (_, i) => ({ items: `980000715*${5 * (i + 1)},960000601*${5 * (i + 1)}`, desc: `Ngày thứ ${i + 1}` }))
  )),
  ...activity('MAYDAYACT', first + 12, { name: 'Chọn Quà Trợ Lực', desc: 'Mỗi mốc trong ngày được chọn một món. Ngày sau mốc cao hơn một chút.', contenttype: MayDayContent.choices, contentvalue: 'recharged', infotype: 2, infomodel: '', limittype: byDay, opentype: 1 }, (
    [10, 30, 60, 100].map((condition, i) => ({
      condition: String(condition), limittype: byDay, items: [`980000715*${40 * (i + 1)}`, `980000761*${10 * (i + 1)}`, `980000930*${3 * (i + 1)}`, `980000299*${5 * (i + 1)}`, `960000052*${10 * (i + 1)}`].join(','),
    }))
  )),
};
