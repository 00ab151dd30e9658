import { Game } from '#game/Game';
import type { Hunt } from '#game/draws/Hunt';
import { huntStore } from '#game/draws/HuntStore';
import { Logics } from '#game/Logics';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { type Content, content } from './contentTypes';
import { pickList } from './recharges';
import { type AnswerForm, entry, num, numbers, prizes, skip, window } from './words';

/** Content types of the hunts. */
export const HuntContent = { beasts: 20, merged: 44, overlord: 45, tree: 77, mountainSea: 87, pool: 114 } as const;

/** The kind of answer that tells of no prize. */
const STATE = 1;
/** What there is to win in this one depends on the event's day. */
const THEMED = 572;

interface HuntWords<State extends object> {
  state(): State;
  read: AnswerForm;
  /** KNB and EXP of a missing key. */
  knb: number;
  exp: number;
  /** The number of its store; none: prizes go into the pack. */
  store?: number;
  lists: readonly [own: number, all: number];
  period?: number;
  drawn(record: State): number;
  /** The number of the row that tells the prizes, from 1. */
  pool?(record: State): number;
  send(record: CommonActivityMainData, count: number): void;
  /** Asks for a list of winners: 0 the own one, 1 everybody's. */
  askWinners(record: CommonActivityMainData, list: number): void;
  /** What lights its dot. */
  dots: readonly ('key' | 'store')[];
  /** After each answer. */
  told?(record: CommonActivityMainData & State): void;
  follows?: Content<State>['follows'];
  /** A published value that tells whether anything lies in the store. */
  flag?: 'bwbag';
}

/** A lucky draw of an event. Its key stands in the main row's items, its prizes and their chances in the rows. */
function hunt<State extends object>(type: number, words: HuntWords<State>): void {
  const { store, period, lists, knb, exp } = words;
  const huntOf = (record: CommonActivityMainData & State): Hunt => ({
    key: Number(record.item), knb, exp, ask: record.fun + record.id, store: store ? huntStore(store) : undefined, lists, period, drawn: words.drawn(record), endTime: record.endTime,
    prizes() {
      const row = record.rewards()[(words.pool?.(record) || 1) - 1];
      const rates = row?.condition2.split(',') ?? [];
      return (row?.items ?? []).map(({ item, amount }, i) => ({ item, num: amount, rate: rates[i] }));
    },
    send: (count) => words.send(record, count),
  });
  content<State>(type, {
    state: words.state, read: words.read, follows: words.follows, hunt: huntOf, panel: 'common.HuntView',
    row: { calls: () => false, pick: (text, { maindata }) => pickList(text, maindata.id === THEMED ? Logics.funnyActLogic.cqwxOpenDayType : 0) },
    told(record, [kind]) {
      words.told?.(record);
      // Not every server tells of prizes by itself.
      if (store && Number(kind) > STATE) huntStore(store).query();
    },
    query(record) {
      Game.commander.msgAction.toQueryCommonActInfo(record.actionid, record.id);
      if (store) {
        const held = huntStore(store);
        if (words.flag) held.changed = () => void (Logics.commonLogic[words.flag!] = held.count > 0);
        held.query();
      }
      lists.forEach((_, list) => words.askWinners(record, list));
    },
    more(record) {
      const held = words.dots.includes('key') && Logics.itemLogic.itemPack.countOf(Number(record.item)) > 0;
      const waits = store !== undefined && words.dots.includes('store') && huntStore(store).count > 0;
      return Number(held) + Number(waits);
    },
  });
}

const ofMerged = (words: Pick<HuntWords<object>, 'store' | 'lists' | 'exp'>) => ({
  ...words, knb: 500,
  send: ({ actionid, id }: CommonActivityMainData, count: number) => Game.commander.msgAction.bwxunbai_traceShopBuy(actionid, id, 2, count),
  askWinners: ({ actionid, id }: CommonActivityMainData, list: number) => Game.commander.msgAction.bwxunbai_luckrank(actionid, id, 3, list + 1),
});

/** Ten prizes, or a single one. */
const tenOrOne = (fields: number): number => (fields > 10 ? 12 : 3);

hunt(HuntContent.beasts, {
  state: () => ({ paramsInfo: [] as number[] }),
  read: { 1: [numbers('paramsInfo'), window()], 3: [prizes()], 4: [prizes()] },
  knb: 500, exp: 999, store: 14, lists: [113, 112], period: 100, dots: ['store', 'key'],
  drawn: ({ paramsInfo }) => paramsInfo[1], pool: ({ paramsInfo }) => paramsInfo[0],
  send: ({ actionid, id }, count) => Game.commander.msgAction.toGainXunBao(actionid, id, count === 1 ? 3 : 4),
  askWinners: ({ actionid, id }, list) => Game.commander.msgAction.toGainXunBao(actionid, id, 5, list),
});

for (const [type, lists] of [[HuntContent.tree, [124, 125]], [HuntContent.mountainSea, [130, 131]]] as const) {
  hunt(type, {
    state: () => ({ paramsInfo: [] as number[] }),
    read: { 1: [numbers('paramsInfo'), skip, skip], 2: [entry('paramsInfo'), prizes((fields) => fields - 2), skip, skip] },
    knb: 500, exp: 999, lists, period: 100, dots: ['key'],
    drawn: ({ paramsInfo }) => paramsInfo[0],
    send: ({ actionid, id }, count) => Game.commander.msgAction.toGainXunBao(actionid, id, 2, count),
    askWinners: ({ actionid, id }, list) => Game.commander.msgAction.toGainXunBao(actionid, id, 3, list + 1),
  });
}

hunt(HuntContent.merged, {
  ...ofMerged({ store: 15, lists: [115, 116], exp: 2999 }),
  state: () => ({ num: 0 }),
  read: { 1: [num('num')], 2: [num('num'), prizes((fields) => fields - 2), skip, skip] },
  period: 200, dots: ['store'], drawn: (record) => record.num,
});

hunt(HuntContent.overlord, {
  ...ofMerged({ store: 12, lists: [108, 109], exp: 999 }),
  state: () => ({ count: 0, poollev: 0 }),
  read: { 1: [num('count'), num('poollev')], 2: [num('count'), prizes(tenOrOne)] },
  period: 100, dots: ['store'], flag: 'bwbag', drawn: ({ count }) => count, pool: ({ poollev }) => poollev,
  told({ poollev }) { Logics.commonLogic.poollev = poollev; },
  follows: () => ({ myvalue: Logics.rechargeLogic.dailyRecharge }),
});

hunt(HuntContent.pool, {
  ...ofMerged({ store: 18, lists: [134, 135], exp: 999 }),
  state: () => ({ turnTimes: 0, poollev: 1 }),
  read: { 1: [num('turnTimes'), num('poollev')], 2: [num('turnTimes'), prizes(tenOrOne)] },
  period: 100, dots: ['store', 'key'], drawn: ({ turnTimes }) => turnTimes, pool: ({ poollev }) => poollev,
});
