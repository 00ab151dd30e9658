import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { ItemUtils } from '#game/items/ItemUtils';
import { itemTypes } from '#game/items/itemTables';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldColor, shortOf } from '#game/shop/costs';
import { escapeMarkup } from '#game/utils/escapeMarkup';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import { CarnivalActivity, carnivalItem, shownLook } from './carnival';
import type { Offer } from './claim';
import type { SceneName } from '#game/ui/scenery';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import { type Content, content, single, type Stop, type Wheel } from './contentTypes';
import { money, num, texts } from './words';

/** Content types of the wheels. */
export const WheelContent = {
  paid: 123,
  steps: 122,
  beastKing: numbers.wheels.content + 9,
  keys: numbers.wheels.content + 3,
  gifts: numbers.wheels.content + 7,
} as const;

const Ask = { state: 1, spin: 2, take: 3, winners: 4, record: 5 } as const;

/** What all wheels of a row of spins keep. */
export interface WheelState {
  /** How many spins have been made. */
  awardIndex: number;
  /** Where it stops, from 1, and how often the prize is given. */
  oneRotateItemIndex: number;
  bonus: number;
  /** What the last answer says was won, where it does. */
  wonItems: readonly string[];
  /** The player sees it turn: its page takes the prize when it stands still. */
  viewOpen: boolean;
  /** It has stopped for prizes that nobody has taken yet: one is taken after the other. */
  won: readonly Stop[];
  /** So many prizes the server has not yet said to be the player's: a lost line takes the request for them along. */
  unsettled: number;
  /** What `awardIndex` will be when the player has taken the prizes of all spins that were told. */
  nextIndex: number;
}
export type WheelRecord = CommonActivityMainData & WheelState;

const ask = ({ actionid, id }: CommonActivityMainData, sub: number): void => Game.commander.msgAction.toQueryCommonActInfo(actionid, id, sub);

/** The type of the list of those who were lucky here; 0 none. */
export const luckyHand = ({ condition1 }: CommonActivityMainData): number => Number(condition1) || 0;

export const askWinners = (record: CommonActivityMainData): void => ask(record, Ask.winners);
export const askRecord = (record: CommonActivityMainData): void => ask(record, Ask.record);

/** Takes the prize of the first spin that waits, once, whoever asks for it. */
export function takePrize(record: WheelRecord): void {
  if (!record.won.length) return;
  record.won = record.won.slice(1);
  ask(record, Ask.take);
  // Which spin comes next, and what it costs, only the state tells.
  if (!record.won.length) ask(record, Ask.state);
}

export const spin = (record: WheelRecord): void => ask(record, Ask.spin);

/** Of a wheel whose spins bring something of their own. */
interface Wins<State extends object> {
  /** Wherever it stops; `index` is what `awardIndex` was before this spin. */
  wins?(record: CommonActivityMainData & State & WheelState, index: number): readonly string[];
  /** As many times over as its place says. */
  prizes?(record: CommonActivityMainData & State & WheelState, index: number): readonly Reward[];
}

/** A wheel whose spins are had one after the other; each reward row tells the price of one. */
function wheel<State extends object>(type: number, { state, wins, prizes, ...words }: Content<State & WheelState> & Wins<State>): void {
  content<State & WheelState>(type, {
    ask(record) {
      for (; record.unsettled > 0; record.unsettled--) ask(record, Ask.take);
      ask(record, Ask.state);
      askWinners(record);
    },
    told(record, [kind, place]) {
      if (Number(kind) === Ask.state) record.unsettled = record.won.length;
      // One that stops nowhere has won nothing.
      if (Number(kind) !== Ask.spin || !(Number(place) >= (record.content.wheel!.shows(record).first ?? 1))) return;
      record.unsettled += 1;
      // Spins whose prize the player has not taken yet are behind him too, and those whose prize is on its way.
      const index = Math.max(record.nextIndex, record.awardIndex + record.won.length);
      record.nextIndex = index + 1;
      const stop: Stop = {
        place: record.oneRotateItemIndex,
        bonus: record.bonus,
        items: wins?.(record, index) ?? record.wonItems,
        prizes: prizes?.(record, index),
      };
      record.won = [...record.won, stop];
      if (record.viewOpen) Common.evtMgr.dispatch(ModuleEvent.wheelStops, record.id);
      else takePrize(record);
    },
    row: { calls: () => false },
    panel: 'common.WheelView',
    // Whether a page is open is told by that page.
    state: (record) =>
      ({ awardIndex: 0, oneRotateItemIndex: 0, bonus: 1, wonItems: [], won: [], nextIndex: 0, unsettled: record.unsettled ?? 0, ...state?.(record) }) as State &
        WheelState,
    ...words,
  });
}

