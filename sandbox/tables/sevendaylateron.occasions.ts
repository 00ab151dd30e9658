/*
 * Builds eight extra pages that are attached to the windows of five other functions. The tasks pay
 * out `merit`, 27 over the five rows, and the shop beside them takes it: a final `map` puts
 * `merit` into `items1` of every shop row, so new goods need just an item, a price and a number.
 * Two pages put plain rows first and then append nine from `aged`, in blocks of three per age. A
 * reader has to find a block by position, so on the `RECHARGE` page age 2 starts at index 6, after
 * three plain rows and three of age 1. Adding a plain row moves all the blocks.
 */
import { OpenType, OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { HourContent } from '#game/activity/hours';
import { PassContent } from '#game/activity/passes';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import type { ActivityRow } from '../server/activities';
import { crackers, merit } from './itemtype.occasions';
import { activity, byDay } from './sevendaylateron';
import { lookStone, rows as looks } from './skinunreal';
import type { Rows } from './Tables';

/**
 * The eight pages run from this id without a gap, up to 74 above `numbers.additions.activity`.
 * Other tables that count from the same base must keep out of that stretch.
 */
const first = numbers.additions.activity + 67;
/**
 * Page ids by name, exported so that other modules needn't repeat the offsets. The names decide
 * nothing about the window: `pass`, for instance, is placed under `MAYDAYACT`. Give a new page the
 * next offset at the end, since inserting one in the middle renumbers the pages after it.
 */
export const occasion = { tasks: first, shop: first + 1, chests: first + 2, crackers: first + 3, sponsors: first + 4, aged: first + 5, purchases: first + 6, pass: first + 7 } as const;
/**
 * Product of the market pass, written as text into the page's giftcondition beside its price of
 * 38. It has its own offset, unrelated to the page ids above.
 */
const passProduct = numbers.additions.product + 69;
/**
 * Rewards shared by six of the pages and picked by index, from small to large. Tasks, sponsors,
 * purchases and the pass use all five, the chests the first three, and the `RECHARGE` page starts
 * one later with `gifts[i + 1]`, so its step of 10 brings `980000761*6`. Changing an entry changes
 * every page that picks it. A list shorter than five would leave items undefined, and in the
 * tasks, where the gift is joined to the merit in a string, the word "undefined" would end up in
 * the data.
 */
const gifts = ['980000715*20', '980000761*6', '980000930*2', '980000930*5', '980000930*12,980000761*30'];
/** Three sets of rows, each for servers of another age: the older, the more. */
const aged = <Row>(rowsFor: (age: number) => readonly Row[]): Row[] => [1, 2, 3].flatMap((age) => rowsFor(age));

/** Further pages in windows of feasts and recharges. */
export const rows: Rows<ActivityRow> = {
  // ---- The gathering of treasures
  ...activity('OPENBETAACT', occasion.tasks, { name: 'Diệt BOSS Lập Công', desc: 'Mỗi loại BOSS một việc. Công Trạng đổi được bảo vật ở tiệm bên cạnh.', contenttype: HourContent.tasks, infotype: 1, infomodel: '', opentype: 1 }, ([
    [0, 2, 'Ghé lễ hội là có phần'], [1, 3, 'Hạ 1 BOSS Dã Ngoại'], [2, 6, 'Hạ 2 BOSS ở Vùng Đất Cảnh Giới'], [2, 6, 'Hạ 2 BOSS ở Thần Điện Kiếm Giáp'], [3, 10, 'Hạ 3 BOSS Hiếm hoặc BOSS Valdor'],
  ] as const).map(([condition, amount, desc], i) => ({ condition: String(condition), items: `${merit}*${amount},${gifts[i]}`, desc }))),
  ...activity('OPENBETAACT', occasion.shop, { name: 'Tiệm Công Trạng', desc: 'Chỉ nhận Công Trạng. Ngoại hình đã đủ sao thì không bán thêm.', contenttype: HourContent.shop, opentype: 1 }, [
    { items: `${crackers[0]}*1`, condition: '1', num: 20 }, { items: `${crackers[1]}*1`, condition: '3', num: 10 },
    ...Object.values(looks).slice(0, 4).map(({ id }, i) => ({ items: `${lookStone(id)}*1`, condition: String(4 + 2 * i), num: 5 })),
  ].map((row) => ({ ...row, items1: String(merit) }))),
  ...activity('OPENBETAACT', occasion.chests, { name: 'Rương Hẹn Giờ', desc: 'Ghé lễ hội rồi chờ nửa giờ, rương tự mở. Mỗi ngày một lượt.', contenttype: HourContent.code, limittype: byDay, infotype: 1, infomodel: '', opentype: 1 }, (
    ['Rương Gỗ', 'Rương Đồng', 'Rương Bạc'].map((desc, i) => ({ items: gifts[i], limittype: byDay, desc }))
  )),

  // ---- The celebration of the week
  ...activity('WEEKCELEBRATE', occasion.crackers, { name: 'Đốt Pháo', desc: 'Pháo chung có từ ngày 7 mỗi tháng, đốt lúc 9, 16, 20 giờ. Pháo riêng lúc nào cũng được.', contenttype: HourContent.crackers, infotype: 1, infomodel: '', opentype: OpenType.monthly }, [
    { items: '5*20~60,980000715*5~15', desc: 'Pháo chung ở quảng trường' }, ...crackers.map((item, i) => ({ condition: String(item), openvalue: String(item), items: ['4*20000~60000,980000715*3~9', '5*50~150,980000761*1~5'][i], desc: ['Đốt Pháo Tép', 'Đốt Pháo Đại'][i] })),
  ]),

  // ---- Recharges, purchases
  ...activity('XIAOFEIFANLI', occasion.sponsors, { name: 'Trợ Lực Đủ Mốc', desc: 'Đủ mốc nào nhận quà mốc đó.', contenttype: RechargeContent.counted, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã trợ lực: %1K Xu', opentype: 1 }, (
    [5, 20, 60, 150, 300].map((condition, i) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items: gifts[i], desc: `Trợ lực ${condition}K Xu` }))
  )),
  ...activity('RECHARGE', occasion.aged, { name: 'Quà Tuổi Máy Chủ', desc: 'Máy chủ càng lâu năm, quà ba ngày đầu càng lớn.', contenttype: RechargeContent.aged, contentvalue: 'recharged', infotype: 2, infomodel: '', opentype: 1 }, [
    ...[10, 30, 60].map((condition, i) => ({ condition: String(condition), items: gifts[i + 1], desc: `Tổng nạp ${condition}K Xu` })),
    ...aged((age) => [5, 10, 20].map((condition, i) => ({ condition: String(condition), items: `980000761*${4 * age * (i + 1)}`, desc: `Ngày ${i + 1} nạp ${condition}K Xu` }))),
  ]),
  ...activity('XIAOFEIFANLI', occasion.purchases, { name: 'Mua Càng Nhiều', desc: 'Năm món giá tốt. Mua đủ số món còn có quà thêm.', contenttype: TargetContent.aged, infotype: 1, infomodel: 'Đã mua: %1 món', opentype: 1 }, [
    ...[20, 50, 55, 130, 600].map((condition, i) => ({ condition: String(condition), items: gifts[i], num: 5, desc: ['Gói Nhỏ', 'Gói Vừa', 'Gói Lớn', 'Gói Quý', 'Gói Hiếm'][i] })),
    ...aged((age) => [3, 8, 15].map((condition, i) => ({ condition: String(condition), items: `980000930*${2 * age * (i + 1)}`, desc: `Mua đủ ${condition} món` }))),
  ]),
  ...activity('MAYDAYACT', occasion.pass, {
    name: 'Chiến Lệnh Chợ Đêm', desc: 'Tiêu KNB ở bất cứ đâu đều tính. Chiến Lệnh cho thêm một phần ở mọi mốc.', contenttype: PassContent.market, contentvalue: 'spent', infotype: 1, infomodel: 'Đã tiêu: %1 KNB',
    condition1: '38', giftcondition: String(passProduct), opentype: 1,
  }, [100, 300, 800, 2000, 5000].map((condition, i) => ({ condition: String(condition), items: gifts[i], items1: `980000761*${5 * (i + 1)},980000930*${i + 1}`, desc: `Tiêu ${condition.toLocaleString('vi-VN')} KNB` }))),
};
