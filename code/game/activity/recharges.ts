import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { maybeText, num as number, type RowOf, table } from '#game/data/table';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { virtualItems } from '#game/items/itemTables';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { homeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { privilegeCards } from '#game/player/privilegeCards';
import { VipCardType } from '#game/player/VipCardType';
import { heldAmount } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS } from '#game/utils/TimeUtils';
import { GainKind, HIGH_LEVEL, LIMTTTYPE, OTHERSYSTEMTYPE } from './activityKinds';
import { cellsFor, type CommonActivityRewardData } from './CommonActivityRewardData';
import { content, ONCE, PACKS_PAGE, single, type Step } from './contentTypes';
import { waitingFirst } from './Occasion';
import { forKnb, forMoney, saleRow } from './sales';
import { systemValues } from './systemValues';
import { untilEnd } from './timeLeft';
import { agedMask, bitOf, count, counts, joined, mask, maskOf, money, num, pairs, skip, unlessLast, type Word, window } from './words';

const { content: first } = numbers.recharging;

/** Content types of what recharging brings. */
export const RechargeContent = {
  assist: first + 5,
  total: first + 6,
  rebate: first + 7,
  lifetime: first + 8,
  aged: 131,
  inARow: 132,
  tiers: 133,
  gifts: 134,
  cart: 135,
  dated: 136,
  suits: 137,
  themed: 138,
  monthly: 139,
  jade: 140,
  oneDay: 141,
  paired: 142,
  fiveDays: 143,
  puzzle: 144,
  counted: 145,
  fromDay: 146,
} as const;

const inUnits = (hundredths: number): number => hundredths / 100;

/** The recharge of single days opens further gifts beside those for all of it. */
interface ByDays {
  dayRecharge1: number;
  dayRecharge2: number;
  dayRecharge3: number;
  dayRecharge4?: number;
}

const ofDay = (record: ByDays, day: number): number => inUnits((record as unknown as Record<string, number>)[`dayRecharge${day}`] ?? 0);

content<ByDays>(RechargeContent.aged, {
  state: () => ({ dayRecharge1: 0, dayRecharge2: 0, dayRecharge3: 0 }),
  read: [skip, count('myvalue'), agedMask(4, 5), mask('hasNum', 1, 3), num('dayRecharge1'), num('dayRecharge2'), num('dayRecharge3'), num('openServerTime')],
  row: {
    shown: ({ index, maindata }) => index <= 3 || Math.ceil((index - 3) / 3) === maindata.getDayPage(),
    value: ({ index, maindata }) => (index <= 3 ? inUnits(maindata.myvalue) : ofDay(maindata, 1 + ((index - 4) % 3))),
  },
});

/** The second half of the rows goes with the first, one by one. */
const half = (record: { rewards(): readonly unknown[] }): number => Math.floor(record.rewards().length / 2);

content<ByDays>(RechargeContent.paired, {
  state: () => ({ dayRecharge1: 0, dayRecharge2: 0, dayRecharge3: 0, dayRecharge4: 0 }),
  read: [
    skip,
    count('myvalue'),
    maskOf((record) => record.rewards().slice(half(record), 2 * half(record))),
    maskOf((record) => record.rewards().slice(0, half(record))),
    num('dayRecharge1'), num('dayRecharge2'), num('dayRecharge3'), num('dayRecharge4'),
  ],
  row: { value: ({ index, maindata }) => (index <= half(maindata) ? inUnits(maindata.myvalue) : ofDay(maindata, index - half(maindata))) },
});

/** Three amounts a day, each with gifts for four days on which it was recharged. */
interface InARow {
  lcTypeNum: readonly number[];
  lcMaxDay: number;
  lcStartTime: number;
  lcEndTime: number;
  /** By amount, from 1: the days whose gift was taken, and how many days count. */
  taken1: number; taken2: number; taken3: number;
  days1: number; days2: number; days3: number;
  lc_checkHasAward(tier: number, day: number): boolean;
  lc_checkCanAward(tier: number, day: number): boolean;
  lc_checkCanAwardByType(tier: number): boolean;
  lc_toAward(tier: number, day: number): void;
}

