import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import type { Hunt } from '#game/draws/Hunt';
import { Game } from '#game/Game';
import { SWEEPS } from '#game/items/activationTables';
import { ItemEvents } from '#game/items/ItemEvents';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import { GainKind } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { EMPTY } from './CommonActivityRewardData';
import { content, type Line } from './contentTypes';
import { waitingFirst } from './Occasion';
import { bitOf, mask, num, numbers, skip, texts, window, type Word } from './words';

/** Content types of single festivals. */
export const FestivalContent = { planting: 200, tree: 201, board: 202, summons: 203, celebration: 204, bosses: 205, holyLand: 206 } as const;

const ask = ({ actionid, id }: CommonActivityMainData, index: number, kind: number, count = 1): void =>
  Game.commander.msgAction.toGain(actionid, id, index, kind, count);

// ---- Planting trees: each one counts for the player and for the whole server.

interface Planting {
  serverPlantingCount: number;
  myPlantingCount: number;
  myPlantingFlag: number;
  serverAwardFlag: number;
  plant(way: number): void;
  award(type: number, index: number): void;
}
export const Plant = { plant: 2, award: 3 } as const;
const WAYS = ['Trồng cây', 'Trồng cây quý'];

content<Planting>(FestivalContent.planting, {
  state: (record) => ({
    serverPlantingCount: 0, myPlantingCount: 0, myPlantingFlag: 0, serverAwardFlag: 0,
    plant: (way) => ask(record, way, Plant.plant),
    award: (type, index) => ask(record, type, Plant.award, index),
  }),
  least: 6, read: [skip, ...['serverPlantingCount', 'myPlantingCount', 'myPlantingFlag', 'serverAwardFlag'].map(num), skip],
  banner: { values: ({ serverPlantingCount, myPlantingCount }) => [myPlantingCount, serverPlantingCount] },
  steps(record) {
    const recipes = (record.rewards()[0]?.itemsStr ?? '').split('|');
    return WAYS.flatMap((label, i) => (recipes[i] && recipes[i] !== EMPTY ? [{ label, price: rewardsOf(recipes[i]), send: () => record.plant(i + 1) }] : []));
  },
  lines(record) {
    const [row] = record.rewards();
    const [mine = '', all = ''] = row?.condition.split('|') ?? [];
    const tiers = (type: number, targets: string, gifts: string, count: number, taken: number): Line[] =>
      targets
        .split(',')
        .filter(Boolean)
        .map((target, i) => ({
          words: `${type === 1 ? 'Bạn' : 'Cả máy chủ'} trồng ${target} cây`,
          target: Number(target),
          value: count,
          parts: [
            row.part({
              items: gifts.split('|')[i] ?? '',
              cells: 2,
              isReached: count >= Number(target),
              isGone: bitOf(taken, i) === 1,
              send: () => record.award(type, i + 1),
            }),
          ],
        }));
    return row
      ? [
          ...tiers(1, mine, row.items1, record.myPlantingCount, record.myPlantingFlag),
          ...tiers(2, all, row.items2, record.serverPlantingCount, record.serverAwardFlag),
        ]
      : [];
  },
});

// ---- A tree that grows with tasks and with an item

interface Tree {
  process: number;
  taskMask: number;
  processMask: number;
  taskData: readonly number[];
}
export const FERTILIZER = 990000090;
/** Rows behind the tasks are what the tree brings as it grows. */
export const TASKS = 8;
const SIZES = ['Cây Con', 'Cây Nhỏ', 'Cây Lớn'];
const GROWN = 'Trưởng thành %1 được nhận';
const Grow = { task: 3, stage: 5 } as const;
/** These tasks count money. */
const IN_MONEY = 4;

