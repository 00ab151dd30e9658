import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { gainsOf } from '#game/data/gains';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { bothMonthCards, MONTH_CARD_DAYS, monthCards } from '#game/player/monthCards';
import { VipCardType } from '#game/player/VipCardType';
import { hadShare, sendShares, takeShare } from '../server/dailyShares';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { payWithJade, perUnit, recharge, tellPurchases } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import { longDate, packedDate, serverZoneMinutes } from '../server/roleOf';
import type { World } from '../server/World';
import { gifts } from '../server/yields';
import type { CardRow } from '../tables/privilegetype';
import type { VipRow } from '../tables/vipprize';

interface Account {
  vip: number;
  vipProgress: number;
  /** Bit n - 1: the award of level n was taken. */
  vipAwards: number;
  /** When each card ends, by kind, in milliseconds. */
  cards: Record<number, number>;
  /** When the month card (1) and the season card (2) end. */
  months: Record<number, number>;
  /** In KNB: all that was recharged, the most at once, and this month. */
  recharged: number;
  highest: number;
  month: { of: string; sum: number };
  /** By the server's day; the last week's. */
  byDay: Record<number, number>;
  /** The common data: counters by type. */
  common: Record<number, number>;
  /** The reward for a proven identity was given. */
  isProven: boolean;
}

const vipStatus = 151;
const dayMs = 86_400_000;
/** So many days before today are told. */
const daysKnown = 6;
const cardKinds = [1, 2, 3];
const monthKinds = monthCards.map((_, i) => i + 1);
/** Gifts ask for cards 1, 2 and 3 by these numbers, or for a recharge of the day. */
const gateCards: Record<number, number> = { 1: 1, 3: 2, 4: 3 };
const dayRecharge = 5;
/** A card of these lends its comforts for a try: for half an hour, from the story's first hunt after this task on. */
const trialCard = 9;
const trialTask = 4213;
const trialDays = 1 / 48;
export const forGoodDays = 36_500;
/** What jade is changed into KNB by. */
const plainKnb = 300;
/** The first of three items that activate a card for its time; three that do so for good follow. */
const cardItems = 980_001_071;
/** The rewards of the platform, of which this one is for a proven identity. */
const identityReward = 21;

