import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { ACTIVITYID } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import type { RowRules } from './contentTypes';

const pointPrizes = table('lordequippointprize', { id: num, item1: maybeText, prize1: maybeNum, item2: maybeText, prize2: maybeNum });

/** What a player must have recharged before the long recharge gifts open to him, in hundredths. */
const RECHARGED_ENOUGH = 29_800;

const usualGain = (row: CommonActivityRewardData): boolean => row.checkCanView() && row.checkAcheive() && !row.checkHasGain();
const wasTaken = (activity: number): boolean => Logics.commonLogic.activityId.includes(activity);
const afterRecharge: RowRules = { gain: (row) => Logics.vipCardLogic.recharge >= RECHARGED_ENOUGH && usualGain(row) };

/** Single activities whose rows have rules of their own. */
export const activityRules: Readonly<Record<number, RowRules | undefined>> = {
  [ACTIVITYID.LEIJICHONGZHI]: afterRecharge,
  [ACTIVITYID.LEIJICHONGZHI2]: afterRecharge,
  [ACTIVITYID.FSACTIVITYRANK]: { gain: () => false },
  [ACTIVITYID.LIMITEDTIMEPACKAGE1]: {
    done: (row) => (row.index === 1 ? row.num !== -1 && row.hasNum >= row.num : wasTaken(ACTIVITYID.LIMITEDTIMEPACKAGE1)),
    gain: (row) => !wasTaken(ACTIVITYID.LIMITEDTIMEPACKAGE1) || usualGain(row),
  },
  [ACTIVITYID.LIMITEDTIMEPACKAGE2]: { done: () => true, gain: () => false },
  // The overlord's points: a prize waits when it would serve the player and he has points enough.
  299: {
    gain: (row) => {
      const { poollev } = Logics.commonLogic;
      const prizes = pointPrizes.row(poollev);
      const held = heldAmount(Number(row.maindata.param));
      const serves = (text = '', need = 0): boolean => Boolean(text) && held >= need && Logics.itemLogic.checkEquip(Item.fromTypeId(Number(text.split('*')[0])));
      return prizes !== undefined && (serves(prizes.item1, prizes.prize1) || serves(prizes.item2, prizes.prize2));
    },
  },
  297: { done: () => false },
};

/** What is different about the icons of single functions. */
export interface FunctionRules {
  /** Runs by a calendar of its own, beside the windows that the server tells. */
  runs?(): boolean;
  /** Decides in place of the windows whether the icon is shown. */
  shown?(records: readonly CommonActivityMainData[]): boolean;
  /** A dot that no row lights. */
  dot?(): boolean;
}

const isUnfinished = (records: readonly CommonActivityMainData[]): boolean => records.some((record) => !record.checkAll());

export const functionRules: Readonly<Record<number, FunctionRules | undefined>> = {
  // Passes stay until all of them is taken, whatever the day.
  [GameFunNumber.BOSSFLYUP]: { shown: isUnfinished },
  [GameFunNumber.ZHANLINGFLY]: { shown: isUnfinished },
  [GameFunNumber.CHAOZHILINGYU]: { shown: () => Logics.commonLogic.isPreRechargeOpen },
  [GameFunNumber.RECHARGE]: { dot: () => Logics.commonLogic.mrscBubble },
  [GameFunNumber.SHENGSHOUXIANSHI]: { runs: isHolyBeastTime },
};

const HOLY_BEAST = { firstDay: 19, lastDay: 24, openedBefore: 2410280000, from: '20241109', to: '20241114', seasonsFrom: '20250301', oldEnough: 31, everyDays: 15, days: 3 };

/** The holy beasts come to young servers on fixed days, to old ones three days in each fifteen. */
export function isHolyBeastTime(): boolean {
  const { todayIndex, openServerTime, openServerDay, serverTime } = Common.timMgr;
  if (todayIndex >= HOLY_BEAST.firstDay && todayIndex <= HOLY_BEAST.lastDay) return true;
  const at = (date: string): number => TimeUtils.millSecondByTimeString(date, 2);
  if (openServerTime < HOLY_BEAST.openedBefore && serverTime >= at(HOLY_BEAST.from) && serverTime <= at(HOLY_BEAST.to) + DAY_MS) return true;
  const since = serverTime - at(HOLY_BEAST.seasonsFrom);
  return openServerDay >= HOLY_BEAST.oldEnough && since >= 0 && since % (HOLY_BEAST.everyDays * DAY_MS) <= HOLY_BEAST.days * DAY_MS;
}