const AMOUNTS = [8, 38, 98];
const GIFT_DAYS = 4;
const AMOUNT = 'Nạp %1k Xu';
const IN_A_ROW = {
  day: "<font color='#fff9c9'>Nạp Liên Tục</font><font color='%2'> %1</font><font color='#fff9c9'> ngày</font>", reached: '#30ff35', ahead: '#ff3d3d',
  today: 'Nạp hôm nay: %1K Xu', notYet: 'Chưa đủ điều kiện!',
};

content<InARow>(RechargeContent.inARow, {
  state: (record) => ({
    lcTypeNum: AMOUNTS, lcMaxDay: GIFT_DAYS, lcStartTime: 0, lcEndTime: 0, taken1: 0, taken2: 0, taken3: 0, days1: 0, days2: 0, days3: 0,
    lc_checkHasAward: (tier, day) => bitOf(record[`taken${tier}` as 'taken1'] ?? 0, day - 1) === 1,
    lc_checkCanAward: (tier, day) => (record[`days${tier}` as 'days1'] ?? 0) >= day && !record.lc_checkHasAward(tier, day),
    lc_checkCanAwardByType: (tier) => record.rewards().some(({ index }) => record.lc_checkCanAward(tier, index)),
    lc_toAward: (tier, day) => record.rowAt(day)?.claim(1, tier - 1),
  }),
  ask: () => Game.commander.msgAction.toQueryRechargeGiftLc(),
  hears: (take) => void Common.evtMgr.listen(ModuleEvent.rechargeGiftLc_onStr, null, (text: string) => take(text.split('|'))),
  read: { 1: [joined('taken1', 'days1'), joined('taken2', 'days2'), joined('taken3', 'days3'), window()] },
  told: (record) => void assign(record, { lcStartTime: record.openTime, lcEndTime: record.endTime }),
  banner: { values: () => Logics.rechargeLogic.dailyRechargeRMB, words: IN_A_ROW.today, time: untilEnd() },
  tabs: AMOUNTS.map((amount) => StringUtils.format(AMOUNT, amount)),
  order: waitingFirst,
  lines: (record) => AMOUNTS.flatMap((_, tab) => record.rewards().map((row) => {
    const part = row.parts()[tab];
    return { words: StringUtils.format(IN_A_ROW.day, row.index, part.isGone || !part.refusal ? IN_A_ROW.reached : IN_A_ROW.ahead), parts: [part], tab };
  })),
  row: {
    parts: (row) => [row.itemsStr, row.items1, row.items2].map((text, i) => {
      const items = rewardsOf(text);
      const [tier, day] = [i + 1, row.index];
      const isReached = row.maindata.lc_checkCanAward(tier, day);
      return row.part({
        items, cells: items.length, isGone: row.maindata.lc_checkHasAward(tier, day), isReached, ...(!isReached && { refusal: IN_A_ROW.notYet }),
        send: () => Game.commander.msgAction.toAwardRechargeGiftLc(tier, day),
      });
    }),
  },
});

/** Amounts of a day; what the overlord's bring changes with the age of the server and with rebirths. */
interface Tiers {
  day: number;
  zhuanshengLev: number;
  dayIndex: number;
  getFirstJson(): Prizes | undefined;
}
type Prizes = RowOf<(typeof tierTables)[number]>;

const FIRST_TIERS = 331;
const LAST_TIERS = 344;
const areOverlords = (activity: number): boolean => activity >= FIRST_TIERS && activity <= LAST_TIERS;
/** The last days of the brackets; later days are the sixth. */
const BRACKETS = [30, 60, 120, 180, 270];
/** Tables that begin with a rebirth; until then the third is read. */
const REBORN: Readonly<Record<number, number | undefined>> = { 7: 18, 10: 30, 14: 24 };
const tierTables = listOf(LAST_TIERS - FIRST_TIERS + 1, (i) => table(`dailyrecharge${i + 1}`, {
  id: number, items1: maybeText, items2: maybeText, items3: maybeText, items4: maybeText, items5: maybeText, items6: maybeText,
}));
const TIERS = {
  notYet: 'Chưa đạt yêu cầu HĐ!',
  missing: "<font color='#fff9c9'>(Cần nạp thêm </font><font color='#6bff1b'>%1K Xu</font><font color='#fff9c9'>)</font>",
  full: 'Kho Báu Bá Vương không đủ chỗ',
};

const bracketOf = (day: number): number => 1 + BRACKETS.filter((last) => day > last).length;