const SPUN = "<font color='#6bff1b'>%1</font> quay được %2 x%3";
const spunWhat: Wheel['lucky'] = ({ name, data1, data2 }) => StringUtils.format(SPUN, escapeMarkup(name), ItemUtils.getItemColorName(data1), data2);

const prizeOf = ({ items }: CommonActivityRewardData): Reward[] => items.map(({ item, amount }) => ({ item, num: amount }));

// ---- Wheels for money: their places tell how many times over the prize of the spin comes.

/** What single wheels say and how their places stand. */
interface Face {
  scene: SceneName;
  /** The publisher's picture of the wheel: "tianmingyouwo/%1.png". */
  wheel?: string;
  /** Where the pointer stops at each place; how many times over the prize comes there only some tables tell. */
  angles: readonly number[];
  gone: string;
  lucky: string;
  /** The type of the list that tells it. */
  list?: number;
  /** On the button, where the row does not say it. */
  buy?: string;
  note?: string;
  time?: string;
  isSlow?: boolean;
  /** The first spin is free. */
  beginsFree?: boolean;
}

const SPUN_ALL = 'Đã quay hết Tất Cả!';
/** How long one is still there. */
const LEFT = 'Còn: %1';
const LUCKY = "Người chơi <font color='#6bff1b'>%1</font> may mắn nhận X%2 Thưởng Lớn! Thiên mệnh thuộc về ta!";
const BLESSED = "Người chơi <font color='#6bff1b'>%1</font>, Hồng Phúc Tề Thiên, nhận X%2 quà tài nguyên";

const faces = {
  reward: {
    scene: 'summit',
    angles: [51, 103, 155, 207, 258, 309, 360],
    gone: 'Quà đã quay đủ',
    lucky: LUCKY,
    buy: '%1K Xu mua',
    time: ActivitiesStringTable.timeLeft,
    isSlow: true,
    note: "Trên đây là hiển thị quà đơn, tối đa có thể nhận <font color = '#6bff1b'>7 lần</font> nhé",
  },
  mayDay: { scene: 'terraces', angles: [100, 205, 305, 55, 255, 155, 0], gone: SPUN_ALL, lucky: BLESSED, list: 136 },
  destiny: { scene: 'starHall', wheel: 'img_hfkh_sz3', angles: [0, 160, 250, 72, 200, 290, 115], gone: SPUN_ALL, lucky: LUCKY, list: 114 },
  merged: { scene: 'market', wheel: 'img_hfkh_sz4', angles: [290, 250, 115, 200, 72, 160, 0], gone: SPUN_ALL, lucky: BLESSED, list: 117 },
  begins: { scene: 'cloudSea', wheel: 'img_wyzzl_sz1', angles: [0, 160, 250, 72, 290, 200, 115], gone: SPUN_ALL, lucky: LUCKY, list: 114, beginsFree: true },
} satisfies Record<string, Face>;

/** Those of single activities; others have that of destiny, or of their function. */
const faceOfActivity: Readonly<Record<number, Face | undefined>> = {
  264: faces.begins,
  465: faces.merged,
  513: faces.begins,
  // Its wheel has words on it.
  673: { ...faces.destiny, wheel: 'img_hfkh_text_bs' },
};
/** Where a wheel has no list of its own, so many are named. */
const LAST_NAMES = 3;

function faceOf({ fun, id }: CommonActivityMainData): Face {
  if (fun === GameFunNumber.ZPBBB) return faces.reward;
  if (fun === GameFunNumber.MAYDAYACTTURN) return faces.mayDay;
  return faceOfActivity[id] ?? faces.destiny;
}

/** What a spin costs in real money, and what is paid for. */
function spinPrice(
  fun: number,
  { condition, condition1, condition2 }: { condition?: string; condition1?: string; condition2?: string },
): { amount: number; gift: number } {
  return { amount: Number(condition), gift: Number(fun === GameFunNumber.ZPBBB ? condition2 : condition1) };
}

export const isFreeSpin = (activity: number, spins: number): boolean => !spins && faceOfActivity[activity]?.beginsFree === true;

const paidPrizes = (record: CommonActivityMainData, index: number): readonly Reward[] => {
  const rows = record.rewards();
  const row = rows[Math.min(index, rows.length - 1)];
  return row ? prizeOf(row) : [];
};

