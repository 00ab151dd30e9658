import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { FestivalContent } from '#game/activity/festivals';
import { HourContent } from '#game/activity/hours';
import { PassContent } from '#game/activity/passes';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import type { ActivityRow } from '../server/activities';
import { flower } from './itemtype.events';
import { activity } from './sevendaylateron';

const stones = ['980000715*20', '980000715*50', '980000761*5', '980000761*12', '980000930*2', '980000930*5', '980000930*12', '980000299*5', '980000299*12', '146705000*1', '146705000*1', '146705000*1'];

/** Rows whose targets rise, each with a better gift; "%1" in the words is the target. */
const rising = (targets: readonly number[], desc: string, more: Partial<ActivityRow> = {}): Partial<ActivityRow>[] => (
  targets.map((condition, i) => ({ condition: String(condition), items: stones[i], desc: desc.replace('%1', String(condition)), ...more }))
);
const paid = { contentvalue: 'recharged', infotype: 2, infomodel: '' } as const;

/** A second kind of recharge, gifts for power, days and kills. It begins with "/event 380000 60". */
export const rows = {
  ...activity('CQWXACTIVE', 561, { name: 'Ba Ngày Vàng', desc: 'Nạp đủ mốc chung, và đủ mốc của từng ngày.', contenttype: RechargeContent.paired, ...paid }, [...rising([10, 30, 60], 'Tổng nạp %1K'), ...[5, 10, 20].map((condition, i) => ({ condition: String(condition), items: stones[i], desc: `Ngày ${i + 1} nạp ${condition}K` }))]),
  ...activity('CQWXACTIVE', 562, { name: 'Năm Ngày Liền', desc: 'Mỗi ngày nạp đủ mốc là thêm một ngày.', contenttype: RechargeContent.fiveDays, ...paid, infomodel: 'Mốc thường %1 ngày · mốc cao %2 ngày' }, (
    Array.from({ length: 5 }, (_, i) => ({ items: stones[i], items1: stones[i + 3], desc: `Đủ ${i + 1} ngày` }))
  )),
  ...activity('CQWXACTIVE', 563, { name: 'Ghép Tranh', desc: 'Nhận đủ các mảnh, mảnh cuối tự mở.', contenttype: RechargeContent.puzzle, ...paid }, rising([100, 500, 1000, 0], 'Mảnh tranh').map((row, i) => ({ ...row, desc: ['Nạp 1K: mảnh thứ nhất', 'Nạp 5K: mảnh thứ hai', 'Nạp 10K: mảnh thứ ba', 'Đủ ba mảnh: mảnh cuối'][i] }))),
  ...activity('CQWXACTIVE', 564, { name: 'Nạp Ngày, Nạp Hội', desc: 'Bốn mốc đầu tính trong ngày, các mốc sau tính cả hội.', contenttype: RechargeContent.monthly, ...paid }, [...rising([1, 5, 10, 30], 'Hôm nay nạp %1K', { limittype: '1' }), ...rising([50, 100], 'Cả hội nạp %1K')]),
  ...activity('CQWXACTIVE', 565, { name: 'Lực Chiến Phi Thăng', desc: 'Tăng lực chiến từ lúc hội mở. Từ mốc thứ mười cần nạp thêm.', contenttype: TargetContent.power, contentvalue: 'recharged', infotype: 1, infomodel: 'Đã tăng: %1' }, [
    ...rising([100, 300, 600, 1000, 2000, 4000, 8000, 16_000, 32_000], 'Tăng %1 lực chiến'), { condition: '1000', condition1: '10', items: stones[9], desc: 'Tăng 1000 và nạp 10K' },
  ]),
  ...activity('CQWXACTIVE', 566, { name: 'Điểm Danh', desc: 'Mỗi ngày một phần. Ngày đã qua vẫn nhận được.', contenttype: HourContent.signIn, infotype: 1, infomodel: '' }, Array.from({ length: 7 }, (_, i) => ({ items: stones[i], desc: `Ngày thứ ${i + 1}` }))),
  ...activity('CQWXACTIVE', 567, { name: 'Hoa Theo Giờ', desc: 'Hoa nở ba lần mỗi ngày, một giờ là tàn. Hái về đổi quà.', contenttype: HourContent.flowers, infotype: 1, infomodel: '', limittype: '1' }, (
    [1, 3, 6].map((flowers, i) => ({ items: stones[2 + 2 * i], items1: `${flower}*${flowers}`, num: -1, desc: `Đổi ${flowers} hoa` }))
  )),
  ...activity('CQWXACTIVE', 568, { name: 'Cây Tiên Lớn Dần', desc: 'Hoàn thành việc nhỏ hoặc bón phân, cây lớn thì có quà.', contenttype: FestivalContent.tree, contentvalue: 'killed', infotype: 1, infomodel: '' }, [
    ...rising([3, 6, 10, 15, 20, 30, 40, 60], 'Hạ %1 yêu thú'), ...rising([20, 60, 150], 'Trưởng thành %1 được nhận').map((row, i) => ({ ...row, desc: `${['Cây Con', 'Cây Nhỏ', 'Cây Lớn'][i]} · ${row.desc}` })),
  ]),
  ...activity('CQWXACTIVE', 569, { name: 'Trang Sách Đường Thi', desc: 'Đủ mọi mốc của một trang trong một ngày thì nhận cả trang.', contenttype: TargetContent.pages, ...paid, limittype: '2-3' }, rising([1, 5, 10, 20, 30], 'Hôm nay nạp %1K', { conditiontype: OTHERSYSTEMTYPE.TODAYRECHARGENUM })),
  ...activity('CQWXACTIVE', 570, { name: 'Chiến Lệnh Yêu Vương', desc: 'Hạ yêu thú để mở từng phần, phần sau chờ phần trước.', contenttype: PassContent.bossKills, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', condition1: '30', giftcondition: '862' }, (
    [2, 5, 10, 20, 40].map((condition, i) => ({ condition: String(condition), items: stones[i], items1: stones[i + 4], viewvalue: i ? String(57_000 + i) : '', desc: `Hạ ${condition} yêu thú` }))
  )),
};
