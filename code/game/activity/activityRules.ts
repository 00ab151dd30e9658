import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { ACTIVITYID } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { RowRules } from './contentTypes';

/** What a player must have recharged before the long recharge gifts open to him, in hundredths. */
const RECHARGED_ENOUGH = 29_800;

/** Whose rows a rule is for: those of single activities, of a function, or of activities while they belong to that function. */
interface Scope {
  fun?: number;
  activities?: readonly number[];
}

const special: { scope: Scope; rules: RowRules }[] = [];
let merged = new WeakMap<CommonActivityMainData, RowRules>();

/**
 * Says what is different about the rows of single activities. It adds to what their content says, and the narrower scope holds:
 * the function, then the activity, then both together.
 *
 *     rowRules({ fun: GameFunNumber.PROMOTETARGET, activities: [101] }, { bars: () => undefined });
 */
export function rowRules<State extends object = object>(scope: Scope, rules: RowRules<State>): void {
  special.push({ scope, rules: rules as RowRules });
  merged = new WeakMap();
}

const width = ({ fun, activities }: Scope): number => (fun === undefined ? 0 : 1) + (activities ? 2 : 0);

/** All rules of an activity's rows. */
export function rulesOf(record: CommonActivityMainData): RowRules {
  let rules = merged.get(record);
  if (!rules) {
    const meant = special.filter(({ scope: { fun = record.fun, activities } }) => fun === record.fun && (activities?.includes(record.id) ?? true));
    rules = Object.assign({}, record.content.row, ...meant.sort((a, b) => width(a.scope) - width(b.scope)).map(({ rules: own }) => own)) as RowRules;
    merged.set(record, rules);
  }
  return rules;
}

const wasTaken = (activity: number): boolean => Logics.commonLogic.activityId.includes(activity);

rowRules({ activities: [ACTIVITYID.LEIJICHONGZHI, ACTIVITYID.LEIJICHONGZHI2] }, {
  bars: () => (Logics.vipCardLogic.recharge >= RECHARGED_ENOUGH ? undefined : `Cần nạp tổng cộng ${RECHARGED_ENOUGH / 100}K Xu`),
});
rowRules({ activities: [ACTIVITYID.FSACTIVITYRANK] }, { calls: () => false });
rowRules({ activities: [ACTIVITYID.LIMITEDTIMEPACKAGE1] }, {
  done: (row) => (row.index === 1 ? row.num !== -1 && row.hasNum >= row.num : wasTaken(ACTIVITYID.LIMITEDTIMEPACKAGE1)),
  reached: (row) => !wasTaken(ACTIVITYID.LIMITEDTIMEPACKAGE1) || row.getLeft() <= 0,
});
rowRules({ activities: [ACTIVITYID.LIMITEDTIMEPACKAGE2] }, { done: () => true });
rowRules({ activities: [297] }, { done: () => false });

/** What is different about the icons of single functions. */
interface FunctionRules {
  /** Runs by a calendar of its own, beside the windows that the server tells. */
  runs?(): boolean;
  /** The list of times may leave it out: it is asked for all the same, and the answer tells when it runs. */
  isAsked?: boolean;
  /** Decides of each of its activities, in place of its window, whether it is still there. */
  stays?(record: CommonActivityMainData): boolean;
  /** What was earned in one that has ended can still be taken when no other one runs. */
  keeps?: boolean;
  /** Under its icon always stands how long it still runs: in the largest unit alone, which may have words of its own, or all of it in hours. */
  counts?: 'largest' | 'hours' | readonly string[];
  /** Said to whoever asks for it outside its time. */
  closed?: string | (() => string);
  /** A dot that no row lights. */
  dot?(): boolean;
  /** A publisher's picture of an activity's tab in its window, with the name on it. */
  tabPicture?(record: CommonActivityMainData): string;
  /** One in place of the names above its pages, where their contents have none. */
  titlePicture?: string;
}

/** Passes stay until all of them is taken, also beyond their time. From the next day on only beside another one, or for what can be taken at once. */
const isUnfinished = (record: CommonActivityMainData): boolean =>
  !record.checkAll() &&
  (record.canGainCount > 0 || record.endTime > Common.timMgr.getTargetTime(0) || Logics.funnyActLogic.isAnyInAct(record.fun));

