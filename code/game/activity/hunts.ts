import { conditionRows } from '#game/data/conditions';
import { numbers as chosen } from '#game/data/numbers';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import type { Hunt, Prize, Raising } from '#game/draws/Hunt';
import { huntStore } from '#game/draws/HuntStore';
import { lookStars } from '#game/items/itemLookups';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { progressText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { type Content, content } from './contentTypes';
import { isMet } from './gates';
import { type Odds, odds } from './odds';
import { NOT_RAISED, overlordPools, overlordRanks, raisesPool } from './overlordPool';
import { pickList } from './recharges';
import { figureOf } from './wheels';
import { type AnswerForm, entry, num, numbers, prizes, skip, window } from './words';

const { content: first } = chosen.wheels;
/** Content types of the hunts. Those without `first` are the numbers that the publisher's tables use. */
export const HuntContent = {
  beasts: 20,
  tree: 77,
  treasury: 87,
  mountainSea: 107,
  sea: 108,
  pool: 114,
  divinity: first + 1,
  merged: first + 2,
  overlord: first + 8,
} as const;

/** The kind of answer that tells of no prize. */
const STATE = 1;
/** What there is to win in this one depends on the event's day. */
const THEMED = 572;

interface HuntWords<State extends object> {
  scene: SceneName;
  activities?: readonly number[];
  state(): State;
  read: AnswerForm;
  /** The item that pays for its draws, where that does not stand in the main row. */
  key?: number;
  /** KNB and EXP of a missing key. */
  knb: number;
  exp: number;
  /** The number of its store; none: prizes go into the pack. */
  store?: number;
  keepsGear?: Hunt['keepsGear'];
  paidEffectMs?: number;
  /** Free cells of the pack for so many draws, where they are not one for each prize that goes there. */
  room?(count: number): number;
  lists: readonly [own: number, all: number];
  /** Some have two counters; `drawn` then tells both. */
  period?: number | readonly number[];
  drawn(record: State): number | readonly number[];
  /** The answer to a draw does not tell how many there have been: its state does. */
  countsApart?: boolean;
  /** The number of the row that tells the prizes, from 1. */
  pool?(record: State): number;
  /** The picture of each, with "%1" for its number. */
  poolSkin?: string;
  /** The player raises it; nothing at the highest. */
  raising?(record: CommonActivityMainData & State): Omit<Raising, 'raise'> | undefined;
  /** What can be won, where that is not told by the items of the row. */
  prizes?(record: CommonActivityMainData & State, row: readonly Prize[]): readonly Prize[];
  odds?: Odds;
  /** Its lists of winners tell how much it was. */
  tellsAmounts?: boolean;
  isOwnFromFirst?: Hunt['isOwnFromFirst'];
  /** Its best prize, which the main row names, stands on the page. */
  hasFigure?: boolean;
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

const RAISE = 4;
const OWN = 0;

const askState = ({ actionid, id }: CommonActivityMainData): void => Game.commander.msgAction.toQueryCommonActInfo(actionid, id);

/** A lucky draw of an event. Its key stands in the main row's items, its prizes and their chances in the rows. */
function hunt<State extends object>(type: number, words: HuntWords<State>): void {
  const { scene, store, period, lists, keepsGear, paidEffectMs, knb, exp, room, odds: told, tellsAmounts, isOwnFromFirst } = words;
  const keyOf = ({ item }: CommonActivityMainData): number => words.key ?? Number(item);
  const huntOf = (record: CommonActivityMainData & State): Hunt => {
    const { fun, id, actionid, endTime } = record;
    const pool = words.pool?.(record);
    const raising = words.raising?.(record);
    return {
      scene,
      key: keyOf(record),
      isQuiet: !words.dots.includes('key') && !words.raising,
      knb,
      exp,
      ask: fun + id,
      store: store ? huntStore(store) : undefined,
      keepsGear,
      paidEffectMs,
      room,
      lists,
      tellsAmounts,
      isOwnFromFirst,
      figure: words.hasFigure ? figureOf(record)?.look : undefined,
      askWinners: () => lists.forEach((_, list) => words.askWinners(record, list)),
      period,
      drawn: words.drawn(record),
      endTime,
      odds: told,
      pool: words.raising || words.poolSkin ? pool : undefined,
      poolSkin: words.poolSkin && pool ? StringUtils.format(words.poolSkin, pool) : undefined,
      raising: raising && { ...raising, raise: () => Game.commander.msgAction.uppoollev(actionid, id, RAISE) },
      prizes() {
        const row = record.rewards()[(pool || 1) - 1];
        const rates = row?.condition2.split(',') ?? [];
        const prizes = (row?.items ?? []).map(({ item, amount }, i) => ({ item, num: amount, rate: rates[i] }));
        return words.prizes?.(record, prizes) ?? prizes;
      },
      send: (count) => words.send(record, count),
    };
  };
  content<State>(type, {
    activities: words.activities, state: words.state, read: words.read, follows: words.follows, hunt: huntOf, panel: 'common.HuntView',
    row: { calls: () => false, pick: (text, { maindata }) => pickList(text, maindata.id === THEMED ? Logics.funnyActLogic.cqwxOpenDayType : 0) },
    told(record, [kind]) {
      words.told?.(record);
      if (!(Number(kind) > STATE)) return;
      // Not every server tells of prizes by itself, nor that the player stands among the winners now.
      if (store) huntStore(store).query();
      words.askWinners(record, OWN);
      if (words.countsApart) askState(record);
    },
    ask(record) {
      askState(record);
      if (store) {
        const held = huntStore(store);
        if (words.flag) held.changed = () => void (Logics.commonLogic[words.flag!] = held.count > 0);
        held.query();
      }
    },
    more(record) {
      const held = words.dots.includes('key') && Logics.itemLogic.itemPack.countOf(keyOf(record)) > 0;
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

const PAID_EFFECT_MS = 1200;

/** Ten prizes, or a single one. */
const tenOrOne = (fields: number): number => (fields > 10 ? 12 : 3);

hunt(HuntContent.beasts, {
  scene: 'beastGrove',
  state: () => ({ paramsInfo: [] as number[] }),
  read: { 1: [numbers('paramsInfo'), window()], 3: [prizes(() => 2)], 4: [prizes()] },
  knb: 500, exp: 999, store: 14, lists: [113, 112], period: 100, dots: ['store', 'key'], odds: odds.beasts,
  drawn: ({ paramsInfo }) => paramsInfo[1], countsApart: true, pool: ({ paramsInfo }) => paramsInfo[0],
  poolSkin: 'shengshouxianshiact1/img_sszb_s%1.png',
  send: ({ actionid, id }, count) => Game.commander.msgAction.toGainXunBao(actionid, id, count === 1 ? 3 : 4),
  askWinners: ({ actionid, id }, list) => Game.commander.msgAction.toGainXunBao(actionid, id, 5, list),
});

/** The look that stands among the prizes of a divinity hunt is had by its first stone. */
const lookOf = (look: number): Prize[] => {
  const item = lookStars.row(100 * look)?.item1;
  return item ? [{ item, num: 1 }] : [];
};

hunt(HuntContent.divinity, {
  scene: 'heavenGate',
  state: () => ({ paramsInfo: [] as number[] }),
  read: { 1: [numbers('paramsInfo'), skip, skip], 2: [prizes()] },
  knb: 500, exp: 999, store: 16, lists: [122, 123], period: [100, 200], dots: ['store', 'key'], odds: odds.divinity,
  drawn: ({ paramsInfo: [long = 0, short = 0] }) => [short, long], countsApart: true, pool: ({ paramsInfo }) => paramsInfo[3],
  prizes: ({ paramsInfo }, row) => [...lookOf(paramsInfo[2]), ...row],
  send: ({ actionid, id }, count) => Game.commander.msgAction.toGainXunBao(actionid, id, 2, count),
  askWinners: ({ actionid, id }, list) => Game.commander.msgAction.toGainXunBao(actionid, id, 3, list + 1),
});

/** Prizes of these go into the pack, those of the mountains and the sea with a cell to spare. */
const intoPack: readonly (Pick<HuntWords<object>, 'scene' | 'activities' | 'lists' | 'room' | 'period' | 'odds' | 'hasFigure'> & { type: number })[] = [
  { type: HuntContent.tree, scene: 'peachGarden', lists: [124, 125], hasFigure: true },
  { type: HuntContent.treasury, scene: 'goldenCave', activities: [THEMED], lists: [126, 127] },
  { type: HuntContent.mountainSea, scene: 'cliff', lists: [130, 131], period: 100, room: (count) => count + 1, odds: odds.mountain },
  { type: HuntContent.sea, scene: 'deepSea', lists: [132, 133], period: [20, 100], room: (count) => count + 1, odds: odds.sea },
];
for (const { type, ...words } of intoPack) {
  hunt(type, {
    ...words,
    state: () => ({ paramsInfo: [] as number[] }),
    read: { 1: [numbers('paramsInfo'), skip, skip], 2: [entry('paramsInfo'), prizes((fields) => fields - 2), skip, skip] },
    knb: 500, exp: 999, dots: ['key'],
    drawn: ({ paramsInfo }) => paramsInfo[0],
    send: ({ actionid, id }, count) => Game.commander.msgAction.toGainXunBao(actionid, id, 2, count),
    askWinners({ actionid, id, fun }, list) {
      // There the player's own list has a number of its own.
      if (list === OWN && fun === GameFunNumber.CQWXACTIVE) Game.commander.msgAction.toGainXunBao(actionid, id, 3, 0);
      Game.commander.msgAction.toGainXunBao(actionid, id, 3, list + 1);
    },
  });
}

hunt(HuntContent.merged, {
  scene: 'market',
  activities: [466],
  ...ofMerged({ store: 15, lists: [115, 116], exp: 2999 }),
  key: 980_005_381,
  state: () => ({ num: 0 }),
  read: { 1: [num('num')], 2: [num('num'), prizes((fields) => fields - 2), skip, skip] },
  period: 200, dots: ['store'], paidEffectMs: PAID_EFFECT_MS, room: () => 1, tellsAmounts: true, isOwnFromFirst: true, drawn: (record) => record.num,
});

hunt(HuntContent.overlord, {
  scene: 'warCamp',
  activities: [297],
  ...ofMerged({ store: 12, lists: [108, 109], exp: 999 }),
  state: () => ({ count: 0, poollev: 0 }),
  read: { 1: [num('count'), num('poollev')], 2: [num('count'), prizes(tenOrOne)] },
  period: 100,
  dots: ['store'],
  flag: 'bwbag',
  keepsGear: 'hidden',
  paidEffectMs: PAID_EFFECT_MS,
  room: (count) => (count === 1 ? 1 : 2),
  drawn: ({ count }) => count,
  pool: ({ poollev }) => poollev,
  poolSkin: 'bwxunbao/img_bwxb_jcbt_%1.png',
  prizes: ({ poollev }, row) => {
    const shown = overlordPools.row(poollev)?.showitem;
    return shown ? rewardsOf(shown).map((prize) => ({ ...prize, rate: row.find(({ item }) => item === prize.item)?.rate })) : row;
  },
  raising({ poollev }) {
    const pool = overlordPools.row(poollev);
    if (!pool) return undefined;
    const ranks = overlordRanks((position) => Logics.itemLogic.itemEquip.get(position)?.typeData);
    // At the highest the player still reads how far his gear is.
    const isReady = overlordPools.row(poollev + 1) !== undefined && raisesPool(ranks, poollev);
    const count = `<font color='#ff3d3d'>${ranks.filter((rank = 0) => rank >= poollev).length}</font>`;
    return { refusal: isReady ? undefined : NOT_RAISED, comesFirst: isReady, words: isReady ? undefined : pool.desc && StringUtils.format(pool.desc, count) };
  },
  told({ poollev }) { Logics.commonLogic.poollev = poollev; },
  follows: () => ({ myvalue: Logics.rechargeLogic.dailyRecharge }),
});

hunt(HuntContent.pool, {
  scene: 'waterfall',
  ...ofMerged({ store: 18, lists: [134, 135], exp: 999 }),
  state: () => ({ turnTimes: 0, poollev: 1 }),
  read: { 1: [num('turnTimes'), num('poollev')], 2: [num('turnTimes'), prizes(tenOrOne)] },
  period: 100, dots: ['store', 'key'], drawn: ({ turnTimes }) => turnTimes, pool: ({ poollev }) => poollev,
  poolSkin: 'lszlact/img_lscf_zbjc%1.png',
  // What each level asks for before the next is a condition like any other.
  raising(record) {
    const condition = Number(record.rewards()[record.poollev - 1]?.condition1);
    const row = record.poollev < record.rewards().length && condition ? conditionRows.row(condition) : undefined;
    if (!row) return undefined;
    const [has, need] = [Logics.commonLogic.getVLCompeleteNum(condition), Logics.commonLogic.getVLFinishNum(row)];
    return { refusal: isMet(condition) ? undefined : row.desc, words: `${row.desc} (${progressText(has, need)})` };
  },
});
