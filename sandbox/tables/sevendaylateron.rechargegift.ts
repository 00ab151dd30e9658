/*
 * Builds three kinds of recharge event: one for days in a row, one that pays out over four days
 * after a single recharge, and seven weekday gifts. The first two make their rows from the day
 * number, so the amounts grow with it; day 3 of the first brings 30, 9 and 3 of its leading items.
 * The weekday gifts come from one list, one activity per entry, and are merged before being spread
 * into rows. Conditions counted by TODAYRECHARGENUM are a hundred times the amount shown, so 500
 * reads as 5K, while the RMB condition "10" reads as 10K.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import { activity, byDay } from './sevendaylateron';

/**
 * Runs from Monday to Sunday, and the position gives the ids 404 to 410, so the order must stay.
 * An entry holds the gift of the lowest step; the higher steps multiply its amount by 2 and 3, so
 * "980000761*4" becomes *8 and *12. The pattern replaces just the first amount it finds, so a
 * second item in an entry would keep its number at each step.
 */
const gifts: readonly (readonly [name: string, items: string])[] = [
  ['Thứ Hai', '4*1'], ['Thứ Ba', '980000761*4'], ['Thứ Tư', '960000601*40'], ['Thứ Năm', '980000761*6'], ['Thứ Sáu', '980000715*60'], ['Thứ Bảy', '980000930*2'], ['Chủ Nhật', '980000930*4'],
];

/** Recharging day after day, and the gift of the weekday. */
export const rows = {
  ...activity('RECHARGE', 261, { name: 'Nạp Liên Tục', desc: 'Mỗi ngày nạp đủ mốc là thêm một ngày. Đủ ngày nào nhận quà ngày đó.', contenttype: RechargeContent.inARow, contentvalue: 'recharged', infotype: 2, opentype: 1 }, [1, 2, 3, 4].map((day) => ({
    items: `980000715*${10 * day},960000601*10`, items1: `980000761*${3 * day},980000715*30`, items2: `980000930*${day},980000761*15`,
  }))),
  ...activity('RECHARGE', 263, {
    name: 'Nạp Một, Nhận Bốn', desc: 'Nạp đủ một lần trong tuần, bốn ngày đầu mỗi ngày thêm một phần.', contenttype: RechargeContent.fromDay, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã nạp: %1K Xu', opentype: 1,
  }, [1, 2, 3, 4].map((day) => ({
    condition: '10', conditiontype: OTHERSYSTEMTYPE.RMB, condition2: String(day), items: `980000761*${8 * day}-980000761*${3 * day},980000715*10`, desc: `Nạp đủ 10K Xu · từ ngày thứ ${day}`,
  }))),
  ...Object.assign({}, ...gifts.map(([name, items], i) => activity('RECHARGE', 404 + i, {
    name: `Quà ${name}`, desc: 'Mỗi ngày trong tuần một món quà khác. Nạp đủ mốc hôm nay là nhận.', contenttype: TargetContent.weekday, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã nạp: %1K Xu', limittype: byDay, opentype: 1,
  }, [100, 500, 2000].map((condition, n) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.TODAYRECHARGENUM, items: items.replace(/\*(\d+)/, (_, num) => `*${Number(num) * (n + 1)}`), limittype: byDay, desc: `Nạp ${condition / 100}K Xu hôm nay` }))))) as ReturnType<typeof activity>,
};