/** The row that tells what the amounts bring on a day of the server, a column for each. */
export function tierPrizes(activity: number, day: number, rebirth: number): Prizes | undefined {
  const place = activity - FIRST_TIERS + 1;
  return tierTables[(rebirth < (REBORN[place] ?? 0) ? 3 : place) - 1]?.row(bracketOf(day));
}
export const tierPrize = (prizes: Prizes | undefined, index: number): string | undefined => prizes?.[`items${index}` as 'items1'];

/** Whether what goes into the store of the overlord's gear finds room there. */
const fitsStore = (prizes: readonly Reward[]): boolean =>
  Logics.itemLogic.holds(prizes.filter(({ item }) => homeOf(item) === ItemPosition.ITEMPOSITION_BAWANGPACK));

/** Whether it is the next amount of the overlord's. */
const isNextTier = ({ id, maindata }: CommonActivityRewardData): boolean =>
  areOverlords(maindata.id) && maindata.rewards().find((row) => row.checkCanView() && !row.checkAcheive())?.id === id;

content<Tiers>(RechargeContent.tiers, {
  activities: tierTables.map((_, i) => FIRST_TIERS + i),
  state: (record) => ({
    day: 0, zhuanshengLev: 0, dayIndex: 1,
    getFirstJson() {
      record.dayIndex = bracketOf(record.day);
      return tierPrizes(record.id, record.day, record.zhuanshengLev);
    },
  }),
  read: ({ id }) => [skip, areOverlords(id) ? money('myvalue') : num('myvalue'), mask(), num('day'), num('zhuanshengLev')],
  order: waitingFirst,
  banner: { values: ({ id, myvalue }) => (areOverlords(id) ? myvalue : undefined) },
  row: {
    limit: ONCE,
    // Only the overlord's come into view one by one.
    shown: ({ maindata }) => !areOverlords(maindata.id) || undefined,
    value: ({ maindata }) => maindata.myvalue,
    unit: ({ maindata }) => (areOverlords(maindata.id) ? 1 : 100),
    skins: (row) => (isNextTier(row) ? {} : { title: `czhldailyrecharge/img_czhl_jrczbt_${row.index}.png` }),
    // The next amount tells what is missing.
    words(row) {
      const left = row.coupon ? Number(row.coupon) - row.maindata.myvalue : row.getLeft();
      return isNextTier(row) ? `${row.desc}<br/>${StringUtils.format(TIERS.missing, Math.round(100 * left) / 100)}` : row.desc;
    },
    gives(row) {
      const own = areOverlords(row.maindata.id) ? tierPrize(row.maindata.getFirstJson(), row.index) : undefined;
      return rewardsOf(own ?? row.itemsStr);
    },
    offer: (row) => ({
      // Whoever lacks room in both learns of the store first.
      cells: fitsStore(row.getItems()) ? cellsFor(row.getItems()) : 0, ...(!row.checkAcheive() && { refusal: TIERS.notYet }),
      send: () => (fitsStore(row.getItems()) ? row.ask(GainKind.gain, 0) : Logics.messageLogic.showSystemTips(TIERS.full)),
    }),
  },
});

// ---- Packs for money, and what all that was recharged brings

const ASSIST = 'Trợ Lực %1K Xu';
const PACK_CELLS = 3;

/** `openvalue2` is the price, `condition1` the product. */
content(RechargeContent.assist, {
  read: [counts()],
  money: ({ openvalue2, condition1 }) => (Number(openvalue2) && Number(condition1) ? { amount: Number(openvalue2), gift: Number(condition1) } : undefined),
  panel: PACKS_PAGE,
  packs: { turnsByOne: true },
  row: { limit: ONCE, shown: () => true, words: (row) => row.name, offer: (row) => ({ cells: PACK_CELLS, label: StringUtils.format(ASSIST, row.openvalue2) }) },
});

const TOTAL = {
  recharged: 'Hiện tại đã nạp: %1K Xu', recharge: 'Nạp Tiền', claim: 'Nhận quà',
  unlocks: "Chỉ cần nạp <font color='#ffea00'>%1K Xu</font> được nhận quà này cùng toàn bộ các quà trước đó",
};
const toRecharge: Step = { label: TOTAL.recharge, isQuiet: true, recharges: true, send: () => Logics.daBaoBiLogic.goRecharge() };