/** VIP, privilege cards, recharging, the prepaid quota, the common data and the server's calendar. */
export const feature: Feature = {
  functions: { MONTHANDSEASONCARD: { name: 'Thẻ Tháng', level: 5 } },
  icons: { 'skill/4980': ['wind-slap', 'jade'] },
  actions: {
    [ActionId.loginOK]: (player) => {
      tellServerTimes(player);
      tellVip(player);
      for (const kind of monthKinds) tellMonthCard(player, kind);
    },
    [ActionId.queryAllCommonData]: (player) => {
      const entries = Object.entries(account(player).common).map(([type, value]) => `${type}|${value} `);
      player.answerText(StringId.commonData, `1-${entries.join('')}`);
    },

    [ActionId.toVipAward]: (player, [level]) => {
      const mine = account(player);
      const row = player.world.rows<VipRow>('vipprize')[level];
      const bit = 1 << (level - 1);
      if (!row || mine.vip < level) return player.tip(`Đạt VIP ${level} để nhận`);
      if (mine.vipAwards & bit) return player.tip('Quà này đã nhận rồi');
      mine.vipAwards |= bit;
      giveAll(player, String(row.prizeitem));
      tellVip(player);
    },

    [ActionId.toQueryVipCardInfo]: (player) => {
      for (const kind of cardKinds) tellCard(player, kind);
      if (hasCard(player, trialCard)) tellCard(player, trialCard);
    },
    [ActionId.toSendVipCardActions]: (player, [act, kind]) => {
      const mine = account(player);
      if (act === 7)
        return player.answer(ActionId.toSendVipCardActions, [7, mine.highest, mine.recharged, mine.month.of === monthOf(player) ? mine.month.sum : 0]);
      if (act === 2 && cardKinds.includes(kind) && hasCard(player, kind) && !hadShare(player, cardShare(kind))) {
        takeShare(player, cardShare(kind));
        giveAll(player, cardsOf(player.world)[kind].prize);
      }
      player.answer(ActionId.toSendVipCardActions, [3, cardKinds.reduce((mask, of) => mask + (hadShare(player, cardShare(of)) ? 2 ** (of - 1) : 0), 0)]);
    },
    [ActionId.toGainMonthCard]: (player, [kind]) => {
      if (!monthKinds.includes(kind) || !hasMonthCard(player, kind) || hadShare(player, monthShare(kind))) return tellMonthCard(player, kind);
      const prizes = rewardsOf(monthCards[kind - 1].items).map(({ item, num }) => [item, num] as const);
      if (!player.bag.fits(...prizes)) return player.tip(packIsFull);
      takeShare(player, monthShare(kind));
      player.bag.award(...prizes);
      tellMonthCard(player, kind);
    },
    [ActionId.sendPlatFormRight]: (player, [message]) => {
      const mine = account(player);
      if (message !== identityReward || mine.isProven) return;
      mine.isProven = true;
      giveAll(player, gifts.identity);
    },
    [ActionId.queryRecharge]: (player) => tellTotal(player),
    [ActionId.toQueryDailyRechargeAndCost]: (player) => tellDaily(player),
    [ActionId.toQueryOldDailyRechargeAndCost]: (player) => {
      const { byDay } = account(player);
      player.answer(ActionId.toQueryOldDailyRechargeAndCost, Array.from({ length: daysKnown }, (_, i) => byDay[player.world.today - 1 - i] ?? 0));
    },

    [ActionId.queryBought]: tellPurchases,
    [ActionId.toDaBaoBi]: (player, [act, value, product]) => {
      if (act === 1) payWithJade(player, value, product);
      else if (act === 3) player.answer(ActionId.toDaBaoBi, [act, 0, 10]);
    },
  },

  products: (world) => ({
    [plainKnb]: {},
    ...Object.fromEntries(Object.values(cardsOf(world)).map(({ giftid, activationprice }) => [giftid, { price: activationprice }])),
    ...Object.fromEntries([...monthCards, bothMonthCards].map(({ product, price }) => [product, { price }])),
  }),

  bought(player, product) {
    const card = Object.values(cardsOf(player.world)).find(({ giftid }) => giftid === product);
    if (card) extendCard(player, card.id);
    else if (monthKinds.some((kind) => sells(product, kind)))
      monthKinds.filter((kind) => sells(product, kind)).forEach((kind) => extendMonthCard(player, kind));
    else return;
    player.answer(ActionId.toSendVipCardActions, [1]);
  },

  recharged(player, amount) {
    const mine = account(player);
    mine.recharged += amount;
    mine.highest = Math.max(mine.highest, amount);
    if (mine.month.of !== monthOf(player)) mine.month = { of: monthOf(player), sum: 0 };
    mine.month.sum += amount;
    const day = player.world.today;
    mine.byDay = Object.fromEntries(Object.entries({ ...mine.byDay, [day]: (mine.byDay[day] ?? 0) + amount }).filter(([of]) => Number(of) >= day - daysKnown));
    today(player).recharged += amount;
    // A level for every thousand, as far as the table goes.
    const level = Math.min(lastVip(player.world), Math.floor(mine.recharged / 1000));
    if (level > mine.vip) setVip(player, level);
  },

  newDay: sendCardShares,

  taskDone(player, task) {
    if (task === trialTask && !hasCard(player, VipCardType.VIP_SILVER_CARD)) setCard(player, trialCard, trialDays);
  },
  publishes: { rechargedToday },

  strengthens: ({ features }, world) => gainsOf(world.rows('vipprize')[Math.min(lastVip(world), (features.account as Account | undefined)?.vip ?? 0)]),

  spent(player, type, amount) {
    if (type !== ItemResource.SPECIAL_EMONEY) return;
    today(player).spent += amount;
  },

  uses: Object.fromEntries(
    cardKinds.flatMap((kind) => [
      [cardItems + kind - 1, (player: Player, amount: number) => extendCard(player, kind, amount * cardsOf(player.world)[kind].time)],
      [cardItems + kind + 2, (player: Player) => extendCard(player, kind, forGoodDays)],
    ]),
  ),
  usedOnce: cardKinds.map((kind) => cardItems + kind + 2),
  unusable: Object.fromEntries(
    cardKinds.flatMap((kind) => [
      [cardItems + kind - 1, (player: Player) => refusalForGood(player, kind)],
      [cardItems + kind + 2, (player: Player, amount: number) => refusalForGood(player, kind, amount)],
    ]),
  ),

  cheats: {
    vip: { about: 'cấp VIP', run: (player, [level]) => setVip(player, level) },
    card: { about: 'loại thẻ (9: dùng thử), số ngày (0: chưa từng có, -1: đã hết hạn)', run: (player, [kind, days = 30]) => setCard(player, kind, days) },
    month: { about: 'thẻ tháng 1 hoặc mùa 2, số ngày', run: (player, [kind, days = 30]) => setMonthCard(player, kind, days) },
    recharge: { about: 'KNB', run: (player, [amount]) => recharge(player, amount) },
    serverday: {
      about: 'ngày mở máy chủ, bắt đầu từ nửa đêm sắp tới, đến ngay',
      run({ world }, [day = 1]) {
        if (!Number.isInteger(day) || day < 1) return;
        world.beginServerDay(day);
        for (const player of world.players.values()) tellServerTimes(player);
      },
    },
    common: { about: 'loại, giá trị', run: (player, [type, value]) => setCommon(player, type, value) },
  },
};