wheel(WheelContent.paid, {
  activities: [445, ...Object.keys(faceOfActivity).map(Number)],
  prizes: paidPrizes,
  read: { 1: [num('awardIndex')], 2: [num('oneRotateItemIndex'), num('bonus')] },
  more: ({ awardIndex, fun }) => Number(fun !== GameFunNumber.HEFUACT && awardIndex < 1),
  banner: { time: (record) => [record.endTime, faceOf(record).time ?? LEFT] },
  wheel: {
    shows(record) {
      const { scene, wheel: picture, angles, lucky, list, note, isSlow } = faceOf(record);
      const times = record.items1.split(',').map(Number);
      return {
        scene,
        skin: picture && `tianmingyouwo/${picture}.png`,
        names: list ? undefined : LAST_NAMES,
        places: angles.map((_, i) => times[i] || 0),
        angles,
        isSlow,
        note: note ? [record.infomodel, note].filter(Boolean).join('<br/>') : record.desc,
        list,
        prizes: paidPrizes(record, record.awardIndex),
        lucky: ({ name, data1 }) => StringUtils.format(lucky, escapeMarkup(name), data1),
      };
    },
    spin(record) {
      const { id, fun, awardIndex } = record;
      const { gone, buy } = faceOf(record);
      const row = record.rewards()[awardIndex];
      if (!row) return { refusal: gone, label: 'Đã hết lượt', send() {} };
      if (isFreeSpin(id, awardIndex)) return { cells: 1, label: 'Quay miễn phí', send: () => spin(record) };
      return { cells: 1, label: buy ? StringUtils.format(buy, row.condition) : row.desc, money: spinPrice(fun, row), send() {} };
    },
  },
});

// ---- The bowl, and wheels like it: each spin costs more of the game's own money.

const FROM_LEVEL = 500;
const TREASURE_BOWL = 475;

interface StepWheel extends WheelState {
  /** Recharged so far. */
  sumMoney: number;
}

/** Answers tell the number of the next spin, from 1. */
const nextStep = (record: CommonActivityMainData & StepWheel): CommonActivityRewardData | undefined => record.rewards()[record.awardIndex - 1];
const BOWL = [72, 217, 144, 285, 360];

/** `recharged`: how much counts for its steps. */
const stepWheel = (recharged: (record: StepWheel) => number): NonNullable<Content<StepWheel>['wheel']> => ({
  shows(record) {
    const places = wheelPrizes(record);
    const next = nextStep(record);
    // Where each spin has a prize of its own, those that were made are behind the player.
    const isBowl = !record.items1;
    const color = next && heldColor(recharged(record), next.conditiontype);
    return {
      scene: 'harbour',
      places,
      ...(isBowl && { angles: BOWL, isSlow: true, turns: 2 }),
      taken: isBowl ? record.awardIndex - 1 : 0,
      note: next?.conditiontype ? `<font color='${color}'>${next.desc}</font>` : record.desc,
      lucky: spunWhat,
    };
  },
  spin(record): Offer {
    const next = nextStep(record);
    return {
      // Most of what lies in the bowl is money, and needs no room.
      isGone: !next,
      cells: record.items1 ? 1 : 0,
      price: next && prizeOf(next),
      ask: record.fun + record.id,
      label: next ? 'Quay' : 'Đã hết lượt',
      now: () => record.content.wheel!.spin(record),
      send: () => spin(record),
      refusal: next && recharged(record) < next.conditiontype ? 'Chưa đạt mốc nạp của lượt này' : undefined,
    };
  },
});

wheel<StepWheel>(WheelContent.steps, {
  activities: [TREASURE_BOWL],
  state: () => ({ awardIndex: 1, sumMoney: 0 }) as StepWheel,
  read: { 1: [num('awardIndex'), num('sumMoney')], 2: [num('oneRotateItemIndex')] },
  wins(record, index) {
    return record.items1 ? [] : rewardsOf(record.rewards()[index - 1]?.items1 ?? '').map(({ item, num: amount }) => `${item}-${amount}`);
  },
  more(record) {
    const next = nextStep(record);
    return Number(next !== undefined && Game.player.level >= FROM_LEVEL && record.sumMoney >= next.conditiontype && !shortOf(prizeOf(next)));
  },
  wheel: stepWheel(({ sumMoney }) => sumMoney),
});

/** It is told recharges in hundredths, and its dot is lit for players of all levels. */
const inBowl = ({ sumMoney }: StepWheel): number => Math.floor(sumMoney / 100);
single<StepWheel>(WheelContent.steps, TREASURE_BOWL, {
  more: (record) => record.rewards().filter(({ conditiontype }, i) => i >= record.awardIndex - 1 && inBowl(record) >= conditiontype).length,
  wheel: stepWheel(inBowl),
});

/** What can be won where it stops, in the order of the places: on the whole wheel, or one with each spin. */
const wheelPrizes = (record: CommonActivityMainData): readonly Reward[] =>
  record.items1 ? rewardsOf(record.items1) : record.rewards().flatMap(({ items1 }) => rewardsOf(items1));

// ---- Wheels for a key: they open at a recharge, and their first prize grows with each step.

