import { PlayerAttrib } from '#game/data/PlayerAttrib';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packedDate, serverZoneMinutes } from '../server/roleOf';
import type { VipRow } from '../tables/vipprize';

interface Account {
  vip: number;
  vipProgress: number;
  /** Bit n - 1: the award of level n was taken. */
  vipAwards: number;
  /** When each card ends, by kind, in milliseconds. */
  cards: Record<number, number>;
  /** Recharged and spent, in KNB; today's belong to `day`. */
  recharged: number;
  today: number;
  spent: number;
  day: number;
  /** The common data: counters by type. */
  common: Record<number, number>;
  cardGift: number;
}

const vipStatus = 151;
const quotaItem = 960000403;
const dayMs = 86_400_000;
/** KNB for one unit of money. */
const perUnit = 100;

/** VIP, privilege cards, recharging, the prepaid quota, the common data and the server's calendar. */
export const feature: Feature = {
  actions: {
    [ActionId.loginOK]: (player) => {
      player.answer(ActionId.serverTimes, [packedDate(new Date(player.world.openedMs)), 0, serverZoneMinutes, 0]);
      tellVip(player);
      player.answer(ActionId.freeDeathTimes, [3]);
    },
    [ActionId.queryAllCommonData]: (player) => {
      const entries = Object.entries(account(player).common).map(([type, value]) => `${type}|${value} `);
      player.answerText(StringId.commonData, `1-${entries.join('')}`);
    },

    [ActionId.toVipAward]: (player, [level]) => {
      const mine = account(player);
      const row = player.world.rows<VipRow>('vipprize')[level];
      const bit = 1 << (level - 1);
      if (!row || mine.vip < level || mine.vipAwards & bit) return;
      mine.vipAwards |= bit;
      for (const entry of String(row.prizeitem).split('|')) {
        const [type, amount] = entry.split('*').map(Number);
        player.bag.give(type, amount);
      }
      tellVip(player);
    },

    [ActionId.toQueryVipCardInfo]: (player) => {
      for (const kind of [1, 2, 3]) tellCard(player, kind);
    },
    [ActionId.toSendVipCardActions]: (player, [act]) => {
      const mine = account(player);
      if (act === 2) mine.cardGift = today();
      player.answer(ActionId.toSendVipCardActions, act === 7 ? [7, mine.recharged, mine.recharged] : [3, mine.cardGift === today() ? 1 : 0]);
    },
    [ActionId.queryRecharge]: (player) => tellTotal(player),
    [ActionId.toQueryDailyRechargeAndCost]: (player) => tellDaily(player),
    [ActionId.toQueryOldDailyRechargeAndCost]: (player) => player.answer(ActionId.toQueryOldDailyRechargeAndCost),

    [ActionId.toDaBaoBi]: (player, [act, value]) => {
      if (act === 1) {
        // The price is paid from the quota, or nothing happens.
        if (value > 0 && player.bag.take(quotaItem, Math.ceil(value / perUnit))) recharge(player, value);
      } else if (act === 2 || act === 3) player.answer(ActionId.toDaBaoBi, act === 2 ? [2, 0] : [3, 0, 10]);
    },
  },

  /** A payment outside the game has come in. */
  paid: (player, money) => recharge(player, money * perUnit),

  cheats: {
    vip: { about: 'cấp VIP', run: (player, [level]) => setVip(player, level) },
    card: { about: 'loại thẻ, số ngày', run: (player, [kind, days = 30]) => setCard(player, kind, days) },
    recharge: { about: 'KNB', run: (player, [amount]) => recharge(player, amount) },
    common: { about: 'loại, giá trị', run: (player, [type, value]) => setCommon(player, type, value) },
  },
};

function account(player: Player): Account {
  const mine = player.memory<Account>('account', () => ({ vip: 0, vipProgress: 0, vipAwards: 0, cards: {}, recharged: 0, today: 0, spent: 0, day: today(), common: {}, cardGift: 0 }));
  if (mine.day !== today()) Object.assign(mine, { day: today(), today: 0, spent: 0 });
  player.changed();
  return mine;
}

/** Days since the epoch in the server's zone. */
const today = (): number => Math.floor((Date.now() + serverZoneMinutes * 60_000) / dayMs);

function recharge(player: Player, amount: number): void {
  const mine = account(player);
  mine.recharged += amount;
  mine.today += amount;
  player.setAttributes({ [PlayerAttrib.ATTRIB_EMONEY]: player.attribute(PlayerAttrib.ATTRIB_EMONEY) + amount });
  tellTotal(player);
  tellDaily(player);
  // A level for every thousand.
  if (Math.floor(mine.recharged / 1000) > mine.vip) setVip(player, Math.min(15, Math.floor(mine.recharged / 1000)));
}

function setVip(player: Player, level: number): void {
  account(player).vip = level;
  tellVip(player);
}

function setCard(player: Player, kind: number, days: number): void {
  account(player).cards[kind] = days > 0 ? Date.now() + days * dayMs : 0;
  tellCard(player, kind);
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
  const time = endsMs > Date.now() ? Number(new Date(endsMs + serverZoneMinutes * 60_000).toISOString().replace(/\D/g, '').slice(0, 14)) : 0;
  player.answer(ActionId.vipCard, [kind, time]);
}

function tellTotal(player: Player): void {
  player.answer(ActionId.toSendVipCardActions, [6, 0, account(player).recharged]);
}

function tellDaily(player: Player): void {
  const mine = account(player);
  player.answer(ActionId.toQueryDailyRechargeAndCost, [mine.today, mine.spent, mine.today]);
}