/** Gifts for all that was ever recharged; the icon goes with the last one. */
content(RechargeContent.total, {
  panel: PACKS_PAGE,
  shown: (record) => !record.checkAll(),
  banner: { values: ({ myvalue }) => inUnits(myvalue), words: TOTAL.recharged },
  steps: () => [toRecharge],
  lines: (record) => record.rewards().map((row) => ({ ...row.line(), note: row.checkAcheive() ? '' : StringUtils.format(TOTAL.unlocks, row.condition) })),
  row: {
    value: ({ maindata }) => inUnits(maindata.myvalue),
    words: (row) => StringUtils.format(AMOUNT, row.condition),
    offer: (row) => (row.checkAcheive() ? { label: TOTAL.claim } : {}),
  },
});

/** So much of the KNB spent comes back when the event has ended. */
const REBATE = 0.1;
export const rebateOf = (spent: number): number => Math.floor(REBATE * spent);

content(RechargeContent.rebate, {
  panel: PACKS_PAGE,
  banner: { values: ({ myvalue }) => myvalue, words: 'Tích lũy tiêu phí: %1', time: untilEnd('Thời gian sự kiện còn lại: %1') },
  steps: () => [toRecharge],
  packs: {
    tells: () => ({
      name: 'Cách Hoàn Trả',
      lines: ['KNB tiêu ở đâu cũng được tính', `Cứ ${1 / REBATE} KNB đã tiêu, 1 KNB quay về`, 'Nhận một lần khi sự kiện kết thúc'],
    }),
  },
  lines: ({ myvalue }) => [
    {
      words: `Hoàn Trả ${digits(rebateOf(myvalue))} KNB`,
      note: 'Gửi qua thư khi sự kiện kết thúc',
      parts: [{ items: [{ item: ItemResource.SPECIAL_EMONEY, num: rebateOf(myvalue) }], isGone: false }],
    },
  ],
});

/** One thing for money, whatever lies in the pack. */
content(RechargeContent.lifetime, {
  read: [counts()],
  money: forMoney('condition1'),
  panel: PACKS_PAGE,
  packs: { tells: () => ({ name: 'Đặc Quyền Theo Cả Đời', lines: [privilegeCards.row(VipCardType.VIP_KING_CARD)?.des ?? ''] }) },
  row: { words: (row) => row.desc, offer: () => ({ cells: 0 }) },
});

const TREASURE_WORLD = 153;
const GIFTS_WITH_TIME = 597;
const isSold = (row: CommonActivityRewardData): boolean => row.maindata.content.money!(row) !== undefined;

content(RechargeContent.gifts, {
  activities: [TREASURE_WORLD, GIFTS_WITH_TIME],
  read: [skip, counts()],
  money: forMoney('condition2'),
  panels: { [GameFunNumber.PUTIJUEXINGBUY]: 'bodhiactdlg.BodhiActPanel' },
  row: {
    shown: () => true,
    offer: (row) => (isSold(row) ? {} : { send: () => row.ask(GainKind.free) }),
  },
  told({ fun, endTime }) {
    if (fun === GameFunNumber.PUTIJUEXINGBUY && endTime > Common.timMgr.serverTime) Common.evtMgr.dispatch(ModuleEvent.putijuexingicontime, endTime);
  },
});

single(RechargeContent.gifts, GIFTS_WITH_TIME, { read: [skip, counts(), window()] });

const TREASURES = { daily: 'Hạn nhận ngày: %1 lần', sold: 'Hạn mua sự kiện: %1 lần', free: 'Nhận mỗi ngày' };

/** Only its first gift calls, which is free, and each says how often it can still be had. */
single(RechargeContent.gifts, TREASURE_WORLD, {
  row: {
    calls: ({ index }) => index === 1,
    note: (row) => StringUtils.format(isSold(row) ? TREASURES.sold : TREASURES.daily, Math.max(0, row.limit - row.hasNum)),
    words: (row) => row.told() || (isSold(row) ? '' : TREASURES.free),
  },
});

const CART = 154;

content(RechargeContent.cart, {
  activities: [CART],
  panel: 'linlangcarshop.LinLangCarShop',
  read: [skip, num('myvalue'), counts()],
  // The day's recharge; of other activities than the cart until their next answer.
  hears: (_take, record) => void Common.evtMgr.listen(ModuleEvent.dailyRecharge, record, () => {
    record.myvalue = Logics.rechargeLogic.dailyRecharge;
    record.refresh();
  }),
});

