/*
 * Builds the activities of CQWXACTIVE, each from a header and a list of rows that activity()
 * joins. They fall into two groups: 561 to 570 have no opentype, while those from 646 on, which
 * belong to the weekly treasury, set it to 1. Gifts mostly come from one shared list by place,
 * rising() writes the rows whose targets climb, and recharge headers share a common part. In the
 * treasury's single row, condition2 has nine numbers for nine items and they add up to 100, so a
 * change to one of the two lists needs the other changed with it.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { FestivalContent } from '#game/activity/festivals';
import { HourContent } from '#game/activity/hours';
import { HuntContent } from '#game/activity/hunts';
import { PassContent } from '#game/activity/passes';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import { ThemedContent } from '#game/activity/themed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { CqwxContent } from '#modules/cqwxact/contents';
import type { ActivityRow } from '../server/activities';
import { flower } from './itemtype.events';
import { activity, byDay } from './sevendaylateron';

/**
 * Bases for numbers that are not written out. The daily tasks, the packs and the boss goals take
 * first + 20, first + 21 and first + 22. The three packs take product + 30 to product + 32 by
 * their place, so the 18K pack (i = 1) has product + 31. Putting another price in front would give
 * each later price the product of its neighbour, so new packs belong at the end.
 */
const { activity: first, product } = numbers.themedEvents;
/**
 * Gifts by place, twelve in all, so a list of targets that reads them can be no longer than that.
 * Each call of rising() starts again at place 0: in 564 the festival's 50K row has the same gift
 * as the day's 1K row. Some rows read further on: the five days pair i with i + 3, the flower
 * exchange takes places 2, 4 and 6, the boss pass pairs i with i + 4, and the tenth power target
 * names place 9. An entry put in the middle shifts the gifts of all these.
 */
const stones = ['980000715*20', '980000715*50', '980000761*5', '980000761*12', '980000930*2', '980000930*5', '980000930*12', '980000299*5', '980000299*12', '146705000*1', '146705000*1', '146705000*1'];

/** Rows whose targets rise, each with a better gift; "%1" in the words is the target. */
const rising = (targets: readonly number[], desc: string, more: Partial<ActivityRow> = {}): Partial<ActivityRow>[] => (
  targets.map((condition, i) => ({ condition: String(condition), items: stones[i], desc: desc.replace('%1', condition.toLocaleString('vi-VN')), ...more }))
);
/**
 * Spread into a header before the keys that differ, because the later key wins: the five days set
 * their own infomodel after it. The same order counts for rows: rising() spreads its extra keys
 * last, and the puzzle replaces the words after spreading the row. The puzzle's targets are a
 * hundred times the number in its words, 100 for 1K Xu, whereas rising() shows the target itself,
 * in Vietnamese grouping: 16000 is stored as such and shown as 16.000.
 */
const paid = { contentvalue: 'recharged', infotype: 2, infomodel: '' } as const;

