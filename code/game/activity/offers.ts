import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes, virtualItems } from '#game/items/itemTables';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldText } from '#game/shop/costs';
import { decimal, progressText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { GainKind, HIGH_LEVEL, VIEWTYPE } from './activityKinds';
import { indexOf } from './activityTables';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import { content, ONCE, PACKS_PAGE, type RowRules, single } from './contentTypes';
import { gateOf, isMet, lacksOf, NOT_YET } from './gates';
import { pickList } from './recharges';
import { forMoney, inKnb, type Priced, saleRow, sells } from './sales';
import { bitOf, count, counts, entry, list, mask, num, skip } from './words';

/** Content types of single offers: for KNB, for money, for other things, together with others. */
export const OfferContent = { diamonds: 188, choices: 189, knb: 190, packs: 191, exchange: 192, goals: 193, subsidy: 194, group: 195, boxes: 196 } as const;

/** The cards, as gates name them. */
const cards = ['', '1', '3', '4'];

sells(OfferContent.diamonds, {
  asks: ({ items1 = '', condition2 }) => ({
    price: [{ item: ItemResource.SPECIAL_BLACKDIAMOND, num: rewardsOf(items1)[0]?.num ?? 0 }],
    gate: { giftcondition: cards[Number(condition2)] },
  }),
  trades: true, coin: () => ItemResource.SPECIAL_BLACKDIAMOND,
  read: [count('myvalue'), counts()],
  refusal: ({ conditiontype }) => lacksOf(conditiontype),
});

const CHOICES = {
  question:
    "Giá Gốc <font style = 'color:#6bff1b'>%1</font> KNB<br/>Kích hoạt %2 tiết kiệm ngay <font style = 'color:#6bff1b'>%3</font> KNB! <br/>Đạo Hữu đâu cần tốn phí không đáng.",
  confirms: "Bạn có muốn tốn <font style = 'color:#6bff1b'>%1</font> KNB<br/>để mua %2*%3 không?",
  asks: '(Cần Kích Hoạt %1)', left: 'Hạn mua: %1/%2', before: 'Giá gốc: %1', price: 'Giá: %1',
  cheap: ['', 'Ưu Đãi Bạc: %1', 'Ưu Đãi Bạc: %1', 'Ưu Đãi Vàng: %1', 'Ưu Đãi Chí Tôn: %1'],
};

/** The first card goes by two numbers there. */
const choiceGate = ({ giftcondition }: { giftcondition?: string }) => ({ giftcondition: giftcondition === '2' ? '1' : giftcondition });

/** Whether something that the player can choose there betters what he wears. */
const holdsBetter = (row: CommonActivityRewardData): boolean => row.choices().some((item) => item.isUserEquip() && Logics.itemLogic.checkIsBatter(item));

/** A publisher's grounds of single rows, by the end of their names. */
const GROUNDS: Readonly<Record<number, string | undefined>> = { 4: '_2', 5: '_2', 6: '_2', 7: '_1', 8: '_1', 9: '_1' };

/** Gifts of which one thing is chosen: they call when it would be better than what is worn. A card makes them cheaper. */
sells(OfferContent.choices, {
  asks({ condition, condition2, giftcondition }) {
    if (!condition2 || !Number(giftcondition)) return { price: inKnb(condition), gate: {} };
    return { price: inKnb(condition2), fullPrice: inKnb(condition), gate: choiceGate({ giftcondition }) };
  },
  // Who has the card buys them by the handful.
  isBatch: ({ rank, condition2, giftcondition }) => rank > 0 && Boolean(condition2) && Number(giftcondition) > 0,
  question({ condition, condition2, giftcondition }) {
    const name = gateOf(choiceGate({ giftcondition }))?.name ?? '';
    return {
      content: StringUtils.format(CHOICES.question, condition, name, Number(condition) - Number(condition2)),
      btndownstr: StringUtils.format(CHOICES.asks, name),
    };
  },
  confirms([price], row) {
    const [goods] = row.getItems();
    return (
      goods && price && StringUtils.format(CHOICES.confirms, price.num, (itemTypes.row(goods.item) ?? virtualItems.row(goods.item))?.name ?? '', goods.num)
    );
  },
  read: [count('myvalue'), counts()],
  row: {
    limit: ({ limitvalue }) => limitvalue || -1,
    // Both prices are seen before the button is pressed, and whether the lower one is the player's.
    words({ condition, condition2, giftcondition }) {
      const cheap = condition2 && CHOICES.cheap[Number(giftcondition)];
      if (!cheap) return StringUtils.format(CHOICES.price, condition);
      const isCheaper = gateOf(choiceGate({ giftcondition }))?.isMet === true;
      const before = StringUtils.format(CHOICES.before, isCheaper ? `<s color="#b8b2a4">${condition}</s>` : condition);
      return `${before}<br/>${heldText(isCheaper, StringUtils.format(cheap, condition2))}`;
    },
    note: ({ hasNum, limitvalue }) => (limitvalue ? heldText(hasNum < limitvalue, StringUtils.format(CHOICES.left, hasNum, limitvalue)) : ''),
    calls: holdsBetter,
    skins: (row) => ({
      ground: `krtreasureactui/img_zbsg_k1${GROUNDS[row.index % 10] ?? ''}.png`,
      tag: row.maindata.rankId === 1 ? 'common/img_ggjb_tj.png' : holdsBetter(row) ? 'common/img_ggjb_bm.png' : '',
    }),
  },
});

sells(OfferContent.knb, {
  asks(row) {
    const { condition, giftcondition, giftcondition2 } = row;
    const price = inKnb(condition);
    if (!Number(giftcondition)) return { price, gate: {} };
    return { price, gate: { giftcondition: cards.includes(String(giftcondition)) ? giftcondition : '5', giftcondition2 } };
  },
  read: [count('myvalue'), counts(), num('myvalue2')],
  row: { shown: ({ viewvalue }) => isMet(viewvalue) },
});

/** Its gifts open one after the other by the activity's second value. */
single(OfferContent.knb, 651, {
  row: saleRow({
    asks: ({ condition }) => ({ price: inKnb(condition), gate: {} }),
    refusal: ({ giftcondition, maindata }) => (maindata.myvalue2 < Number(giftcondition) ? NOT_YET : undefined),
  }),
});

/** Packs for money; how many were bought opens further gifts, of which the next activity tells. */
const PACKS = 5;

content<{ buyGiftTimes: number }>(OfferContent.packs, {
  state: () => ({ buyGiftTimes: 0 }),
  ask({ actionid, id }) {
    for (const activity of [id, id + 1]) Game.commander.msgAction.toQueryCommonActInfo(actionid, activity);
  },
  read: [skip, counts('hasNum', 1, PACKS)],
  hears: (take, { id }) => void Common.evtMgr.listen(ModuleEvent.actinfostring, null, (text) => {
    const [, activity, ...fields] = text.split('|');
    if (Number(activity) === id + 1 && fields.length) take(fields, [num('buyGiftTimes'), mask('hasNum', PACKS + 1)]);
  }),
  money: (row) => (indexOf(row.id) > PACKS ? undefined : forMoney('condition1')(row)),
  panel: PACKS_PAGE,
  tabs: ['Gói Ưu Đãi', 'Quà Mua Gói'],
  row: {
    tab: ({ index }) => Number(index > PACKS),
    words: (row) => (row.index > PACKS ? `Quà ${row.condition} gói` : row.told()),
    note: (row) => (row.index > PACKS ? row.told() : undefined),
    // Each is called by its price, or by how many must be bought.
    skins: ({ index, condition }) => ({ title: `maydayact/img_hdwy_text_${index > PACKS ? 'gmlb' : 'zzlb'}${condition}.png` }),
    value: ({ index, maindata }) => (index > PACKS ? maindata.buyGiftTimes : 0),
    offer: ({ index, maindata: { actionid, id } }) =>
      index > PACKS ? { send: () => Game.commander.msgAction.toGainCommonActWithId(actionid, id + 1, index - PACKS) } : {},
  },
});

// ---- What players hand in

/** "in,in=out", one for all days or one for each kind of day. */
export function exchangeOf(text = '', day = 0): { price: readonly Reward[]; gives: readonly Reward[] } {
  const [price = '', gives = ''] = pickList(text, day).split('=');
  return { price: rewardsOf(price), gives: rewardsOf(gives) };
}

/** `kindOfDay`: whose list counts today. */
const exchangeBy = (kindOfDay: () => number) => ({
  asks: ({ itemsStr }: Priced) => ({ price: exchangeOf(itemsStr, kindOfDay()).price, gate: {} }),
  exchange: 'Đổi',
  row: {
    limit: ({ num: limit }) => limit || -1,
    // What the player hands in needs no room.
    pick: (text) => pickList(text, kindOfDay()).split('=')[1] ?? '',
    shown({ items, viewType, viewvalue }) {
      if (!items.length) return false;
      if (viewType === VIEWTYPE.TITLEACTIVE) return Logics.commonLogic.tittleMap[Number(viewvalue)] !== undefined;
      return viewType !== VIEWTYPE.TASKID1 || isMet(viewvalue);
    },
  } satisfies RowRules,
});

/** Always an exchange, whatever its rows say; its days are told apart by its own theme. */
const THEMED = 571;

sells(OfferContent.exchange, { activities: [THEMED], read: [count('myvalue'), counts()], ...exchangeBy(() => Logics.commonLogic.fsActivityDayType) });
const themed = exchangeBy(() => Logics.funnyActLogic.cqwxOpenDayType);
single(OfferContent.exchange, THEMED, { row: saleRow(themed, themed.row) });

/** Rows with a goal for draws, one for liveliness or recharging, and a third gift for both. */
interface Goals {
  todayTurnTimes: number;
  todayHuoYue: number;
  todayRecharge: number;
  allTurnTimes: number;
  allRecharge: number;
  todayMask1: number; todayMask2: number; todayMask3: number;
  allMask1: number; allMask2: number; allMask3: number;
}

const goals: Goals = {
  todayTurnTimes: 0,
  todayHuoYue: 0,
  todayRecharge: 0,
  allTurnTimes: 0,
  allRecharge: 0,
  todayMask1: 0,
  todayMask2: 0,
  todayMask3: 0,
  allMask1: 0,
  allMask2: 0,
  allMask3: 0,
};
/** The last rows that ask for liveliness, and those that count today. */
const [LIVELY, TODAY] = [3, 7];

const drawsOf = ({ index, maindata }: { index: number; maindata: Goals }): number => (index <= TODAY ? maindata.todayTurnTimes : maindata.allTurnTimes);

/** Whether the draws of a row are reached, and its other goal. */
export function goalsReached({
  index,
  condition,
  param1,
  maindata,
}: {
  index: number;
  condition: string;
  param1: string;
  maindata: Goals;
}): readonly [draws: boolean, other: boolean] {
  const other = index <= LIVELY ? maindata.todayHuoYue : index <= TODAY ? maindata.todayRecharge : maindata.allRecharge;
  return [index === 1 || drawsOf({ index, maindata }) >= Number(condition), other >= Number(param1)];
}

/** What the two goals of a row are called, and how much each asks for. */
function goalWords({ index, condition, param1 }: { index: number; condition: string; param1: string }): string {
  const draws = index === 1 ? 'Điểm Danh Hôm Nay: %1 lần' : index <= TODAY ? 'Rút Hôm Nay: %1 lần' : 'Tích lũy quay thưởng : %1 lần';
  const other = index <= LIVELY ? 'Sôi Nổi hôm nay: %1' : index <= TODAY ? 'Hôm nay Trợ Lực Tích Lũy: %1K Xu' : 'Trong HĐ Trợ Lực Tích Lũy: %1K Xu';
  return `${StringUtils.format(draws, Number(condition) || 1)}<br/>${StringUtils.format(other, Number(param1) || 0)}`;
}

content<Goals>(OfferContent.goals, {
  state: () => ({ ...goals }),
  read: Object.keys(goals).map((name) => num(name)),
  heads: ['Lượt rút', 'Sôi Nổi, nạp', 'Đủ cả hai'],
  banner: {
    values: ({ todayTurnTimes, todayHuoYue, todayRecharge, allTurnTimes, allRecharge }) => [
      todayTurnTimes,
      todayHuoYue,
      todayRecharge,
      allTurnTimes,
      allRecharge,
    ],
  },
  row: {
    words: goalWords,
    reached: (row) => !goalsReached(row).includes(false),
    shown: ({ viewvalue, maindata }) => !Number(viewvalue) || maindata.rowAt(Number(viewvalue) % 100)?.checkAcheive() === true,
    parts(row) {
      const [draws, other] = goalsReached(row);
      return [[row.itemsStr, draws], [row.items1, other], [row.items2, draws && other]].map(([items, isReached], i) => {
        const taken = row.maindata[`${row.index <= TODAY ? 'today' : 'all'}Mask${(i + 1) as 1 | 2 | 3}`];
        return row.part({
          items: String(items),
          isReached: Boolean(isReached),
          isGone: bitOf(taken, row.index - 1) === 1,
          send: () => row.trade(undefined, GainKind.gain + i),
        });
      });
    },
  },
});

// ---- With the help of others

/** KNB are put in, and come back as more; each time asks for further recharging today. */
interface Subsidies {
  todayRechargeNum: number;
  /** By row: how often it was bought today, and collected. Nothing before the first answer. */
  buyNumArr: readonly number[];
  getNumArr: readonly number[];
}

/** The recharge that is still missing before the next purchase. */
export const subsidyLeft = ({ openvalue2 }: { openvalue2?: string }, recharged: number, bought: number): number =>
  Math.max(0, (Number(openvalue2) || 0) * (bought + 1) - recharged);

const SUBSIDIES = 3;

content<Subsidies>(OfferContent.subsidy, {
  state: () => ({ todayRechargeNum: 0, buyNumArr: [], getNumArr: [] }),
  least: 8, read: { 1: [num('todayRechargeNum'), ...listOf(SUBSIDIES, (i) => [entry('buyNumArr', i), entry('getNumArr', i)]).flat()] },
  told: (record) => record.rewards().forEach((row) => { row.hasNum = record.buyNumArr[row.index - 1] ?? 0; }),
  heads: ['Góp vào', 'Nhận về'],
  row: {
    parts(row) {
      const { todayRechargeNum, buyNumArr, getNumArr } = row.maindata;
      const place = row.index - 1;
      const [bought, collected] = [buyNumArr[place], getNumArr[place]];
      const left = subsidyLeft(row, todayRechargeNum, bought ?? 0);
      const price = inKnb(row.condition);
      return [
        {
          items: price,
          price,
          isGone: bought >= row.num,
          refusal: bought === undefined ? NOT_YET : left ? `Hôm nay cần nạp thêm ${decimal(left)}K Xu` : undefined,
          send: () => row.trade(),
        },
        row.part({
          items: row.getItems(),
          isGone: collected >= row.num,
          isReached: bought > collected,
          label: 'Nhận',
          send: () => row.trade(undefined, GainKind.free),
        }),
      ];
    },
  },
});

/** So many hours bring a further buyer to the group of each row. */
const GROUP_HOURS = [0.25, 0.5, 1.5, 2.5, 4, 8];
const HOUR_MS = 3_600_000;

/** Buyers who have joined since midnight by themselves. */
export const buyersByNow = (index: number, sinceMidnightMs: number): number => Math.floor(sinceMidnightMs / HOUR_MS / (GROUP_HOURS[index - 1] ?? Infinity));

interface Groups {
  rechargeRMB: number;
  chargeCountArr: readonly number[];
}

/** Hears of the next buyer too. */
function buyersOf({ index, maindata }: CommonActivityRewardData & { maindata: CommonActivityMainData & Groups }): number {
  const { hour, min, sec } = TimeUtils.timesToZone();
  const sinceMidnight = ((60 * hour + min) * 60 + sec) * 1000;
  const byNow = buyersByNow(index, sinceMidnight);
  if (GROUP_HOURS[index - 1]) maindata.isPast(Common.timMgr.serverTime - sinceMidnight + (byNow + 1) * GROUP_HOURS[index - 1] * HOUR_MS);
  return (maindata.chargeCountArr[index - 1] ?? 0) + byNow;
}

sells<Groups>(OfferContent.group, {
  asks: ({ giftcondition }) => ({ price: inKnb(giftcondition), gate: {} }),
  state: () => ({ rechargeRMB: 0, chargeCountArr: [] }),
  read: [num('rechargeRMB'), list('chargeCountArr'), counts()],
  refusal(row) {
    if (row.maindata.rechargeRMB < Number(row.condition)) return `Cần nạp đủ ${row.condition}K Xu`;
    return buyersOf(row) < Number(row.condition2) ? 'Chưa đủ người mua chung' : undefined;
  },
  row: {
    limit: ONCE,
    words: (row) => {
      const [recharge, buyers] = [Number(row.condition), Number(row.condition2)];
      return `${progressText(buyersOf(row), buyers)} người${recharge ? ` · nạp ${progressText(row.maindata.rechargeRMB, recharge)}K Xu` : ''}`;
    },
  },
});

/** Boxes, and the keys that open them. */
interface Boxes {
  /** Of each box: where it opened, 0 while it is closed. */
  awardPosArr: readonly number[];
}

/** High levels find the second list in a box; an open one shows the list that it opened with. */
const SECOND_LIST = 16;

const taking = { trades: true, exchange: 'Lấy' };

/** The keys. */
sells<Boxes>(OfferContent.boxes, {
  asks: ({ condition }) => ({ price: inKnb(condition), gate: {} }),
  ...taking,
  state: () => ({ awardPosArr: [] }),
  read: [list('awardPosArr'), counts()],
  row: {
    done: ({ hasNum, num: limit }) => hasNum >= limit,
    // The first of ten is free.
    calls: ({ index }) => index % 10 === 1,
    gives({ itemsStr, index, maindata }) {
      const lists = itemsStr.split('-');
      const position = maindata.awardPosArr[index - 1];
      return rewardsOf(lists[Number(lists.length === 2 && (position ? position >= SECOND_LIST : Game.player.level >= HIGH_LEVEL))]);
    },
    words: (row) => StringUtils.format(row.desc, row.num - row.hasNum, row.num),
  },
});

/** The boxes, for keys. */
single<Boxes>(OfferContent.boxes, 173, {
  row: saleRow<Boxes>(
    { asks: ({ items1 = '' }) => ({ price: rewardsOf(items1), gate: {} }), ...taking },
    { done: ({ index, maindata }) => maindata.awardPosArr[index - 1] > 0, calls: () => true },
  ),
});
