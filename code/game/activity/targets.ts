import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { num as number, table } from '#game/data/table';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { ItemStringTable } from '#game/items/ItemStringTable';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Ranking } from '#game/rank/RankList';
import type { Tier } from '#game/rank/tiers';
import { heldColor } from '#game/shop/costs';
import { decimal, digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import { ACTIVITYID, GainKind } from './activityKinds';
import { activityOf } from './activityTables';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { type CommonActivityRewardData, rangeOf } from './CommonActivityRewardData';
import { content, ONCE, single } from './contentTypes';
import { waitingFirst } from './Occasion';
import { pickList } from './recharges';
import { forMoney } from './sales';
import { pickForSuit } from './shops';
import { toldTimeLeft, untilEnd } from './timeLeft';
import { agedMask, bitOf, count, counts, mask, maskOf, money, num, numOrNone, shared, skip, type Told, unlessLast, until } from './words';

/** Content types of targets: for days of the week, stages of a server's opening, power, whole servers. */
export const TargetContent = { weekday: 160, stage: 161, race: 76, beastKing: 162, power: 163, world: 164, aged: 165, invest: 166, pages: 167 } as const;

/** What silver a player of each realm gets. */
export const silverRates = table('silverrate', { id: number, silvernum: number });
const SILVER = { share: 0.025, usual: 1_600_000 };
const REBIRTH_ITEMS = [960001201, 960001202, 960001203];

const isFunctionOpen = (fun: number): boolean => Logics.distributeLogic.isFunctionOpen(fun);
const isReborn = (): boolean => isFunctionOpen(F.REINCARNATION);
function isOfLevel(level: number): boolean {
  Logics.commonLogic.followKind(LEVEL);
  return Game.player.level >= level;
}
const prays = (): boolean => isFunctionOpen(F.PRAY);

/** Kinds of conditions, whose changes tell of these. */
const LEVEL = 1;
const POWER = 9;
const MOUNTAIN_SEA_POWER = 44;

const MONDAY = 404;
/** What must be open for the gift of each weekday, from Monday on. */
const weekdayGates: readonly (() => boolean)[] = [
  () => prays() && isOfLevel(100),
  isReborn,
  () => prays() && Logics.commonLogic.realmlevel >= 4,
  isReborn,
  () => prays() && Common.timMgr.openServerDay >= 2,
  isReborn,
  () => isFunctionOpen(F.JINSHENEQUIPBUY),
];

/** Monday's gift is silver, which is worth less in higher realms. */
export function weekdayTimes(activity: number, realm: number): number {
  const silver = silverRates.row(realm)?.silvernum;
  return activity !== MONDAY ? 1 : silver ? SILVER.share * silver : SILVER.usual;
}

content(TargetContent.weekday, {
  activities: weekdayGates.map((_, day) => MONDAY + day),
  // The first row has the highest bit.
  least: 2, read: [num('myvalue'), maskOf((record) => [...record.rewards().slice(1), ...record.rewards().slice(0, 1)])],
  shown({ id }) {
    const day = id - MONDAY;
    return day === (TimeUtils.timesToZone().weekday + 6) % 7 && weekdayGates[day]();
  },
  banner: {
    // Tomorrow another one stands there.
    time: () => [Common.timMgr.getTomorrowTime(), ActivitiesStringTable.timeLeft],
  },
  row: {
    limit: ONCE,
    value: ({ maindata }) => maindata.myvalue,
    unit: () => 100,
    gives(row) {
      const { realmlevel, reincarnationShowItem } = Logics.commonLogic;
      const times = weekdayTimes(row.maindata.id, realmlevel);
      return row.items.map(({ item, amount }) => ({ item: reincarnationShowItem[REBIRTH_ITEMS.indexOf(item)] || item, num: amount * times }));
    },
  },
});

/** The stages of a server's opening: three activities each, asked for together. The targets of the second count the degree of a spirit. */
const stages: readonly (readonly [buy: number, spirit: number, ask: () => void])[] = [
  [398, 531, () => Game.commander.msgAction.toQueryOpStartAct()],
  [413, 541, () => Game.commander.msgAction.toQueryOpStartAct2()],
  [416, 551, () => Game.commander.msgAction.toQueryOpStartAct3()],
  [420, 561, () => Game.commander.msgAction.toQueryOpStartAct4()],
  [423, 571, () => Game.commander.msgAction.toQueryOpStartAct5()],
];
const Place = { buy: 0, target: 1, activeness: 2 } as const;
const stageOf = (id: number) => stages.find(([buy]) => id >= buy && id <= buy + Place.activeness);

content<{ num: number }>(TargetContent.stage, {
  banner: { values: ({ contentvalue, myvalue }) => (contentvalue === 'recharged' ? Math.floor(myvalue / 100) : myvalue) },
  state: () => ({ num: 0 }),
  ask({ id }) {
    const stage = stageOf(id);
    if (stage) stage[2]();
    else Game.commander.msgAction.toQueryFirstJinShenAct(id);
  },
  read({ id }) {
    const stage = stageOf(id);
    if (!stage) return [num('myvalue'), mask()];
    return id - stage[0] === Place.activeness ? [mask(), num('myvalue'), num('num')] : [mask(), skip];
  },
  least: 2,
  follows({ id, myvalue }) {
    const stage = stageOf(id);
    return { myvalue: stage && id - stage[0] === Place.target ? (Logics.commonLogic.yuanshenInfo[stage[1]]?.degree ?? 0) : myvalue };
  },
  money: (row) => (stages.some(([buy]) => buy === activityOf(row.id)) ? forMoney('condition2')(row) : undefined),
  row: { limit: ONCE, value: ({ maindata }) => maindata.myvalue, unit: ({ maindata }) => (maindata.contentvalue === 'recharged' ? 100 : 1) },
});

/** Whether a row of a race names a place: "1" or "4-10". */
export function namesPlace(condition: string, place: number): boolean {
  const [from, to] = rangeOf(condition);
  return from <= place && place <= (to < 0 ? from : to);
}
/** The row of a place. */
const rowFor = (record: CommonActivityMainData, place: number): CommonActivityRewardData | undefined =>
  record.rewards().find(({ condition }) => namesPlace(condition, place));

const lastPlace = (record: CommonActivityMainData): number => Math.max(...record.rewards().map(({ condition }) => Math.max(...rangeOf(condition))));

/** The places of a race, by its rows: what each asks for besides is `condition1`, in K Xu. */
export const raceTiers = <Who>(rows: readonly { condition?: string; condition1?: string }[], valueOf: (who: Who) => number): Tier<Who>[] =>
  rows.map(({ condition = '', condition1 }) => {
    const [from, to] = rangeOf(condition);
    return { from, to: to < 0 ? from : to, isForAll: true, reaches: (who) => valueOf(who) >= 100 * (Number(condition1) || 0) };
  });

/** A race in which a score counts, and places ask for a recharge besides. */
interface ScoredRace {
  /** What its score is, where it is no points. */
  counts?: string;
  /** Its banner tells the recharge. */
  tellsRecharge?: boolean;
  /** Whoever looks at it asks for what else draws count for. */
  asksForDraws?: boolean;
}
const DRAWS = 'Lượt rút tích lũy';

/** By festival. In all other races the recharge itself is the score, in hundredths. */
const scored: Readonly<Record<number, ScoredRace | undefined>> = {
  [F.TREEPLANTDAY]: { counts: 'Tích lũy tiêu phí KNB' },
  [F.BEASTKINGACT]: { counts: DRAWS, asksForDraws: true },
  [F.CQWXACTIVE]: {},
  [F.CSMYACT]: {},
  [F.SHANHAIZHIYUE]: { tellsRecharge: true, asksForDraws: true },
  [F.LSZLACT]: { counts: DRAWS, tellsRecharge: true, asksForDraws: true },
  [F.MAYDAYACT]: { tellsRecharge: true },
};
export const asksRecharge = (fun: number): boolean => scored[fun] !== undefined;
const POINTS = 'Tích lũy nhận Điểm';
const RECHARGED = 'Trợ Lực Tích Lũy';
const countingDraws = [556, 644];
/** Their ranking stands on a server that many share. */
const RACES = 5;
/** So many take part where a recharge is asked for. */
const RANKED = 100;

/** A race: places of a ranking, and what they bring once it is over. Prizes come by themselves. */
content<{ rechargeRMB: number }>(TargetContent.race, {
  activities: [ACTIVITYID.FSACTIVITYRANK],
  state: () => ({ rechargeRMB: 0 }),
  read: ({ fun }) => ({
    2: [num('myvalue')],
    // The score stands before the recharge.
    else: scored[fun] ? [unlessLast(num('myvalue2')), shared(money('rechargeRMB'), unlessLast(num('myvalue3'))), skip] : [skip, num('myvalue2')],
  }),
  banner: { values: ({ fun, myvalue3 }) => (scored[fun]?.tellsRecharge ? Math.floor(myvalue3 / 100) : undefined) },
  row: {
    calls: () => false,
    pick: (text, { tag, maindata: { fun } }) =>
      tag ? pickForSuit(text, { tag }) : pickList(text, fun === F.CQWXACTIVE ? Logics.funnyActLogic.cqwxOpenDayType : Logics.commonLogic.fsActivityType),
  },
  panel: 'common.RankView',
  data(record) {
    const { fun, rankId } = record;
    const race = scored[fun];
    return {
      type: rankId,
      size: 5,
      crossKind: RACES,
      most: lastPlace(record),
      depth: race ? RANKED : undefined,
      hasFree: true,
      desc: (score) => digits(race ? score : Math.floor(score / 100)),
      counts: race ? (race.counts ?? POINTS) : RECHARGED,
      prizes: (place) => rowFor(record, place)?.getItems() ?? [],
      // Its banner tells both, where it has one.
      ...(!record.infotype && { note: () => record.desc, time: () => toldTimeLeft(record) }),
      tiers: raceTiers(record.rewards(), ({ u64Info1, dwData1 }) => (race ? u64Info1 : dwData1)),
      // What the player himself has done since.
      ask() {
        record.queryInfo();
        if (race?.asksForDraws) for (const id of countingDraws) Game.commander.msgAction.toQueryCommonActInfo(record.actionid, id);
      },
      mine() {
        const { myvalue: place, myvalue2: score } = record.follow();
        return place || score ? { place, score } : undefined;
      },
      asks(place) {
        const need = Number(rowFor(record, place)?.condition1) || 0;
        const has = race ? record.rechargeRMB || record.myvalue3 / 100 : record.myvalue2 / 100;
        return need ? { words: `${RECHARGED} ${need}K Xu`, isMet: has >= need } : undefined;
      },
    } satisfies Ranking;
  },
});

/** Day targets, and stars to be reached, which belong to an activity of their own. */
interface BeastKing {
  upStarActivityID: number;
  upStarId: readonly number[];
  getTypeTargetInfo(type: number): readonly CommonActivityRewardData[];
}
const UP_STAR = 555;
const BeastTarget = { day: 21, star: 22 } as const;
const ofType = (type: number) => (record: Told) => record.rewards().filter((row) => (row as { conditiontype?: number }).conditiontype === type);

const starsOrDeeds = ({ conditiontype, maindata }: { conditiontype: number; maindata: { myvalue: number; myvalue2: number } }): number =>
  conditiontype === BeastTarget.star ? maindata.myvalue2 : maindata.myvalue;

content<BeastKing>(TargetContent.beastKing, {
  state: (record) => ({
    upStarActivityID: UP_STAR,
    upStarId: [],
    getTypeTargetInfo: (type) => record.rewards().filter(({ conditiontype }) => conditiontype === type),
  }),
  ask({ actionid, id }) {
    for (const activity of [id, UP_STAR]) Game.commander.msgAction.toQueryCommonActInfo(actionid, activity);
  },
  read: [count('myvalue'), maskOf(ofType(BeastTarget.day))],
  // Of a value that is not told, nothing stands behind it either.
  hears: (take) =>
    void Common.evtMgr.listen(ModuleEvent.beastKingTarget, null, (values: string[]) =>
      take(values.slice(2), [unlessLast(count('myvalue2')), unlessLast(maskOf(ofType(BeastTarget.star)))]),
    ),
  told: (record) => void (record.upStarId = record.getTypeTargetInfo(BeastTarget.star).map(({ id }) => id)),
  tabs: ['Mỗi Ngày', 'Tăng Sao'],
  order: waitingFirst,
  row: {
    tab: ({ conditiontype }) => Number(conditiontype === BeastTarget.star),
    // The higher ones show to those who come near.
    shown: ({ viewvalue, maindata }) => maindata.myvalue2 >= (Number(viewvalue) || 0),
    pick: pickForSuit,
    value: starsOrDeeds,
    words: (row) =>
      StringUtils.format(
        row.desc,
        `<font color='${heldColor(starsOrDeeds(row), Number(row.condition))}'>${starsOrDeeds(row)}</font>/${row.condition}`,
      ),
    offer({ id, index, conditiontype, maindata }) {
      const [activity, row] = conditiontype === BeastTarget.star ? [UP_STAR, maindata.upStarId.indexOf(id) + 1] : [maindata.id, index];
      return { send: () => Game.commander.msgAction.toGain(maindata.actionid, activity, row) };
    },
  },
});

/** Power gained since the event began; the rows behind the ninth ask for a recharge too. */
interface Power {
  /** Whether the server has said from where it counts: nothing was gained before. */
  isTold: boolean;
  power: number;
  dayprepower: number;
  upPower: number;
  dayPower: number;
  recharge: number;
  normalNum: number;
  normalMask: readonly boolean[];
  bigMask: readonly boolean[];
  checkCanAwardByType(type: number): boolean;
}
const NORMAL_ROWS = 9;
const ASCENT = {
  tabs: ['Phi Thăng LC', 'Phi Thăng LC Hào Hoa'], gain: 'Tăng LC: %1', progress: "%1<font style='color:%2;'>(%3/%4)</font>", helped: 'Trợ Lực ',
  lacksPower: 'Tăng Lực Chiến Không Đủ', lacksHelp: 'Trong HĐ Trợ Lực Không Đủ',
} as const;

/** What was gained of some power since the event began. */
const gained = (powerNow: () => number) => ({ isTold, power, dayprepower }: Power): Partial<Power> => {
  if (!isTold) return { upPower: 0, dayPower: 0 };
  for (const kind of [POWER, MOUNTAIN_SEA_POWER]) Logics.commonLogic.followKind(kind);
  const now = powerNow();
  return { upPower: now && now - power, dayPower: Game.player.fightPower - dayprepower };
};

content<Power>(TargetContent.power, {
  state: (record) => ({
    isTold: false, power: 0, dayprepower: 0, upPower: 0, dayPower: 0, recharge: 0, normalNum: NORMAL_ROWS, normalMask: [], bigMask: [],
    checkCanAwardByType: (type) => record.rewards().some((row) => (type === 1) === (row.index <= NORMAL_ROWS) && row.checkCanGain()),
  }),
  least: 2, read: [num('power'), mask(), money('recharge'), num('dayprepower')],
  follows: gained(() => Game.player.fightPower),
  told(record) {
    const taken = record.rewards().map(({ hasNum }) => hasNum > 0);
    assign(record, { isTold: true, normalMask: taken.slice(0, NORMAL_ROWS), bigMask: taken.slice(NORMAL_ROWS) });
  },
  banner: {
    // Gear that was taken off since then is no gain.
    values: ({ upPower }) => Math.max(0, upPower),
    time: untilEnd(),
  },
  tabs: ASCENT.tabs,
  row: {
    limit: ONCE,
    tab: ({ index }) => Number(index > NORMAL_ROWS),
    value: ({ maindata }) => maindata.upPower,
    reached: (row) => row.getLeft() <= 0 && hasHelped(row),
    offer: (row) => ({ refusal: row.getLeft() > 0 ? ASCENT.lacksPower : hasHelped(row) ? undefined : ASCENT.lacksHelp }),
    words(row) {
      const gain = row.desc || StringUtils.format(ASCENT.gain, switchAmount(row.condition));
      const help = StringUtils.format(
        ASCENT.progress,
        ASCENT.helped,
        hasHelped(row) ? '#6bff1b' : '#ff3d3d',
        switchAmount(row.maindata.recharge),
        `${row.condition1}K Xu`,
      );
      return row.index <= NORMAL_ROWS ? gain : `${gain}<br/>${help}`;
    },
  },
});

// These count the power of the mountain-sea gear.
for (const activity of [641, 642]) single<Power>(TargetContent.power, activity, { follows: gained(() => Game.player.ShanhaiBaseAttirbute.fightPower) });

/** The rows behind the ninth ask for a recharge too, in K Xu. */
const hasHelped = ({ index, condition1, maindata }: CommonActivityRewardData): boolean =>
  index <= NORMAL_ROWS || (maindata as unknown as Power).recharge >= (Number(condition1) || 0);

const [UNIT, FROM, MOST_STEPS] = [1e4, 1e5, 2];

/** A large number in ten-thousands or hundred-millions, cut after two decimals: 12,34 vạn. */
export function switchAmount(text: string | number): string {
  let value = Math.max(0, Number(text) || 0);
  let steps = 0;
  for (; value >= FROM && steps < MOST_STEPS; steps++) value /= UNIT;
  return `${decimal(Number.isInteger(value) ? value : Math.floor(100 * value + 1e-6) / 100)}${ItemStringTable.itemAmountStr[steps]}`;
}

const WORLD_GIFT = 4;

/** All players invest together: what counts is how many did. */
content<{ myGnum: number; serverGnum: number; awardPrize(index: number): void }>(TargetContent.world, {
  state: ({ actionid, id }) => ({ myGnum: 0, serverGnum: 0, awardPrize: (index) => Game.commander.msgAction.toGain(actionid, id, index, WORLD_GIFT) }),
  read: [skip, counts(), unlessLast(num('myGnum')), unlessLast(num('serverGnum')), until(0)],
  told: () => void Common.evtMgr.dispatch(ModuleEvent.refreshTZview),
  panels: { [F.OPENBETAACT]: 'openbeta.OpenBetaCSDView' },
  row: { value: ({ maindata }) => maindata.serverGnum, calls: () => false, offer: ({ maindata, index }) => ({ send: () => maindata.awardPrize(index) }) },
});

/** Five things to buy, and prizes for having bought so many; those change with the age of the server. */
const BOUGHT = 5;

content(TargetContent.aged, {
  read: [agedMask(BOUGHT + 1, 2), counts('hasNum', 1, BOUGHT), num('openServerTime')],
  follows: (record) => ({ myvalue: record.rewards().slice(0, BOUGHT).reduce((sum, { hasNum }) => sum + hasNum, 0) }),
  row: {
    shown: ({ index, maindata }) => index <= BOUGHT || Math.ceil((index - BOUGHT) / 3) === maindata.getDayPage(),
    value: ({ maindata }) => maindata.myvalue,
    offer: (row) =>
      row.index > BOUGHT ? {} : { price: [{ item: ItemResource.SPECIAL_EMONEY, num: Number(row.condition) }], ask: row.maindata.fun + row.maindata.id },
    calls: (row) => row.index > BOUGHT,
  },
});

const INVEST = 3;

/** Invests once, and takes a gift a day. */
content<{ startDay: number; _day: number }>(TargetContent.invest, {
  grows: true,
  banner: {
    // Of what is paid for with a product the server tells the level, else what was recharged.
    values: ({ condition1, myvalue }) => (Number(condition1) ? myvalue : Math.floor(myvalue / 100)),
  },
  state: () => ({ startDay: 0, _day: 0 }),
  read: [num('myvalue'), num('startDay'), num('_day'), mask(), until()],
  row: {
    value: ({ maindata }) => maindata._day,
    reached: ({ index, maindata }) => maindata.startDay > 0 && maindata._day >= index && !maindata.isPast(maindata.endTime),
    done: ({ hasNum }) => hasNum > 0,
  },
  steps(record) {
    const { startDay, myvalue, param1, condition1, actionid, id, name } = record;
    const isOver = startDay > 0 && record.checkAll();
    // With a product it is paid for, each time anew; else so much must have been recharged.
    if (Number(condition1))
      return !Number(param1)
        ? []
        : [{ label: name, isGone: startDay > 0 && !isOver, money: { amount: Number(param1), gift: Number(condition1), label: name }, send() {} }];
    return [{
      label: 'Đầu tư', isGone: startDay > 0, refusal: myvalue >= (Number(param1) || 0) ? undefined : `Cần nạp đủ ${Number(param1) / 100}K Xu mới đầu tư được`,
      send: () => Game.commander.msgAction.toGain(actionid, id, 0, INVEST),
    }];
  },
});

/** Rows that are taken by whole pages; the main row tells how many belong to each: "3-2-4". */
interface Pages {
  gainMask: number;
  checkHasGain(page: number): boolean;
  checkAcheive(page: number): boolean;
  checkCanGain(page: number): boolean;
  getRewardByPageIndex(page: number, index: number): CommonActivityRewardData | undefined;
}

function rowsOf(record: CommonActivityMainData, page: number): readonly CommonActivityRewardData[] {
  const sizes = record.limittype.split('-').map(Number);
  const first = sizes.slice(0, page - 1).reduce((sum, size) => sum + size, 0);
  return record.rewards().slice(first, first + (sizes[page - 1] ?? 0));
}

content<Pages>(TargetContent.pages, {
  state: (record) => ({
    gainMask: 0,
    checkHasGain: (page) => bitOf(record.gainMask, page - 1) === 1,
    checkAcheive: (page) => rowsOf(record, page).length > 0 && rowsOf(record, page).every((row) => row.checkAcheive()),
    checkCanGain: (page) => record.checkAcheive(page) && !record.checkHasGain(page),
    getRewardByPageIndex: (page, index) => rowsOf(record, page)[index],
  }),
  read: [skip, numOrNone('gainMask')],
  lines: (record) => record.limittype.split('-').map((_, i) => {
    const rows = rowsOf(record, i + 1);
    return {
      words: `Trang ${i + 1}`, target: rows.length, value: rows.filter((row) => row.checkAcheive()).length,
      parts: [rows[0]?.part({
        items: rows.flatMap((row) => row.getItems()), isGone: record.checkHasGain(i + 1), isReached: record.checkAcheive(i + 1),
        send: () => Game.commander.msgAction.toGain(record.actionid, record.id, i + 1, GainKind.gain),
      })].filter(Boolean),
    };
  }),
});