content<Tree>(FestivalContent.tree, {
  state: () => ({ process: 0, taskMask: 0, processMask: 0, taskData: [] }),
  ask: [1, 2],
  read: { 1: [num('process'), num('taskMask'), num('processMask')], 2: [numbers('taskData'), skip, skip] },
  row: {
    value: ({ index, conditiontype, maindata }) =>
      index > TASKS ? maindata.process : (maindata.taskData[index - 1] ?? 0) / (conditiontype === IN_MONEY ? 100 : 1),
    words: (row) => (row.index > TASKS ? `${SIZES[row.index - TASKS - 1] ?? ''} · ${row.condition}` : row.told()),
    bars: (row) => (row.index > TASKS && row.getLeft() > 0 ? StringUtils.format(GROWN, SIZES[row.index - TASKS - 1] ?? '') : undefined),
    done: ({ index, maindata }) => (index > TASKS ? bitOf(maindata.processMask, index - TASKS - 1) : bitOf(maindata.taskMask, index - 1)) === 1,
    offer: ({ index, maindata }) => ({ send: () => (index > TASKS ? ask(maindata, index - TASKS, Grow.stage) : ask(maindata, index, Grow.task)) }),
  },
  panel: 'treeplantday.TreePlantDayHyView',
  // How far it has grown is told only when asked, wherever the fertilizer was used.
  hears: (_take, record) => void Common.evtMgr.listen(ItemEvents.ITEM_USED, record, (type) => { if (type === FERTILIZER) record.queryInfo(); }),
  steps: () => [{
    label: 'Bón phân', price: [{ item: FERTILIZER, num: 1 }],
    send() {
      const item = Logics.itemLogic.getItemByType(FERTILIZER);
      if (item) Logics.itemLogic.useItem(item);
    },
  }],
});

// ---- A board of nine covered cells

export interface Board {
  needItem: number;
  needItemNum: readonly number[];
  /** What the cells held; item 0 is still covered. */
  awardItems: readonly { item: number; amount: number }[];
  /** So many were dug. */
  currWbNum: number;
  toGain(cell: number): void;
}
export const CELLS = 9;
const MAP = 990000300;
/** A dig costs more with each cell that is open. */
const MAPS = [1, 2, 5, 8, 12, 16, 20, 25, 30];
export const digPrice = (open: number): Reward[] => [{ item: MAP, num: MAPS[open] ?? 0 }];

const cells: Word = {
  read(record, fields, at) {
    const text = fields[at];
    if (!text || text === EMPTY) return true;
    const told = text.split('-').map((cell) => cell.split('*').map(Number));
    // A dig is told with its amount; what else is open does not make the next one dearer.
    Object.assign(record, {
      awardItems: told.map(([item, amount = 1]) => ({ item, amount })),
      currWbNum: told.filter(([item, amount]) => item > 0 && amount !== undefined).length,
    });
    return true;
  },
  write: (record) => [((record as unknown as Board).awardItems ?? []).map(({ item, amount }) => (item ? `${item}*${amount}` : '0')).join('-')],
};

const MORE_FOR_EACH = 200;

/** What a board asks to have been recharged, in K Xu: the first ones as the table's `condition` says, each further one more. */
export function rechargeFor(board: number, { condition = '' }: { condition?: string } = {}): number {
  const needs = condition.split(',').map(Number);
  return (needs[board - 1] ?? needs.at(-1) ?? 0) + MORE_FOR_EACH * Math.max(0, board - needs.length);
}

content<Board>(FestivalContent.board, {
  state: (record) => ({
    needItem: MAP, needItemNum: MAPS, awardItems: [], currWbNum: 0,
    toGain: (cell) => ask(record, cell, 0, 0),
  }),
  read: { 1: [num('myvalue'), num('myvalue2'), cells], else: [] },
  told(record, [kind, isFound, won = '']) {
    if (Number(kind) === 1 || Number(isFound) !== 1) return;
    const found = record.awardItems.filter(({ item }) => item > 0).map(({ item, amount }) => `${item}-${amount}`);
    openShared('CommonAwardDialog1', {
      item: [
        ...found,
        ...won
          .split('-')
          .filter(Boolean)
          .map((entry) => entry.replace('*', '-')),
      ],
      desc: ActivitiesStringTable.WBACTIVITY_STRING,
    });
  },
  banner: { values: ({ myvalue }) => Math.max(0, myvalue - 1) },
  panel: 'maydayact.WyHappyWbView',
  // Its one row tells what lies there.
  row: { reached: () => false },
  steps: (record) => [
    {
      label: 'Đào',
      price: digPrice(record.currWbNum),
      send() {},
      refusal:
        record.awardItems.length < CELLS
          ? 'Bảng kho báu chưa sẵn sàng'
          : isDugOut(record)
            ? 'Bảng này đã đào hết'
            : record.myvalue2 / 100 < needOf(record)
              ? `Cần nạp đủ ${needOf(record)}K Xu để đào bảng này`
              : undefined,
    },
  ],
});

