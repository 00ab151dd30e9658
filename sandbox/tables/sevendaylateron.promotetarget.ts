/*
 * Builds the activity rows of a competition that runs day by day and merges them into one record.
 * The position of a day in days, counted from 1, is its theme: rowsOf makes that day's own windows
 * and ranking makes its leaderboard, and the same position picks from subjects, ways and the
 * goals, so these lists must keep the same order. Windows that belong to no single theme, such as
 * the long recharge, the spending rankings and the links, take their ids from besides.
 * Object.assign lets a later row replace an earlier one under the same key, so ids must not
 * overlap.
 */
import { GIDFCONDITIONTYPE, LIMTTTYPE, OpenType } from '#game/activity/activityKinds';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { PromoteTargetConst as C } from '#modules/promotetarget/contents';
import { besides, type Day, days, listOf } from '#modules/promotetarget/days';
import { gearGoals, spendingGoals, subjects } from '../competition';
import type { ActivityRow } from '../server/activities';
import { gearGoalOf, goalOf, spendingGoalOf } from './conditionalunlocking.competition';
import { activity } from './sevendaylateron';

/**
 * Partial, because these pieces carry just the columns they set and are spread into, or handed to,
 * a call of activity.
 */
type Row = Partial<ActivityRow>;
/**
 * Takes days counted from 1, both ends included, and writes the start one lower: opens(4, 4) gives
 * "3-4" and opens(1, 3) gives "0-3".
 */
const opens = (first: number, last: number): Row => ({ opentype: OpenType.daysPassed, openvalue: `${first - 1}-${last}` });
/**
 * The whole run as one window; with thirteen days this is "0-13".
 */
const all = opens(1, days.length);

/** Where one can rise in what a day compares. */
const ways = [F.SHI_LIAN_DA_TING, F.FORGE_BASE, F.MOXIU, 0, F.FIGHTBOSS, F.REINCARNATION, F.REINCARNATION, F.FORGE_BASE, F.SHOP, F.FORGE_BASE, F.EQUIP_SYNTHESIS, F.HUOYUE, F.FORGE_BASE];

/** Places, which goal each asks for, and what they bring. */
const places: readonly (readonly [places: string, goal: number, items: string])[] = [
  ['1', 4, '980000930*30,980000761*100,146705000*1'], ['2-3', 3, '980000930*20,980000761*60'], ['4-10', 2, '980000930*10,980000761*30'], ['11-20', 0, '980000930*4,980000761*15'],
];
/**
 * Theme counts from 1 while the lists count from 0, hence theme - 1 throughout. A way of 0, as for
 * theme 4, spreads nothing, so that ranking gets no giftcondition2. The goal in places is an index
 * for goalOf: first place asks for goal 4, places 11-20 for goal 0. The window is spread last and
 * would win over a column of the same name.
 */
const ranking = (theme: number, name: string, window: Row): Record<number, ActivityRow> => activity('PROMOTETARGET', days[theme - 1].ranking, {
  name, desc: 'Chốt hạng xong, quà gửi qua thư.', contenttype: C.viewType1, contentvalue: subjects[theme - 1].counts, rank: listOf(theme), coupon: String(theme), ...(ways[theme - 1] && { giftcondition2: String(ways[theme - 1]) }), ...window,
}, places.map(([openvalue, goal, items]) => ({ openvalue, condition1: String(goalOf(theme, goal)), items })));

/**
 * The amount goes into openvalue as text, so [20, prizes[1]] becomes openvalue "20" with the
 * second prize.
 */
const recharges = (steps: readonly (readonly [number, string])[]): Row[] => steps.map(([need, items]) => ({ openvalue: String(need), items }));
/**
 * Shared by the daily recharge, the growth goals and the gear goals. Growth makes one row per
 * entry here, so a sixth prize would also ask goalOf for a sixth goal. Gear starts at the second
 * entry and has enough for four goals; a fifth would find no items.
 */