/** By function; a feature's own file may add to them. */
export const functionRules: Record<number, FunctionRules | undefined> = {
  [GameFunNumber.BOSSFLYUP]: { stays: isUnfinished, keeps: true, closed: 'HĐ đã kết thúc' },
  [GameFunNumber.ZHANLINGFLY]: { stays: isUnfinished, keeps: true, closed: 'HĐ đã kết thúc' },
  [GameFunNumber.CHAOZHILINGYU]: { stays: () => Logics.commonLogic.isPreRechargeOpen },
  [GameFunNumber.RECHARGE]: { dot: () => Logics.commonLogic.mrscBubble },
  [GameFunNumber.VALDORPRIVILEGE]: { dot: () => !Logics.funnyActLogic.maskArr },
  [GameFunNumber.ZPBBB]: { closed: 'HĐ đã kết thúc' },
  [GameFunNumber.WEEKCELEBRATE]: { closed: 'HĐ đã kết thúc' },
  [GameFunNumber.HXCARNIVAL]: { closed: 'Hoạt động đã kết thúc!' },
  [GameFunNumber.ZHENBAOFLASHBUY]: { closed: 'Hoạt động đã kết thúc!', tabPicture: ({ tabName }) => tabName && `zhenbaoflashbuy/${tabName}.png` },
  [GameFunNumber.LINLANGWORLD]: { closed: StringTable.noActivity },
  [GameFunNumber.BWTREASURE]: { closed: StringTable.noActivity },
  [GameFunNumber.RingSpiritAct]: { closed: 'Hoạt động đã kết thúc!' },
  [GameFunNumber.HEFUACT]: { closed: 'Hoạt động đã kết thúc!' },
  [GameFunNumber.OPSTARTACT]: { closed: 'Hoạt động đã kết thúc!' },
  [GameFunNumber.OPSTARTACT2]: { closed: 'Hoạt động đã kết thúc!' },
  [GameFunNumber.KERUNHEAVENGIFT]: { closed: 'HĐ đã kết thúc', isAsked: true, counts: 'largest' },
  [GameFunNumber.SPECIALPACKS]: { closed: 'Sự kiện chưa mở!' },
  [GameFunNumber.XIAOFEIFANLI]: { closed: 'Sự kiện chưa mở' },
  [GameFunNumber.KRIFLASHBUY]: { closed: 'HĐ chưa mở!', counts: ['Thiên', 'Tiếng', 'p', 'giây'] },
  [GameFunNumber.PUTIJUEXINGBUY]: { closed: 'Không trong thời gian hoạt động!' },
  [GameFunNumber.KERUNBUYOUT]: { closed: 'HĐ chưa mở' },
  [GameFunNumber.SHENGSHOUXIANSHI]: { runs: isHolyBeastTime },
};

/** What is said to whoever asks for a function outside its time; nothing of its own: `usual`. */
export function closedWords(fun: number, usual: string): string {
  const closed = functionRules[fun]?.closed ?? usual;
  return typeof closed === 'function' ? closed() : closed;
}

const HOLY_BEAST = {
  firstDay: 19,
  lastDay: 24,
  /** YYMMDDhhmm, as servers tell when they opened. */
  openedBefore: 2410280000,
  from: '20241109',
  to: '20241114',
  seasonsFrom: '20250301',
  oldEnough: 31,
  everyDays: 15,
  days: 3,
};

/** The holy beasts come to young servers on fixed days, to old ones three days in each fifteen. */
function isHolyBeastTime(): boolean {
  const { todayIndex, openServerTime, openServerDay, serverTime } = Common.timMgr;
  if (todayIndex >= HOLY_BEAST.firstDay && todayIndex <= HOLY_BEAST.lastDay) return true;
  const at = (date: string): number => TimeUtils.millSecondByTimeString(date, 'YYYYMMDD');
  if (openServerTime < HOLY_BEAST.openedBefore && serverTime >= at(HOLY_BEAST.from) && serverTime <= at(HOLY_BEAST.to) + DAY_MS) return true;
  const since = serverTime - at(HOLY_BEAST.seasonsFrom);
  return openServerDay >= HOLY_BEAST.oldEnough && since >= 0 && since % (HOLY_BEAST.everyDays * DAY_MS) <= HOLY_BEAST.days * DAY_MS;
}