/** The last board stays as it is. */
const isDugOut = ({ awardItems }: Board): boolean => awardItems.length >= CELLS && awardItems.every(({ item }) => item > 0);
const needOf = (record: CommonActivityMainData): number => rechargeFor(record.myvalue, record.rewards()[0]);

/** KNB in place of a missing map, and the EXP that come with them. */
export const MISSING_MAP = { knb: 500, exp: 999 } as const;

/** The next dig as a draw: it asks for maps, and for KNB in place of missing ones. */
export const boardHunt = (record: CommonActivityMainData & Board): Hunt => ({
  key: MAP, get keys() { return digPrice(record.currWbNum)[0].num; }, ...MISSING_MAP, ask: record.fun + record.id, prizes: () => [], send() {},
  room: () => record.awardItems.filter(({ item }) => !item).length,
});

// ---- Gifts for so many summons

const DIVINITY = 618;
const Divinity = { state: 5, take: 6 } as const;

content<{ turnTimes: number; openType: number; skinType: number; toGetAward(index: number): void }>(FestivalContent.summons, {
  activities: [DIVINITY],
  state: ({ actionid }) => ({
    turnTimes: 0,
    openType: 0,
    skinType: 0,
    toGetAward: (index) => Game.commander.msgAction.divinityActAction(actionid, Divinity.take, index),
  }),
  ask({ id, actionid }) {
    if (id === DIVINITY) Game.commander.msgAction.divinityActAction(actionid, Divinity.state);
    else Game.commander.msgAction.toQueryCommonActInfo(actionid, id);
  },
  hears: (take, { id }) => void (id === DIVINITY && Common.evtMgr.listen(ModuleEvent.divinityactbuymsginfo, null, (text: string) => take(text.split('|')))),
  read: ({ id }) =>
    id === DIVINITY
      ? { [Divinity.state]: [num('turnTimes'), mask(), num('openType'), num('skinType'), window()] }
      : [skip, num('turnTimes'), mask(), num('openType'), window()],
  told: ({ id, turnTimes }) => void (id !== DIVINITY && (Logics.commonLogic.shengshouTurnTimes = turnTimes)),
  row: {
    value: ({ maindata }) => maindata.turnTimes,
    offer: ({ index, maindata }) => (maindata.id === DIVINITY ? { send: () => maindata.toGetAward(index) } : {}),
  },
});

// ---- The celebration of a server: what somebody was the first to reach opens a gift for all

interface Celebration {
  signMask: number;
  signDays: number;
  awardMask: number;
  firstName: readonly string[];
  awardHasGain(mask: number, place: number): boolean;
}
const LOGIN = 628;
export const FIRST_NAMES = 3;
const NOT_REACHED_YET = 'Chưa đạt yêu cầu HĐ!';
/** All rows stand with the login gifts; from which one on they belong to another activity. */
const groups = [{ id: 630, from: 12 }, { id: 629, from: 4 }, { id: LOGIN, from: 1 }];
const groupOf = (index: number) => groups.find(({ from }) => index >= from)!;
const recordOf = (id: number) => Logics.funnyActLogic.recordOf(id)?.follow() as (CommonActivityMainData & Celebration) | undefined;
const firstOf = (index: number): string => recordOf(groupOf(index).id)?.firstName[index - groupOf(index).from] ?? '';

