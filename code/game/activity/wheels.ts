import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { shortOf } from '#game/shop/costs';
import type { Offer } from './claim';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import { type Content, content } from './contentTypes';
import { num } from './words';

/** Content types of the wheels. */
export const WheelContent = { paid: 123, steps: 122, beastKing: 96 } as const;

const Ask = { state: 1, spin: 2, take: 3, winners: 4 } as const;

/** What all wheels of a row of spins keep. */
export interface WheelState {
  /** How many spins have been made. */
  awardIndex: number;
  /** Where it stops, from 1, and how often the prize is given. */
  oneRotateItemIndex: number;
  bonus: number;
  /** The player sees it turn: its page takes the prize when it stands still. */
  viewOpen: boolean;
  /** It has stopped for a prize that nobody has taken yet. */
  isWon: boolean;
}
export type WheelRecord = CommonActivityMainData & WheelState;

const ask = ({ actionid, id }: CommonActivityMainData, sub: number): void => Game.commander.msgAction.toQueryCommonActInfo(actionid, id, sub);

/** The type of the list of those who were lucky here; 0 none. */
export const luckyHand = ({ condition1 }: CommonActivityMainData): number => Number(condition1) || 0;

/** Takes the prize of the last spin, once, whoever asks for it. */
export function takePrize(record: WheelRecord): void {
  if (!record.isWon) return;
  record.isWon = false;
  ask(record, Ask.take);
}

export const spin = (record: WheelRecord): void => ask(record, Ask.spin);

/** A wheel whose spins are had one after the other; each reward row tells the price of one. */
function wheel<State extends object>(type: number, { state, ...words }: Content<State & WheelState>): void {
  content<State & WheelState>(type, {
    query(record) {
      ask(record, Ask.state);
      ask(record, Ask.winners);
    },
    told(record, [kind]) {
      if (Number(kind) !== Ask.spin) return;
      record.isWon = true;
      if (record.viewOpen) Common.evtMgr.dispatch(ModuleEvent.wheelStops, record.id);
      else takePrize(record);
    },
    row: { calls: () => false },
    // Whether a page is open is told by that page.
    state: (record) => ({ awardIndex: 0, oneRotateItemIndex: 0, bonus: 1, isWon: false, ...state?.(record) }) as State & WheelState,
    ...words,
  });
}

/** The first spin of these is free. */
const beginFree: readonly number[] = [264, 513];

wheel(WheelContent.paid, {
  read: { 1: [num('awardIndex')], 2: [num('oneRotateItemIndex'), num('bonus')] },
  more: ({ awardIndex, fun }) => Number(fun !== GameFunNumber.HEFUACT && awardIndex < 1),
  spin(record) {
    const row = record.rewards()[record.awardIndex];
    const isFree = !record.awardIndex && beginFree.includes(record.id);
    return { isGone: !row, cells: 1, money: row && !isFree ? { amount: Number(row.condition), gift: Number(row.condition1) } : undefined, send: () => spin(record) };
  },
});

/** Its answers tell the number of the next spin, from 1. */
const OPEN_TO_ALL = 475;
const FROM_LEVEL = 500;

interface StepWheel extends WheelState {
  /** Recharged so far. */
  sumMoney: number;
}

const nextStep = (record: CommonActivityMainData & StepWheel): CommonActivityRewardData | undefined => record.rewards()[record.awardIndex - 1];
const priceOf = ({ items }: CommonActivityRewardData) => items.map(({ item, amount }) => ({ item, num: amount }));

wheel<StepWheel>(WheelContent.steps, {
  state: () => ({ awardIndex: 1, sumMoney: 0 }) as StepWheel,
  read: { 1: [num('awardIndex'), num('sumMoney')], 2: [num('oneRotateItemIndex')] },
  panel: 'common.WheelView',
  more(record) {
    const { id, sumMoney, awardIndex } = record;
    if (id === OPEN_TO_ALL) return record.rewards().filter(({ conditiontype }, i) => i >= awardIndex - 1 && Math.floor(sumMoney / 100) >= conditiontype).length;
    const next = nextStep(record);
    return Number(next !== undefined && Game.player.level >= FROM_LEVEL && sumMoney >= next.conditiontype && !shortOf(priceOf(next)));
  },
  spin(record): Offer {
    const next = nextStep(record);
    return {
      isGone: !next, cells: 1, price: next && priceOf(next), ask: record.fun + record.id, send: () => spin(record),
      refusal: next && record.sumMoney < next.conditiontype ? 'Chưa đạt mốc nạp của lượt này' : undefined,
    };
  },
});

/** What can be won where it stops, in the order of the cells. */
export const wheelPrizes = ({ items1 }: CommonActivityMainData) => rewardsOf(items1);

content(WheelContent.beastKing, {
  row: { calls: () => false },
  follows: ({ item }) => ({ myvalue: Logics.itemLogic.itemPack.countOf(Number(item)) }),
  more: ({ myvalue }) => Number(myvalue > 0),
});