single(RechargeContent.cart, CART, {
  // What stands in a shop calls nobody.
  row: { calls: () => false },
  read: [pairs()],
  told(record) {
    record.myvalue = Logics.rechargeLogic.dailyRecharge;
    Logics.commonLogic.carshop = record.rewards().map(({ hasNum }) => hasNum);
    Common.evtMgr.dispatch(ModuleEvent.refreshcar);
  },
});

const FOR_KNB = 326;
const BEGINS_FREE = 328;
/** The last days that these run stand in the table. */
const runByTable = [497, 550];

/** Their gates, by number: the offer's name and the line that asks for it. */
const giftGates: Readonly<Record<string, readonly [name: string, asks: string] | undefined>> = {
  1: ['Ưu Đãi Bạc', '(Kích hoạt-Thẻ Bạc)'], 3: ['Ưu Đãi Vàng', '(Kích hoạt-Thẻ Vàng)'], 4: ['Ưu Đãi Chí Tôn', '(Kích hoạt-Thẻ Chí Tôn)'],
};
const GIFTS = {
  full: '<s>Giá: %1</s>',
  offer: 'Ưu đãi: %1',
  bought: "%1  <font size='14' color='#d8ccb4'>%2</font>",
  recharge: '(Hôm nay Trợ Lực %1/%2K Xu)',
  noCard: 'Chưa kích hoạt %1, giá quà hiện tại khá cao, xác định mua chứ?',
  noRecharge: 'Hôm nay Trợ Lực chưa đủ %1K Xu, giá Quà hiện tại cao hơn, bạn có chắc muốn mua không?',
  atFull: 'Mua giá gốc', toCards: 'Đến kích hoạt', toRecharge: 'Đến Trợ Lực',
};

const knbGift = saleRow(
  {
    asks: forKnb,
    question({ giftcondition, giftcondition2 }) {
      const card = giftGates[giftcondition];
      return {
        content: card ? StringUtils.format(GIFTS.noCard, card[0]) : StringUtils.format(GIFTS.noRecharge, giftcondition2),
        cancelstr: GIFTS.atFull,
        okstr: card ? GIFTS.toCards : GIFTS.toRecharge,
        type: 1,
      };
    },
  },
  {
    // The button tells the price that holds: here stands the other one.
    words(row) {
      const { condition, condition2 } = row;
      const { gate } = row.offer();
      const price = gate?.isMet === false ? StringUtils.format(GIFTS.offer, condition) : StringUtils.format(GIFTS.full, condition2);
      return gate ? StringUtils.format(GIFTS.bought, price, row.boughtSoFar) : price;
    },
    note(row) {
      const { giftcondition, giftcondition2 } = row;
      const { gate } = row.offer();
      const asks = giftGates[giftcondition]?.[1] ?? StringUtils.format(GIFTS.recharge, Logics.rechargeLogic.dailyRechargeRMB2, giftcondition2);
      return gate && `<font style='color:${gate.isMet ? '#6bff1b' : '#ff3d3d'}'>${asks}</font>`;
    },
  },
);

const boughtSoFar = ({ fun }: { fun: number }): Word[] => (fun === GameFunNumber.WEEKCELEBRATE ? [pairs('hasNum', 2)] : [skip, counts()]);

/** Gifts of single features, each with days of its own. */
content(RechargeContent.dated, {
  activities: [FOR_KNB, BEGINS_FREE, ...runByTable],
  read: (activity) => [...boughtSoFar(activity), window()],
  money: forMoney('condition1'),
  told(record, fields) {
    if (record.fun === GameFunNumber.WEEKCELEBRATE) {
      record.myvalue = Number(fields[1]?.split('-')[0]) || 0;
      // Only the lowest bit tells whether it was bought.
      for (const row of record.rewards()) row.hasNum %= 2;
    }
    Common.evtMgr.dispatch(ModuleEvent.refreshShengShouActEntrance);
    if (record.fun === GameFunNumber.VALDORPRIVILEGE) Common.evtMgr.dispatch(ModuleEvent.ValdPrivilegeWarningChange);
  },
  row: {
    // One gift leads to the next.
    shown: ({ viewType, maindata }) => !viewType || maindata.rewards()[(viewType % 100) - 1]?.checkHasGain() === true,
    reached: () => false,
    offer: (row) => (isSold(row) ? {} : { price: [], send: () => row.ask(GainKind.free, 0) }),
    words: (row) => row.desc || row.name,
    calls: () => false,
  },
});