content<Celebration>(FestivalContent.celebration, {
  activities: groups.map(({ id }) => id),
  state: () => ({ signMask: 0, signDays: 0, awardMask: 0, firstName: [], awardHasGain: (taken, place) => bitOf(taken, place) === 1 }),
  ask({ actionid, id }) {
    Game.commander.msgAction.toQueryCommonActInfo(actionid, id);
    if (id !== LOGIN) Game.commander.msgAction.toQueryCommonActInfo(actionid, id, FIRST_NAMES);
  },
  read: ({ id }) => (id === LOGIN ? [skip, num('signMask'), num('awardMask')] : { 0: [], [FIRST_NAMES]: [texts('firstName')], else: [skip, num('awardMask')] }),
  told(record) {
    record.signDays = record.signMask.toString(2).length;
    Common.evtMgr.dispatch(ModuleEvent.zmkhviewrefreshView);
  },
  tabs: ['Quà Đăng Nhập', 'Trợ Lực Toàn Server', 'Toàn Server Tìm Kho Báu'],
  order: waitingFirst,
  row: {
    tab: ({ index }) => groups.length - 1 - groups.indexOf(groupOf(index)),
    words(row) {
      const { index, desc, condition, conditionInfoModel } = row;
      const told = StringUtils.format(desc, row.checkAcheive() ? '#00ff00' : '#ff0000', condition);
      const first = firstOf(index);
      if (groupOf(index).id === LOGIN) return told;
      // Of what all share the player reads who was the first, else what that asks for.
      return `${told}<br><font color='#6bff1b'>${first ? StringUtils.format(conditionInfoModel, first) : condition}</font>`;
    },
    shown: () => true,
    // One tier leads to the next.
    bars: ({ viewvalue, maindata }) => (!Number(viewvalue) || maindata.rowAt(Number(viewvalue) % 100)?.checkAcheive() ? undefined : NOT_REACHED_YET),
    reached: ({ index, maindata }) => (groupOf(index).id === LOGIN ? bitOf(maindata.signMask, index - 1) === 1 : Boolean(firstOf(index))),
    done({ index }) {
      const { id, from } = groupOf(index);
      return bitOf(recordOf(id)?.awardMask ?? 0, index - from) === 1;
    },
    offer(row) {
      const { index, maindata } = row;
      return {
        cells: row.items.length, ...(!row.checkAcheive() && { refusal: NOT_REACHED_YET }),
        send: () => Game.commander.msgAction.toGain(maindata.actionid, groupOf(index).id, index - groupOf(index).from + 1, GainKind.gain),
      };
    },
  },
});

// ---- Bosses that a day's recharge opens

/** Each has its type of dungeons and the recharge that it asks for. */
export const bossTiers = [{ type: 15, recharge: 10 }, { type: 16, recharge: 30 }, { type: 17, recharge: 100 }];

content<{ checkIndex(tier: number, isTips?: boolean): boolean; checkIndexFight(tier: number): boolean }>(FestivalContent.bosses, {
  state: (record) => ({
    checkIndex(tier, isTips = false) {
      const { recharge } = bossTiers[tier - 1] ?? bossTiers[2];
      return can(Logics.rechargeLogic.dailyRechargeRMB < recharge ? StringTable.NEEDRECHARGE : undefined, isTips) && record.checkIndexFight(tier);
    },
    checkIndexFight(tier) {
      const { type } = bossTiers[tier - 1] ?? bossTiers[2];
      const { duplicateFightTimes, duplicateSweepTimes } = Logics.commonduplicateLogic;
      const sweeps = Logics.gEquipActLogic.activationInfo[SWEEPS] !== undefined && (Logics.commonLogic.diffInfo[type] ?? 0) > 0;
      return !((sweeps ? duplicateSweepTimes : duplicateFightTimes)[type] ?? 0);
    },
  }),
  panel: 'welfareboss.RechargeBossView',
  ask() {},
  hears(_take, record) {
    for (const name of [ModuleEvent.shengjieChallenge_OnFightTimesQuery, ModuleEvent.duplicateSweep, ModuleEvent.trialhall_quickfight])
      Common.evtMgr.listen(name as never, record, record.dataChanged);
  },
  more: (record) => Number([1, 2, 3].some((tier) => record.checkIndex(tier))),
});

// ---- Items that follow the season of the holy land

content(FestivalContent.holyLand, {
  row: { pick: (text) => (text.includes('|') ? (text.split('|')[(Logics.commonLogic.holyLandOpenIndex || 1) - 1] ?? '') : text) },
});