const prizes = ['980000715*20', '980000715*40,980000761*5', '980000930*3,980000761*10', '980000715*100,980000761*20', '980000930*10,980000761*40'];
/** The third goal and the last one bring big prizes. */
const big = [2, 4];

/**
 * Short names for the gates in goods. A gate ends up in giftcondition, and goods without one leave
 * that column unset.
 */
const { type1: SILVER, type2: LATER, type3: GOLD, type4: KING, type5: RECHARGE } = GIDFCONDITIONTYPE;
/** What it holds, its price now and before, how often, and what it asks for. */
const goods: readonly (readonly [items: string, price: number, before: number, most: number, gate?: number, recharge?: number])[] = [
  ['980000715*10', 1, 1, 1], ['980000715*50', 60, 120, 5], ['980000761*10', 80, 160, 5, SILVER], ['980000930*2', 50, 60, 3, GOLD],
  ['980000930*5', 110, 150, 2, KING], ['980000299*3', 66, 120, 3, RECHARGE, 50], ['980000761*30', 150, 480, 1, LATER],
];
/** Three to buy and one for all three, three times over: price, and what must be recharged that day. */
const fours: readonly (readonly [price: number, recharge: number, items: string])[] = [
  [10, 0, '980000715*20'], [30, 0, '980000761*5'], [25, 0, '980000930*1'], [0, 0, '980000930*3'],
  [80, 20, '980000715*80'], [120, 20, '980000761*20'], [120, 20, '980000930*5'], [0, 0, '980000930*8'],
  [300, 50, '980000715*300'], [400, 50, '980000761*80'], [350, 50, '980000930*15'], [0, 0, '980000930*20,146705000*1'],
];

/**
 * A day names an id just for the windows it has; a missing id is falsy, and spreading it adds
 * nothing. In the shop, the price before goes to openvalue and the price now to openvalue2, so the
 * second ware gets "120" and "60". A most above 1 makes the limit daily, otherwise it holds for
 * the activity. In the four packs a zero price or recharge leaves its column out, which is how the
 * fourth pack of a set comes to have no price.
 */
function rowsOf({ subject, recharge, growth, shop, gear, gifts }: Day, i: number): Record<number, ActivityRow> {
  // The index from map counts from 0, while opens and goalOf are given themes from 1.
  const theme = i + 1;
  // Ties the windows to their theme; the gear window is the one here that goes without it.
  const coupon = String(theme);
  // What was reached or opened can be had on the next day too.
  const two = opens(theme, theme + 1);
  // The recharge window closes with its day while the others use two: on theme 3 that is "2-3"
  // against "2-4". The gear id itself picks its goals through gear - 451, so an id of 453 reads
  // set 2; renumbering gear would change what it asks for.
  return {
    ...(recharge && activity('PROMOTETARGET', recharge, { name: 'Nạp Hôm Nay', desc: 'Nạp trong ngày, đủ mốc nào nhận quà mốc đó.', contenttype: C.viewType2, contentvalue: 'recharged', coupon, ...opens(theme, theme) }, recharges(
      [[5, prizes[0]], [20, prizes[1]], [50, prizes[2]], [100, prizes[4]]],
    ))),
    ...(growth && activity('PROMOTETARGET', growth, { name: subject, desc: `Chủ đề hôm nay: ${subject}. Quà mỗi mốc giữ đến hết ngày mai.`, contenttype: C.viewType3, coupon, ...two }, (
      prizes.map((items, n) => ({ openvalue: String(goalOf(theme, n)), items, ...(big.includes(n) && { giftcondition: '1' }) }))
    ))),
    ...(shop && activity('PROMOTETARGET', shop, { name: 'Tiệm Ưu Đãi', desc: `Mở khi nạp đủ ${C.rechargeLimit}K Xu trong ngày.`, contenttype: C.viewType4, coupon, ...two }, goods.map(([items, price, before, num, gate, amount]) => ({
      items, num, openvalue: String(before), openvalue2: String(price), limittype: String(num > 1 ? LIMTTTYPE.everyday : LIMTTTYPE.inactivity), ...(gate && { giftcondition: String(gate) }), ...(amount && { giftcondition2: String(amount) }),
    })))),
    ...(gifts && activity('PROMOTETARGET', gifts, { name: 'Quà Bốn Gói', desc: 'Mua đủ ba gói, gói thứ tư miễn phí. Hết hai bộ đầu thì mở bộ thứ ba.', contenttype: C.viewType5, coupon, ...two }, fours.map(([price, need, items]) => ({
      items, ...(price && { openvalue: String(price) }), ...(need && { openvalue2: String(need) }),
    })))),
    ...(gear && activity('PROMOTETARGET', gear, { name: 'Chế Tạo', desc: `Hợp thành trang bị để nhận quà. Mở khi nạp đủ ${C.rechargeLimit}K Xu trong ngày.`, actionid: 3195, contenttype: C.viewType6, contentvalue: 'forged', ...two }, gearGoals.map((_, n) => ({
      openvalue: String(gearGoalOf(gear - 451, n)), items: prizes[n + 1], giftcondition: '1',
    })))),
  };
}