const cardsOf = (world: World): Readonly<Record<number, CardRow>> => world.rows<CardRow>('privilegetype');

function account(player: Player): Account {
  player.changed();
  return player.memory('account', () => ({
    vip: 0,
    vipProgress: 0,
    vipAwards: 0,
    cards: {},
    months: {},
    recharged: 0,
    highest: 0,
    month: { of: '', sum: 0 },
    byDay: {},
    common: {},
    isProven: false,
  }));
}

/** The server's month: "2026-03". */
const monthOf = ({ world }: Player): string => new Date(world.today * dayMs).toISOString().slice(0, 7);

/** What counts for one day, in KNB. */
export const today = (player: Player) => player.daily('account', () => ({ recharged: 0, spent: 0 }));
/** In KNB. */
export function rechargedToday(player: Player): number { return today(player).recharged; }
/** In KNB, from the day of a moment on; no more than the last week is known. */
export function rechargedSince(player: Player, sinceMs: number): number {
  const first = player.world.dayAt(sinceMs);
  return Object.entries(account(player).byDay).reduce((sum, [of, amount]) => sum + (Number(of) >= first ? amount : 0), 0);
}
export const spentToday = (player: Player): number => today(player).spent;

/** "type*amount", one after the other. */
function giveAll(player: Player, prize: string): void {
  for (const entry of prize.split(/[|,]/)) {
    const [type, amount] = entry.split('*').map(Number);
    player.bag.award([type, amount]);
  }
}

/** The card, or today's recharge, that a gift asks for and the player does not have. */
export function lacksGate(player: Player, { giftcondition, giftcondition2 }: { giftcondition?: string; giftcondition2?: string }): string | undefined {
  const gate = Number(giftcondition) || 0;
  if (gate === dayRecharge) return today(player).recharged >= perUnit * Number(giftcondition2) ? undefined : `Hôm nay cần nạp ${giftcondition2}K Xu`;
  const card = gateCards[gate] ?? gate;
  return gate === 0 || hasCard(player, card) ? undefined : `Cần ${ActivitiesStringTable.GATES.cards[card] ?? 'thẻ đặc quyền'}`;
}

const lastVip = (world: Pick<World, 'rows'>): number => Math.max(0, ...Object.keys(world.rows('vipprize')).map(Number));

function setVip(player: Player, level: number): void {
  account(player).vip = level;
  tellVip(player);
}

/** When the server opened, and where it stands. */
const tellServerTimes = (player: Player): void => player.answer(ActionId.serverTimes, [packedDate(new Date(player.world.openedMs)), 0, serverZoneMinutes, 0]);