/** A second kind of recharge, gifts for power, days and kills. It begins with "/event 380000 60". */
export const rows = {
  ...activity('CQWXACTIVE', 561, { name: 'Ba Ngày Vàng', desc: 'Nạp đủ mốc chung, và đủ mốc của từng ngày.', contenttype: RechargeContent.paired, ...paid }, [...rising([10, 30, 60], 'Tổng nạp %1K Xu'), ...[5, 10, 20].map((condition, i) => ({ condition: String(condition), items: stones[i], desc: `Ngày ${i + 1} nạp ${condition}K Xu` }))]),
  ...activity('CQWXACTIVE', 562, { name: 'Năm Ngày Liền', desc: 'Mỗi ngày nạp đủ mốc là thêm một ngày.', contenttype: RechargeContent.fiveDays, ...paid, infomodel: 'Mốc thường %1 ngày · mốc cao %2 ngày' }, (
    Array.from({ length: 5 }, (_, i) => ({ items: stones[i], items1: stones[i + 3], desc: `Đủ ${i + 1} ngày` }))
  )),
  ...activity('CQWXACTIVE', 563, { name: 'Ghép Tranh', desc: 'Nhận đủ các mảnh, mảnh cuối tự mở.', contenttype: RechargeContent.puzzle, ...paid }, rising([100, 500, 1000, 0], 'Mảnh tranh').map((row, i) => ({ ...row, desc: ['Nạp 1K Xu: mảnh thứ nhất', 'Nạp 5K Xu: mảnh thứ hai', 'Nạp 10K Xu: mảnh thứ ba', 'Đủ ba mảnh: mảnh cuối'][i] }))),
  ...activity('CQWXACTIVE', 564, { name: 'Nạp Ngày, Nạp Lễ Hội', desc: 'Bốn mốc đầu tính trong ngày, các mốc sau tính suốt lễ hội.', contenttype: RechargeContent.monthly, ...paid }, [...rising([1, 5, 10, 30], 'Hôm nay nạp %1K Xu', { limittype: byDay }), ...rising([50, 100], 'Cả lễ hội nạp %1K Xu')]),
  ...activity('CQWXACTIVE', 565, { name: 'Lực Chiến Phi Thăng', desc: 'Tính lực chiến tăng từ ngày mở lễ hội. Từ mốc thứ mười cần nạp thêm.', contenttype: TargetContent.power, contentvalue: 'recharged', infotype: 1, infomodel: 'Đã tăng: %1' }, [
    ...rising([100, 300, 600, 1000, 2000, 4000, 8000, 16_000, 32_000], 'Tăng %1 lực chiến'), { condition: '1000', condition1: '10', items: stones[9], desc: 'Tăng 1.000 lực chiến và nạp 10K Xu' },
  ]),
  ...activity('CQWXACTIVE', 566, { name: 'Điểm Danh', desc: 'Mỗi ngày một phần. Ngày đã qua vẫn nhận được.', contenttype: HourContent.signIn, infotype: 1, infomodel: '' }, Array.from({ length: 7 }, (_, i) => ({ items: stones[i], desc: `Ngày thứ ${i + 1}` }))),
  ...activity('CQWXACTIVE', 567, { name: 'Hoa Theo Giờ', desc: 'Hoa nở ba lần mỗi ngày, một giờ là tàn. Hái về đổi quà.', contenttype: HourContent.flowers, infotype: 1, infomodel: '', limittype: byDay }, (
    [1, 3, 6].map((flowers, i) => ({ items: stones[2 + 2 * i], items1: `${flower}*${flowers}`, num: -1, desc: `Đổi ${flowers} hoa` }))
  )),
  ...activity('CQWXACTIVE', 568, { name: 'Cây Tiên Lớn Dần', desc: 'Hoàn thành việc nhỏ hoặc bón phân, cây lớn thì có quà.', contenttype: FestivalContent.tree, contentvalue: 'killed', infotype: 1, infomodel: '' }, [
    ...rising([3, 6, 10, 15, 20, 30, 40, 60], 'Hạ %1 yêu thú'), ...rising([20, 60, 150], 'Trưởng thành %1 được nhận').map((row, i) => ({ ...row, desc: `${['Cây Con', 'Cây Nhỏ', 'Cây Lớn'][i]} · ${row.desc}` })),
  ]),
  ...activity('CQWXACTIVE', 569, { name: 'Trang Sách Đường Thi', desc: 'Đủ mọi mốc của một trang trong một ngày thì nhận cả trang.', contenttype: TargetContent.pages, ...paid, limittype: '2-3' }, rising([1, 5, 10, 20, 30], 'Hôm nay nạp %1K Xu', { conditiontype: OTHERSYSTEMTYPE.TODAYRECHARGENUM })),
  ...activity('CQWXACTIVE', 570, { name: 'Chiến Lệnh Yêu Vương', desc: 'Hạ yêu thú để mở từng phần, phần sau chờ phần trước.', contenttype: PassContent.bossKills, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', condition1: '30', giftcondition: '862' }, (
    [2, 5, 10, 20, 40].map((condition, i) => ({ condition: String(condition), items: stones[i], items1: stones[i + 4], viewvalue: i ? String(57_000 + i) : '', desc: `Hạ ${condition} yêu thú` }))
  )),

  // Which of the lists of items are meant this week, and today.
  ...activity('CQWXACTIVE', 646, { contenttype: ThemedContent.edition, opentype: 1 }, []),
  ...activity('CQWXACTIVE', 572, { name: 'Mở Bảo Khố', desc: 'Đào dưới đáy kho, quà vào thẳng ba lô.', contenttype: HuntContent.treasury, items: '97000003', opentype: 1 }, [
    { items: '960000601*20,980000715*100,980000761*20,950001006*1,950001026*1,950001046*1,980000930*4,95001005*4,146705000*1', condition2: '24,22,13,13,13,9,4,1.7,0.3' },
  ]),
  ...activity('CQWXACTIVE', first + 20, { name: 'Việc Trong Ngày', desc: 'Làm đủ việc hôm nay, kho mở cho một phần.', contenttype: CqwxContent.tasks, infotype: 1, infomodel: '', limittype: byDay, opentype: 1 }, ([
    ['HUOYUE', 30, 'Hạ 30 yêu thú'], ['SHOP', 1, 'Tiêu 100 KNB'], ['EXPVASE', 1, 'Mở Bình EXP'], ['SINGLECROSS', 1, 'Đơn Đấu một trận'],
  ] as const).map(([fun, condition, desc], i) => ({ condition: String(condition), giftcondition: String(GameFunNumber[fun]), items: `97000003*${i + 1}`, limittype: byDay, desc }))),
  ...activity('CQWXACTIVE', first + 21, { name: 'Gói Bảo Khố', desc: 'Mỗi gói bán có hạn trong ngày.', contenttype: ThemedContent.packs, infotype: 1, infomodel: '', opentype: 1 }, (
    [6, 18, 68].map((price, i) => ({ condition: String(price), condition1: String(product + 30 + i), items: `97000003*${[3, 10, 40][i]}`, items1: `980000761*${[5, 15, 60][i]}`, num: 2, limittype: byDay, name: `Gói ${price}K`, desc: `Gói ${price}K Xu` }))
  )),
  ...activity('CQWXACTIVE', 612, { name: 'Trợ Lực Bảo Khố', desc: 'Có mốc ngày và mốc cả kỳ lễ hội, quà đổi theo ngày.', contenttype: RechargeContent.themed, ...paid, opentype: 1 }, [
    ...[5, 20].map((condition, i) => ({ condition: String(condition), limittype: byDay, items: `980000715*${30 * (i + 1)}|980000761*${8 * (i + 1)}`, desc: `Hôm nay trợ lực ${condition}K Xu` })),
    ...[50, 150].map((condition, i) => ({ condition: String(condition), items: `980000930*${10 * (i + 1)}|980000299*${12 * (i + 1)}`, desc: `Trong lễ hội trợ lực ${condition}K Xu` })),
  ]),
  ...activity('CQWXACTIVE', first + 22, { name: 'Diệt BOSS', desc: 'Hạ đủ BOSS, nhận quà từng mốc.', contenttype: ThemedContent.kills, contentvalue: 'bosses', infotype: 1, infomodel: 'Đã hạ: %1', opentype: 1 }, (
    [1, 3, 6, 10, 20].map((condition, i) => ({ condition: String(condition), items: stones[i + 2], desc: `Hạ ${condition} BOSS` }))
  )),
};