/** The days on which rankings of what is spent run. */
const spendingDays = [4, 5, 7, 8, 10, 11];
/**
 * Here i is the place in besides.spending and picks the day from spendingDays, so there may be no
 * more ids than days listed. The first three rankings, days 4, 5 and 7, point to a goal through
 * condition1; the later three put the amount itself into openvalue2. The slice drops places 11-20,
 * and the goal held in places is skipped because spending has its own.
 */
const spending = (id: number, i: number): Record<number, ActivityRow> => activity('PROMOTETARGET', id, {
  name: 'Đua Tiêu Phí', desc: 'Tiêu KNB ở bất cứ đâu trong ngày đều được tính.', contenttype: C.viewType1, contentvalue: 'spent', rank: numbers.competition.ranking + 30 + i, giftcondition2: String(F.SHOP), ...opens(spendingDays[i], spendingDays[i]),
}, places.slice(0, 3).map(([openvalue, , items], n) => ({ openvalue, items, ...(i < 3 ? { condition1: String(spendingGoalOf(i, n)) } : { openvalue2: String(spendingGoals[n]) }) })));

/**
 * Matched by position with besides.links, so both must have the same length and order. The windows
 * follow on without a gap: 1-3, 4-6, 7-9 and 10-13.
 */
const links: readonly (readonly [name: string, fun: number, first: number, last: number])[] = [['Lò Rèn', F.FORGE_BASE, 1, 3], ['Săn BOSS', F.FIGHTBOSS, 4, 6], ['Thẻ Đặc Quyền', F.VIP_CARD, 7, 9], ['Thí Luyện', F.SHI_LIAN_DA_TING, 10, 13]];

/** Thirteen days of competition, made of their table. */
export const rows: Record<number, ActivityRow> = Object.assign({}, ...days.map(rowsOf), ...days.map((_, i) => (i + 1 < days.length ? ranking(i + 1, 'Xếp Hạng', opens(i + 1, i + 1)) : ranking(i + 1, 'Chung Kết', all))),
  activity('PROMOTETARGET', besides.recharge, { name: 'Nạp Tích Lũy', desc: 'Nạp trong suốt 13 ngày, mốc càng cao quà càng quý.', contenttype: C.viewType2, contentvalue: 'recharged', ...all }, recharges(
    [[50, prizes[1]], [200, prizes[2]], [500, prizes[3]], [1000, prizes[4]], [3000, '980000930*60,980000761*200,146705000*1']],
  )),
  ...besides.spending.map(spending),
  ...besides.links.map((id, i) => activity('PROMOTETARGET', id, { name: links[i][0], contenttype: C.link, giftcondition2: String(links[i][1]), ...opens(links[i][2], links[i][3]) }, [])));