for (const activity of runByTable) single(RechargeContent.dated, activity, { read: boughtSoFar });
// Its first gift is free.
single(RechargeContent.dated, BEGINS_FREE, { row: { calls: ({ index }) => index === 1 } });

single(RechargeContent.dated, FOR_KNB, {
  read: [skip, skip, counts(), window()],
  money: () => undefined,
  // All are on sale at once, and the full price calls nobody.
  row: { ...knbGift, shown: () => true, reached: () => false, calls: (row) => row.offer().gate?.isMet !== false },
});

/** Their answers begin with what was asked for. */
const withSuit = {
  state: () => ({ suitType: 0 }),
  ask: [1],
  read: [skip, ...[count('myvalue'), mask(), num('myvalue2'), num('myvalue3'), num('suitType')].map(unlessLast), skip],
};

content(RechargeContent.suits, withSuit);

/** Items of this event depend on its day, or on its season. */
const THEMED = 612;

/** One of several lists, "|" between them; nothing where that one is missing. */
export function pickList(text: string, place: number): string {
  const lists = text.split('|');
  return lists[lists.length > 1 ? place : 0] ?? '';
}

/** Some rows show only after so much was recharged. */
const shownFrom =
  (recharged: (row: CommonActivityRewardData) => number) =>
  (row: CommonActivityRewardData): boolean =>
    recharged(row) >= (Number(row.condition1) || 0);

/** What counts the day looks otherwise than what counts the whole event. */
const dayOrAll = ({ limitType }: { limitType: number }) => ({ ground: `cqwxact/img_cqwx_bar2${limitType === LIMTTTYPE.everyday ? '' : '_2'}.png` });

content(RechargeContent.themed, {
  activities: [THEMED],
  ...withSuit,
  order: waitingFirst,
  row: {
    value: ({ limitType, maindata }) => (limitType === LIMTTTYPE.everyday ? Logics.rechargeLogic.dailyRechargeRMB2 : inUnits(maindata.myvalue)),
    shown: shownFrom(({ maindata }) => inUnits(maindata.myvalue)),
    pick: (text) => pickList(text, 0),
    skins: dayOrAll,
    offer: (row) => ({ send: () => row.askById() }),
  },
});

single(RechargeContent.themed, THEMED, {
  row: {
    pick(text, { limitType }) {
      const { cqwxOpenDayType, cqwxOpenType } = Logics.funnyActLogic;
      return pickList(text, limitType === LIMTTTYPE.everyday ? cqwxOpenDayType : cqwxOpenType);
    },
  },
});

/** The first four rows count the day, in hundredths, the others the whole event. */
const OF_DAY = 4;

content<{ todayTurnTimes: number; allTurnTimes: number }>(RechargeContent.monthly, {
  state: () => ({ todayTurnTimes: 0, allTurnTimes: 0 }),
  read: [num('todayTurnTimes'), num('allTurnTimes'), mask('hasNum', 1, OF_DAY), mask('hasNum', OF_DAY + 1, Infinity, 1)],
  order: waitingFirst,
  row: {
    limit: ONCE,
    value: ({ index, maindata }) => (index <= OF_DAY ? inUnits(maindata.todayTurnTimes) : maindata.allTurnTimes),
    shown: (row) => row.maindata.allTurnTimes >= (Number(row.condition1) || 0),
    pick: (text) => pickList(text, 0),
    skins: dayOrAll,
    offer: (row) => ({ send: () => row.askById() }),
  },
});

const neverReached: readonly number[] = [OTHERSYSTEMTYPE.NOWARNING, OTHERSYSTEMTYPE.GIFTID, OTHERSYSTEMTYPE.LINGLANG, OTHERSYSTEMTYPE.ZANZHUHB];
/** The first row whose day is told by the mask of days. */
const FIRST_DAY_ROW = 4;

const JADE = { claim: 'Nhận', recharge: 'Đến Trợ Lực' };