interface KeyWheel extends WheelState {
  wheelStep: number;
  currRotateTime: number;
  totalRechargeNum: number;
}

const LAST_STEP = 5;
const KeyText = {
  closed: 'Cần trợ lực %1K Xu để mở vòng quay',
  gone: 'Đã quay hết mọi lượt',
  step: 'Bậc %1: %2/%3 lượt',
  need: "Trợ lực <font color='%2'>%1K Xu</font> để mở vòng quay.",
};
const DRAW = 2;
/** The list of what somebody has won at such a wheel. */
export const KEY_RECORD = 140;

/** The steps of such a wheel: after how many spins each is full, and how much its first prize is then. */
export const keySteps = ({ condition1 = '', items2 = '' }: { condition1?: string; items2?: string }) => ({
  full: condition1.split(',').map(Number),
  amounts: items2.split(',').map(Number),
});

/** `opensAt`: the step from which it asks for the recharge. */
const keyWheelOf = (record: CommonActivityMainData & KeyWheel, opensAt: number) => {
  const [row] = record.rewards();
  const { full, amounts } = keySteps(row ?? {});
  const need = record.wheelStep < opensAt ? 0 : Number(row?.condition) || 0;
  const last = full.at(-1) ?? 0;
  const closed = record.totalRechargeNum < need ? StringUtils.format(KeyText.closed, need) : undefined;
  return { row, need, amounts, target: full[record.wheelStep - 1] ?? last, refusal: record.currRotateTime >= last ? KeyText.gone : closed };
};

export function figureOf(record: CommonActivityMainData): Wheel['figure'] {
  const { look, item } = shownLook(record, Logics.commonLogic.hxkh_turn);
  const { name = '', combateff = 0 } = itemTypes.row(item) ?? {};
  return look && { look, words: combateff ? `${name}<br/>Lực chiến ${combateff}` : name };
}

const keyWheel = (opensAt: number): Pick<Content<KeyWheel>, 'more' | 'wheel'> => ({
  more: (record) => Number(!keyWheelOf(record, opensAt).refusal && Logics.itemLogic.itemPack.countOf(Number(record.item)) > 0),
  wheel: {
    shows(record) {
      const { row, need, amounts, target } = keyWheelOf(record, opensAt);
      const { wheelStep, currRotateTime, totalRechargeNum } = record;
      return {
        first: 0,
        lucky: spunWhat,
        record: KEY_RECORD,
        places: row
          ? prizeOf(row).map(({ item, num: amount }, i) => ({
              item: carnivalItem(item, Logics.commonLogic.hxkh_turn),
              num: (!i && amounts[wheelStep - 1]) || amount,
            }))
          : [],
        figure: figureOf(record),
        note: [need && StringUtils.format(KeyText.need, need, heldColor(totalRechargeNum, need)), record.desc].filter(Boolean).join(' '),
        progress: { value: currRotateTime, target, words: StringUtils.format(KeyText.step, wheelStep, currRotateTime, target) },
      };
    },
    spin: (record) => ({ refusal: keyWheelOf(record, opensAt).refusal, send() {} }),
  },
});

wheel<KeyWheel>(WheelContent.keys, {
  state: () => ({ wheelStep: 1, currRotateTime: 0, totalRechargeNum: 0 }) as KeyWheel,
  read: { 1: [num('wheelStep'), num('currRotateTime'), money('totalRechargeNum')], 2: [num('oneRotateItemIndex'), texts('wonItems')] },
  ...keyWheel(0),
  hunt: (record) => ({
    key: Number(record.item), knb: 200, exp: 999, ask: record.fun + record.id, prizes: () => [], endTime: record.endTime,
    send: (count) => Game.commander.msgAction.toGainXunBao(record.actionid, record.id, DRAW, count),
  }),
});

/** The carnival's own asks for the recharge at its last step alone. */
single<KeyWheel>(WheelContent.keys, CarnivalActivity.wheel, keyWheel(LAST_STEP));

content(WheelContent.beastKing, {
  panel: 'beastking.BeastKingTurnView',
  row: { reached: () => false },
  follows: ({ item }) => ({ myvalue: Logics.itemLogic.itemPack.countOf(Number(item)) }),
  more: ({ myvalue }) => Number(myvalue > 0),
});

/** Gifts for so many spins: their words have a place for how many there were. */
content(WheelContent.gifts, {
  functions: [GameFunNumber.ZPBBB],
  row: {
    value: ({ maindata }) => maindata.myvalue,
    words({ desc, condition, maindata: { myvalue } }) {
      const target = Number(condition);
      return StringUtils.format(desc, `<font color='${heldColor(myvalue, target)}'>${Math.min(myvalue, target)}</font>`);
    },
    offer: (row) => ({ send: () => row.askById() }),
  },
});