/** KNB that a player has recharged so far. */
export const rechargedBy = (player: Player): number => account(player).recharged;

export const hasCard = (player: Player, kind: number): boolean => (account(player).cards[kind] ?? 0) > player.world.nowMs;

const daysLeft = (player: Player, kind: number): number => (hasCard(player, kind) ? (account(player).cards[kind] - player.world.nowMs) / dayMs : 0);

/** Adds the card's time, or so many days, to what is left of it. */
export function extendCard(player: Player, kind: number, days = cardsOf(player.world)[kind].time): void {
  setCard(player, kind, daysLeft(player, kind) + days);
}

/** Who holds a card for good needs no more of it, and one is enough for that. */
export const refusalForGood = (player: Player, kind: number, amount = 1): string | undefined => (
  daysLeft(player, kind) > forGoodDays / 2 ? 'Thẻ này đã kích hoạt vĩnh viễn' : amount > 1 ? 'Chỉ cần một thẻ vĩnh viễn' : undefined
);

function setCard(player: Player, kind: number, days: number): void {
  account(player).cards[kind] = days ? player.world.nowMs + days * dayMs : 0;
  tellCard(player, kind);
}

function setMonthCard(player: Player, kind: number, days: number): void {
  account(player).months[kind] = days > 0 ? player.world.nowMs + (days - 1) * dayMs : 0;
  tellMonthCard(player, kind);
}

const sells = (product: number, kind: number): boolean => product === bothMonthCards.product || product === monthCards[kind - 1].product;

/** Its last day has not passed. */
const hasMonthCard = (player: Player, kind: number): boolean => player.world.dayAt(account(player).months[kind] ?? 0) >= player.world.today;

/** Adds a month behind the last day that it has. */
function extendMonthCard(player: Player, kind: number): void {
  const left = hasMonthCard(player, kind) ? player.world.dayAt(account(player).months[kind]) - player.world.today + 1 : 0;
  setMonthCard(player, kind, left + MONTH_CARD_DAYS);
}

const cardShare = (kind: number): string => `card ${kind}`;
const monthShare = (kind: number): string => `month ${kind}`;

function sendCardShares(player: Player): void {
  const { cards, months } = account(player);
  const lastDay = (endsMs = 0): number => endsMs && player.world.dayAt(endsMs);
  sendShares(player, 'Quà thẻ chưa nhận', [
    ...cardKinds.map((kind) => ({ name: cardShare(kind), until: lastDay(cards[kind]), rewards: rewardsOf(cardsOf(player.world)[kind].prize) })),
    ...monthKinds.map((kind) => ({ name: monthShare(kind), until: lastDay(months[kind]), rewards: rewardsOf(monthCards[kind - 1].items) })),
  ]);
}

function setCommon(player: Player, type: number, value: number): void {
  account(player).common[type] = value;
  player.answerText(StringId.commonData, `2-${type}|${value}`);
}

function tellVip(player: Player): void {
  const { vip, vipProgress, vipAwards } = account(player);
  player.setStatus(vipStatus, vip > 0 ? { value: vip } : undefined);
  player.answer(ActionId.vipInfo, [vip, vipProgress, vipAwards]);
}

function tellCard(player: Player, kind: number): void {
  const endsMs = account(player).cards[kind] ?? 0;
  player.answer(ActionId.vipCard, [kind, endsMs && longDate(endsMs)]);
}

/** The last day, YYMMDD. */
function tellMonthCard(player: Player, kind: number): void {
  const endsMs = account(player).months[kind] ?? 0;
  player.answer(ActionId.monthAndSeasonCard, [
    1,
    kind,
    endsMs ? Math.floor(packedDate(new Date(endsMs)) / 10_000) : 0,
    Number(hadShare(player, monthShare(kind))),
  ]);
}

function tellTotal(player: Player): void {
  player.answer(ActionId.toSendVipCardActions, [6, 0, account(player).recharged]);
}

function tellDaily(player: Player): void {
  const { recharged, spent } = today(player);
  player.answer(ActionId.toQueryDailyRechargeAndCost, [recharged, spent, recharged]);
}