content(RechargeContent.jade, {
  activities: [614],
  order: waitingFirst,
  row: {
    offer(row) {
      const cells = cellsFor(row.getItems());
      if (row.checkAcheive()) return { cells, label: JADE.claim };
      return { cells, label: JADE.recharge, leads: () => { if (Logics.itemLogic.checkPackageCount(cells, 'tell')) Logics.daBaoBiLogic.toLingYuBuzu(); } };
    },
    reached({ conditiontype, condition, index, maindata }) {
      const target = Number(condition) || 0;
      if (neverReached.includes(conditiontype)) return false;
      if (conditiontype === OTHERSYSTEMTYPE.FOREVERTRUE) return true;
      if (conditiontype === OTHERSYSTEMTYPE.DAYCHARGE) return bitOf(maindata.myvalue2, index - FIRST_DAY_ROW) === 1;
      if (conditiontype === OTHERSYSTEMTYPE.RMB) return inUnits(maindata.myvalue) >= target;
      return (conditiontype ? (systemValues.get(conditiontype) ?? 0) : maindata.myvalue) >= target;
    },
  },
});

/** Each of these activities has one day on which its gift can be taken: the one that its number ends with. */
content(RechargeContent.oneDay, {
  row: {
    reached({ maindata }) {
      const from = maindata.openTime + (maindata.id % 100) * DAY_MS;
      return maindata.isPast(from) && !maindata.isPast(from + DAY_MS);
    },
  },
});

/** Two amounts a day, for five days: which days counted, and which were taken. */
interface FiveDays {
  rechargemask1: number;
  getmask1: number;
  rechargemask2: number;
  getmask2: number;
  lianxuDay: number;
}

function daysIn(days: number): number {
  let set = 0;
  for (let left = Math.max(0, days); left > 0; left = Math.floor(left / 2)) set += left % 2;
  return set;
}

content<FiveDays>(RechargeContent.fiveDays, {
  state: () => ({ rechargemask1: 0, getmask1: 0, rechargemask2: 0, getmask2: 0, lianxuDay: 5 }),
  read: [count('myvalue'), num('rechargemask1'), num('getmask1'), skip, num('rechargemask2'), num('getmask2')],
  banner: { values: ({ rechargemask1, rechargemask2 }) => [daysIn(rechargemask1), daysIn(rechargemask2)] },
  heads: ['Mốc thường', 'Mốc cao'],
  row: {
    parts: (row) =>
      [
        [row.itemsStr, row.maindata.rechargemask1, row.maindata.getmask1] as const,
        [row.items1, row.maindata.rechargemask2, row.maindata.getmask2] as const,
      ].map(([items, days, taken], i) =>
        row.part({
          items,
          isReached: daysIn(days) >= row.index,
          isGone: bitOf(taken, row.index - 1) === 1,
          send: () => row.ask(2 + i),
        }),
      ),
  },
});

/** All rows together open the last one. */
content<{ rechargemask1: number; getmask1: number }>(RechargeContent.puzzle, {
  state: () => ({ rechargemask1: 0, getmask1: 0 }),
  read: [count('myvalue'), num('rechargemask1'), num('getmask1')],
  row: {
    done: (row) => (isLast(row) ? row.maindata.getmask1 === 1 : bitOf(row.maindata.rechargemask1, row.index - 1) === 1),
    value: ({ maindata }) => maindata.myvalue,
    unit: () => 100,
    reached: (row) => (isLast(row) ? row.maindata.rewards().every((one) => isLast(one) || one.checkHasGain()) : row.getLeft() <= 0),
  },
});

const isLast = (row: CommonActivityRewardData): boolean => row.maindata.rewards().at(-1) === row;

content(RechargeContent.counted, { read: [count('myvalue'), counts()] });
single(RechargeContent.counted, 148, { read: [count('myvalue'), count('myvalue2'), counts()] });

/** Where a gift has two lists, the first is for high levels. */
export function forLevel(text: string, level: number): string {
  const lists = text.split('-');
  return lists.length === 2 ? lists[level >= HIGH_LEVEL ? 0 : 1] : text;
}

/** Once enough was recharged there is a gift on further days too: `condition2` is the first day on which it can be taken. */
content(RechargeContent.fromDay, {
  row: {
    pick: (text) => forLevel(text, Game.player.level),
    reached: (row) => row.getLeft() <= 0 && row.maindata.isPast(row.maindata.openTime + (Number(row.condition2) - 1) * DAY_MS),
    // What lies in the pack already needs no further room.
    offer: (row) => ({
      cells: row.getItems().filter(({ item }) => !virtualItems.row(item) && !heldAmount(item)).length,
      send: () => Game.commander.msgAction.toGain(row.maindata.actionid, row.maindata.id, row.index, GainKind.gain),
    }),
  },
});
