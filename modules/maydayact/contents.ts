import { GainKind } from '#game/activity/activityKinds';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { content, type Line, ONCE } from '#game/activity/contentTypes';
import { bitOf, list, mask, num } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { DAY_MS } from '#game/utils/TimeUtils';

const first = numbers.themedEvents.content;

/** Content types of May Day. */
export const MayDayContent = { plans: first + 10, choices: first + 11 } as const;

// ---- Two plans: each is bought once, and brings a gift a day. Days begin at the hour when the event began.

/** The rows of the first plan; those of the second stand behind them. */
export const PLAN_DAYS = 4;

/** Which plan a row belongs to, and which of its days it is, from 1. */
export function planDay(index: number): { plan: number; day: number } {
  const plan = index > PLAN_DAYS ? 2 : 1;
  return { plan, day: index - (plan - 1) * PLAN_DAYS };
}

/** What the plans cost and the products that buy them, as the main row lists them. */
export function plansOf({ condition1 = '', giftcondition = '' }: { condition1?: string; giftcondition?: string }): { amount: number; gift: number }[] {
  const gifts = giftcondition.split(',').map(Number);
  return condition1.split(',').map(Number).flatMap((amount, i) => (amount && gifts[i] ? [{ amount, gift: gifts[i] }] : []));
}

content<{ rechargeMask: number }>(MayDayContent.plans, {
  state: () => ({ rechargeMask: 0 }),
  read: [num('rechargeMask'), mask()],
  tabs: ['Kế Hoạch Nhỏ', 'Kế Hoạch Lớn'],
  row: {
    limit: ONCE,
    tab: ({ index }) => planDay(index).plan - 1,
    words: ({ index, desc }) => desc || `Ngày ${planDay(index).day}`,
    skins: ({ index }) => ({ title: `maydayact/img_hdwy_day${planDay(index).day}.png` }),
    reached: ({ index, maindata }) => maindata.isPast(maindata.openTime + (planDay(index).day - 1) * DAY_MS),
    bars: ({ index, maindata }) => (bitOf(maindata.rechargeMask, planDay(index).plan - 1) ? undefined : 'Hãy mua kế hoạch này trước'),
    offer(row) {
      const { plan, day } = planDay(row.index);
      const { actionid, id } = row.maindata;
      return { label: row.checkAcheive() ? 'Nhận' : 'Chưa đến', send: () => Game.commander.msgAction.toGain(actionid, id, plan, GainKind.gain, day) };
    },
  },
  steps: (record) => plansOf(record).map(({ amount, gift }, i) => ({
    label: `Mua ${i ? 'Lớn' : 'Nhỏ'} · ${amount}K Xu`, isGone: bitOf(record.rechargeMask, i) === 1, money: { amount, gift, label: `${amount}K Xu` }, send() {},
  })),
});

// ---- Goals for the day's recharge: the player picks his prize

/** Each further day asks for so much more. */
const MORE = 10;
/** What a goal asks for, in K Xu, when so many days have passed. */
export const goalOf = ({ condition }: { condition?: string }, days: number): number => (Number(condition) || 0) + MORE * days;

content<{ awardIndex: readonly number[] }>(MayDayContent.choices, {
  state: () => ({ awardIndex: [] }),
  read: [num('myvalue'), num('myvalue2'), list('awardIndex'), mask()],
  panel: 'maydayact.WyHappyView',
  row: {
    reached: (row) => row.maindata.myvalue2 >= 100 * goalOf(row, row.maindata.myvalue),
    parts(row) {
      const { awardIndex, actionid, id } = row.maindata;
      const chosen = awardIndex[row.index - 1] ?? 0;
      return rewardsOf(row.itemsStr).map((item, i) =>
        row.part({
          items: [item],
          isGone: row.hasNum > 0,
          isChosen: chosen === i + 1,
          send: () => Game.commander.msgAction.toGain(actionid, id, row.index, GainKind.gain, i + 1),
        }),
      );
    },
  },
  // One of them is to be had, not all.
  lines: (record) => goalLines(record).map((line) => ({ ...line, parts: line.parts.slice(0, 1) })),
});

/** The goals with all prizes of which one can be picked. */
export const goalLines = (record: CommonActivityMainData): Line[] => record.rewards().map((row) => ({
  words: `${goalOf(row, record.myvalue)}K Xu`, target: goalOf(row, record.myvalue), value: Math.floor(record.myvalue2 / 100), parts: row.parts(),
}));
