import { listOf } from '#engine/counts';
import { realmName } from '#game/actors/actorTables';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { gateOf, isMet } from '#game/activity/gates';
import { GIDFCONDITIONTYPE } from '#game/activity/activityKinds';
import { rowRules } from '#game/activity/activityRules';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { type CommonActivityRewardData, rangeOf } from '#game/activity/CommonActivityRewardData';
import { type Content, content, type Line, ONCE, type RowRules } from '#game/activity/contentTypes';
import { takenLast } from '#game/activity/Occasion';
import { inKnb, sells } from '#game/activity/sales';
import { switchAmount } from '#game/activity/targets';
import { type AnswerForm, mask, num, pairs, skip } from '#game/activity/words';
import { Common } from '#game/Common';
import { conditionKinds, conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import type { Ranking } from '#game/rank/RankList';
import type { Tier } from '#game/rank/tiers';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { besides, closesAt, days, isLate } from './days';
import { PromoteTargetStringTable as T } from './PromoteTargetStringTable';

const { content: first } = numbers.competition;

/** What the activities of the competition are, and how much must be recharged today, in K Xu, before shops and gear open. */
export const PromoteTargetConst = {
  rechargeLimit: 20,
  /** Rankings. */
  viewType1: first + 1,
  /** So much recharged. */
  viewType2: first + 2,
  /** Goals of growth, with big prizes among them. */
  viewType3: first + 3,
  /** The day's shop. */
  viewType4: first + 4,
  /** Gifts in fours. */
  viewType5: first + 5,
  /** Gear that was made. */
  viewType6: first + 6,
  /** Leads to another function. */
  link: first + 7,
} as const;
const C = PromoteTargetConst;

type Hears = NonNullable<Content['hears']>;
type Row = CommonActivityRewardData;

/** What the server tells of a theme: its state, or how often gifts were bought, those of a recharge or those of the shop. */
export const Told = { state: 1, bought: 4 } as const;
export const Family = { gifts: 1, shop: 2 } as const;

/** Rankings of what was spent: the first three ask for conditions as the others do, the last three for the money itself. */
const isSpending = (id: number): boolean => besides.spending.some((one) => one === id);
/** The theme by which an activity is told its state. What runs beside the days has none, whatever its row names: it is answered by itself. */
export const themeOf = ({ id, coupon }: { id: number; coupon?: string }): number | undefined =>
  id === besides.recharge || isSpending(id) ? undefined : Number(coupon);

/** "1|theme|score|recharged|goals taken|recharges taken|place|value": all activities of a day hear it, each its part. */
const hearsState = (form: AnswerForm): Hears => (take, record) => void Common.evtMgr.listen(ModuleEvent.promotemsgstring, record, (text: string) => {
  const [kind, theme, ...values] = text.split('|');
  if (Number(kind) === Told.state && Number(theme) === themeOf(record)) take(values, form);
});

/** "4|theme|family|0-count|0-count|…" */
const hearsBought = (family: number): Hears => (take, record) => void Common.evtMgr.listen(ModuleEvent.promotemsgstring, record, (text: string) => {
  const [kind, theme, about, ...values] = text.split('|');
  const isMine = (Number(about) === Family.gifts) === (family === Family.gifts);
  if (Number(kind) !== Told.state && Number(theme) === Number(record.coupon) && isMine) take(values, [pairs()]);
});

const asksBought =
  (family: number) =>
  ({ coupon }: CommonActivityMainData): void =>
    Game.commander.msgAction.toPromoteTarget(Number(coupon), Told.bought, family);
function asksState(record: CommonActivityMainData): void {
  const { msgAction } = Game.commander;
  const theme = themeOf(record);
  if (theme === undefined) msgAction.toQueryCommonActInfo(record.actionid, record.id);
  else msgAction.toPromoteTarget(theme, Told.state);
}

const rechargedToday = (): number => Logics.rechargeLogic.dailyRechargeRMB2;
const notYetRecharged = (need: number): string | undefined => (rechargedToday() >= need ? undefined : StringUtils.format(T.needRecharge, need));

/** The day of the server's life on which an activity begins. */
export const startDay = ({ openvalue }: { openvalue?: string }): number => rangeOf(openvalue ?? '')[0] + 1;

// ---- Rankings

interface Placed {
  place: number;
}

interface PlaceRow {
  openvalue?: string;
  openvalue2?: string;
  condition1?: string;
}

/** What a place asks of the score itself. */
export function needOf({ condition1, openvalue2 }: PlaceRow): number {
  const row = conditionRows.row(Number(condition1));
  return row ? (conditionKinds[row.type]?.target(row, Logics.commonLogic, false) ?? 0) : Number(openvalue2) || 0;
}

const namesPlace = ({ openvalue = '' }: PlaceRow, place: number): boolean => {
  const [from, to] = rangeOf(openvalue);
  return from <= place && place <= Math.max(from, to);
};
export const rowFor = <R extends PlaceRow>(rows: readonly R[], place: number): R | undefined => rows.find((row) => namesPlace(row, place));

/** The places of a ranking, by its rows. A row that asks for nothing is no place. */
export const placesOf = <Who>(rows: readonly PlaceRow[], scoreOf: (who: Who) => number): Tier<Who>[] => rows.filter(needOf).map((row) => {
  const [from, to] = rangeOf(row.openvalue ?? '');
  return { from, to: Math.max(from, to), reaches: (who) => scoreOf(who) >= needOf(row) };
});

const List = { realm: numbers.competition.ranking + 3, rebirth: 167, pieces: [162, 164] } as const;

/** How a score reads: in full, for a little may decide. */
function scoreWords(list: number): Ranking['desc'] {
  if (list === List.realm) return realmName;
  if (list === List.rebirth) return (score) => StringUtils.format(T.rebirth, Math.floor(score / 10), score % 10);
  return (score) => (List.pieces.some((one) => one === list) ? StringUtils.format(T.pieces, digits(score)) : digits(score));
}

/** Conditions of three themes leave their number to whoever shows them. */
const withNumber: Readonly<Record<number, ((need: number) => string) | undefined>> = {
  6: (need) => ` ${switchAmount(need)}`, 8: (need) => ` ${StringUtils.format(T.pieces, need)}`, 10: (need) => ` ${StringUtils.format(T.pieces, need)}`,
};

function conditionWords(id: number, theme = 0): string {
  const row = conditionRows.row(id);
  return row ? row.desc + (withNumber[theme]?.(row.param2 ?? 0) ?? '') : '';
}

function asksOf(row: Row | undefined): ReturnType<NonNullable<Ranking['asks']>> {
  if (!row) return undefined;
  const { condition1, openvalue2, maindata } = row;
  if (Number(condition1)) return { words: conditionWords(Number(condition1), themeOf(maindata)), isMet: isMet(condition1) };
  maindata.follow();
  return { words: StringUtils.format(T.spend, digits(Number(openvalue2))), isMet: Logics.rechargeLogic.dailyCost >= Number(openvalue2) };
}

const openedMs = (): number => TimeUtils.millSecondByTimeString(Common.timMgr.openServerHourTime);

const themeDay = (record: CommonActivityMainData) => days[(themeOf(record) ?? 0) - 1];
/** The goals of a day ask for all of it, while they run. */
function asksWithoutGoals(record: CommonActivityMainData): void {
  const { funnyActLogic } = Logics;
  const growth = themeDay(record)?.growth;
  if (!growth || !funnyActLogic.isInAct(funnyActLogic.getTime(record.fun, growth))) asksState(record);
}

content<Placed>(C.viewType1, {
  state: () => ({ place: 0 }),
  ask: asksWithoutGoals,
  read: [num('place'), num('myvalue')],
  hears: hearsState([num('myvalue'), skip, skip, skip, num('place')]),
  told({ id, myvalue }) {
    const [bw, kr, bw2] = besides.spending;
    if (id === bw || id === bw2) Logics.commonLogic.bwTurnTimes = myvalue;
    else if (id === kr) Logics.commonLogic.krTurnTimes = myvalue;
  },
  row: { calls: () => false },
  panel: 'promotetarget.PromoteTargetRankView',
  data(record) {
    const rows = record.rewards();
    const { rankId: list, giftcondition2, desc } = record;
    const end = closesAt(record.endTime, openedMs());
    return {
      type: list,
      size: 5,
      hasFree: true,
      most: Math.max(...rows.map(({ openvalue }) => Math.max(...rangeOf(openvalue)))),
      desc: scoreWords(list),
      // A realm's name needs no word before it.
      counts: isSpending(record.id) ? T.spent : list === List.realm ? undefined : themeDay(record)?.subject,
      tiers: placesOf(rows, ({ u64Info1, dwData1 }: RankRecord) => (list === List.rebirth ? u64Info1 : dwData1)),
      prizes: (place) => rowFor(rows, place)?.getItems() ?? [],
      asks: (place) => asksOf(rowFor(rows, place)),
      ask: () => asksState(record),
      mine() {
        const { place, myvalue: score } = record.follow();
        return { place, score };
      },
      about: isLate(record.endTime, openedMs()) && Common.timMgr.serverTime < end ? T.late : desc,
      time() {
        const seconds = Math.ceil((end - Common.timMgr.serverTime) / 1000);
        return seconds > 0 ? StringUtils.format(T.closesIn, TimeUtils.timeSecTostring(seconds)) : T.isClosed;
      },
      ...(Number(giftcondition2) && { way: { label: T.rise, fun: Number(giftcondition2) } }),
    } satisfies Ranking;
  },
});

// ---- Goals

const listed = (record: CommonActivityMainData): readonly Row[] => record.rewards().filter((row) => row.checkCanView());
/** Lines with how far the player is towards each. */
const counted = (value: (row: Row) => number, target: (row: Row) => number) => (record: CommonActivityMainData): readonly Line[] => (
  listed(record).map((row) => ({ ...row.line(), value: value(row), target: target(row) }))
);

content(C.viewType2, {
  ask: asksWithoutGoals,
  gained: asksState,
  hears: hearsState([skip, num('myvalue'), skip, mask()]),
  panel: 'activity.OccasionView',
  lines: counted(({ maindata }) => maindata.myvalue, ({ openvalue }) => Number(openvalue)),
  order: takenLast,
  row: {
    limit: ONCE,
    words: ({ openvalue }) => StringUtils.format(T.recharge, openvalue),
    reached: ({ openvalue, maindata }) => maindata.myvalue >= Number(openvalue),
  },
});

// Elsewhere an activity of this number asks for a long recharge.
rowRules({ fun: GameFunNumber.PROMOTETARGET, activities: [days[0].recharge!] }, { bars: () => undefined });

const conditionOf = ({ openvalue }: Row) => conditionRows.row(Number(openvalue));
const needed = (row: Row): number => Logics.commonLogic.getVLFinishNum(conditionOf(row));

/** Whether a big prize is still to come: the last one always is what the player looks at. */
const isAhead = (row: Row, count: number): boolean =>
  Boolean(Number(row.giftcondition) && conditionOf(row)) && (row.index === count || row.maindata.myvalue < needed(row));

/** The next big prize of a growth activity; after the last one its last goal. */
export function nextPrize(record: CommonActivityMainData): Row | undefined {
  const rows = listed(record);
  return rows.find((row) => isAhead(row, rows.length)) ?? rows.at(-1);
}

/** Whether the last big prize was taken. */
export const hasLastPrize = (record: CommonActivityMainData): boolean =>
  record
    .rewards()
    .findLast(({ giftcondition }) => Number(giftcondition))
    ?.checkHasGain() ?? false;

/** Goals that are conditions; one of them is pointed at. */
const goals = (pointedAt: (record: CommonActivityMainData) => Row | undefined): Pick<Content, 'panel' | 'lines' | 'order'> & { row: RowRules } => ({
  panel: 'activity.OccasionView',
  lines: counted(({ openvalue }) => Logics.commonLogic.getVLCompeleteNum(Number(openvalue)), needed),
  order: takenLast,
  row: {
    limit: ONCE,
    shown: ({ viewtype }) => isMet(viewtype),
    words(row) {
      const words = conditionWords(Number(row.openvalue), Number(row.maindata.coupon));
      return pointedAt(row.maindata) === row && !row.checkHasGain()
        ? StringUtils.format(T.next, words)
        : Number(row.giftcondition)
          ? StringUtils.format(T.big, words)
          : words;
    },
    reached: ({ openvalue }) => Logics.commonLogic.isCompeletVL(Number(openvalue)),
  },
});

/** The theme whose value is cultivation, which conditions of their own ask for. */
export const CULTIVATION = 6;

content<{ define: number }>(C.viewType3, {
  ...goals(nextPrize),
  state: () => ({ define: 0 }),
  ask: asksState,
  gained: asksState,
  hears: hearsState([num('myvalue'), skip, mask(), skip, skip, num('define')]),
  told({ coupon, myvalue, define }) {
    const { commonLogic } = Logics;
    commonLogic.competitionScores = { ...commonLogic.competitionScores, [coupon]: myvalue };
    if (Number(coupon) === CULTIVATION) commonLogic.zsXiuWeiByAct = define;
  },
});

const gear = goals((record) => {
  const rows = listed(record);
  return rows.find((row) => isAhead(row, rows.length));
});
const FIRST_GEAR = 451;

content(C.viewType6, {
  ...gear,
  told({ id, myvalue }) {
    const { commonLogic } = Logics;
    commonLogic.equipSynTimes = { ...commonLogic.equipSynTimes, [id - FIRST_GEAR + 1]: myvalue };
  },
  row: { ...gear.row, bars: () => notYetRecharged(C.rechargeLimit) },
});

// ---- What is sold

const cards: readonly number[] = [GIDFCONDITIONTYPE.type1, GIDFCONDITIONTYPE.type3, GIDFCONDITIONTYPE.type4];
/** A second card that a gift may ask for, where it asks for no recharge. */
export const secondGate = ({ giftcondition, giftcondition2 }: { giftcondition?: string; giftcondition2?: string }): { giftcondition?: string } => (
  Number(giftcondition) !== GIDFCONDITIONTYPE.type5 && cards.includes(Number(giftcondition2)) ? { giftcondition: giftcondition2 } : {}
);
/** Whether a gift waits for the days after the shop's first one. */
export const isForLater = ({ giftcondition, giftcondition2 }: { giftcondition?: string; giftcondition2?: string }): boolean => (
  Number(giftcondition) === GIDFCONDITIONTYPE.type2 || (Number(giftcondition) !== GIDFCONDITIONTYPE.type5 && Number(giftcondition2) === GIDFCONDITIONTYPE.type2)
);

/** The first gift calls the player when it was next to nothing even before it became cheaper. */
const GIVEN_AWAY = 1;

sells(C.viewType4, {
  asks: ({ openvalue2, giftcondition, giftcondition2 }) => ({ price: inKnb(openvalue2), gate: { giftcondition, giftcondition2 } }),
  was: ({ openvalue }) => Number(openvalue),
  coin: () => ItemResource.SPECIAL_EMONEY,
  limits: { 1: 'Hạn Mua Ngày: %2', 2: 'Hạn mua sự kiện: %2' },
  marksBetter: true,
  banner: {
    // What has opened it counts until midnight.
    time: () => [Common.timMgr.getTomorrowTime(), ActivitiesStringTable.timeLeft],
  },
  ask: asksBought(Family.shop),
  gained: asksBought(Family.shop),
  hears: hearsBought(Family.shop),
  refusal(row) {
    const second = gateOf(secondGate(row));
    return notYetRecharged(C.rechargeLimit) ?? (second && !second.isMet ? StringUtils.format(T.needCard, second.name) : undefined);
  },
  row: {
    shown: (row) => !isForLater(row) || Common.timMgr.openServerDay > startDay(row.maindata),
    calls: ({ index, openvalue }) => index === 1 && Number(openvalue) === GIVEN_AWAY,
  },
});

/** Three gifts to buy, and one for all three. */
const LAYER = 4;
const layerOf = (index: number): number => Math.floor((index - 1) / LAYER);
const OPEN_LAYERS = 2;

/** Why a gift of the fours cannot be had yet: the third four opens when two are complete, and the last of each is for who has bought the others. */
export function layerRefusal(index: number, isSoldOut: (index: number) => boolean): string | undefined {
  const all = (from: number, to: number): boolean => listOf(to - from, (i) => from + i).every(isSoldOut);
  if (layerOf(index) >= OPEN_LAYERS && !all(1, OPEN_LAYERS * LAYER + 1)) return T.buyLayers;
  return index % LAYER === 0 && !all(index - LAYER + 1, index) ? T.buyThree : undefined;
}

sells(C.viewType5, {
  asks: ({ openvalue }) => ({ price: inKnb(openvalue), gate: {} }),
  ask: asksBought(Family.gifts),
  gained: asksBought(Family.gifts),
  hears: hearsBought(Family.gifts),
  refusal: ({ index, openvalue2, maindata }) =>
    layerRefusal(index, (one) => maindata.rowAt(one)?.checkHasGain() ?? true) ?? notYetRecharged(Number(openvalue2) || 0),
  panel: 'activity.OccasionView',
  tabs: T.layers,
  row: {
    limit: ({ index, times }) => (index % LAYER ? times : 1),
    tab: ({ index }) => layerOf(index),
    words({ index, openvalue2 }) {
      const name = index % LAYER ? StringUtils.format(T.gift, index % LAYER) : T.freeGift;
      return Number(openvalue2) ? StringUtils.format(T.withRecharge, name, openvalue2) : name;
    },
  },
});

content(C.link, { ask() {} });
