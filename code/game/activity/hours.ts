import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { neededOf } from '#game/items/needs';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldAmount, shortOf } from '#game/shop/costs';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import { content, ONCE } from './contentTypes';
import { forItems, sells } from './sales';
import { bitOf, counts, list, mask, moment, money, num, skip, type Word } from './words';

/** Content types of what waits for its day or its hour. */
export const HourContent = { signIn: 170, tasks: 171, packets: 172, flowers: 173, crackers: 174, code: 175, shop: 176 } as const;

/** Days are those of the server. */
const dayOf = (ms: number): number => Math.floor((ms + Common.timMgr.serverTimeZone * 60_000) / DAY_MS);

/** The sign-in event began then, for all who were there already. */
const SIGN_IN_FROM = 2401090000;

function signInDay(record: CommonActivityMainData): number {
  const { serverTime } = Common.timMgr;
  const from = TimeUtils.millSecondByTimeString(SIGN_IN_FROM);
  const created = Game.player.createTimeStamp;
  const days = created < from ? Math.ceil((serverTime - from) / DAY_MS) : dayOf(serverTime) - dayOf(created) + 1;
  return Math.min(days, record.rewards().length);
}

interface SignIn {
  rechargeNum: number;
  signMask: readonly number[];
  signDay: number;
  rewardsAry(): readonly CommonActivityRewardData[];
}

/** A gift for each day, also for those that were missed. */
content<SignIn>(HourContent.signIn, {
  state: (record) => ({ rechargeNum: 0, signMask: [], signDay: 0, rewardsAry: () => record.rewards() }),
  read: [skip, money('rechargeNum'), list('signMask')],
  follows: (record) => ({ signDay: signInDay(record) }),
  row: { reached: ({ index, maindata }) => maindata.signDay >= index, done: ({ index, maindata }) => maindata.signMask[index - 1] > 0 },
});

/** Bosses of six kinds: which of them count for the second to the fifth task. */
const bossesOfTask = [[], [0], [1, 2], [3], [4, 5]];
export function killsForTask(kills: readonly number[], index: number): number {
  const kinds = bossesOfTask[index - 1] ?? bossesOfTask.at(-1)!;
  return kinds.reduce((sum, kind) => sum + (kills[kind] ?? 0), 0);
}
/** The answer lists the kinds in turn, each with its kills behind a dash. */
const bossKills: Word = {
  read(record, fields, at) {
    const kills = fields.slice(at).map((field) => Number(field.split('-')[1]) || 0);
    const sums = record.rewards().map((_, i) => killsForTask(kills, i + 1));
    return Object.assign(record, { bossKillNumArr: sums }).bossKillNumArr.length > 0;
  },
  write: (record) => ((record as unknown as { kills?: number[] }).kills ?? bossesOfTask.flat().map(() => 0)).map((kills) => `0-${kills}`),
};
const TASK = 3;
const takeTask = ({ actionid, id }: CommonActivityMainData, index: number): void => Game.commander.msgAction.toGain(actionid, id, index, TASK);

content<{ bossKillNumArr: readonly number[]; awardFlag: number; awardTaskPrize(index: number): void }>(HourContent.tasks, {
  state: (record) => ({ bossKillNumArr: [], awardFlag: 0, awardTaskPrize: (index) => takeTask(record, index) }),
  ask: [undefined, 2],
  read: { 1: [bossKills], 2: [num('awardFlag')] },
  row: {
    value: ({ index, maindata }) => maindata.bossKillNumArr[index - 1] ?? 0,
    done: ({ index, maindata }) => bitOf(maindata.awardFlag, index - 1) === 1,
    offer: ({ index, maindata }) => ({ send: () => takeTask(maindata, index) }),
  },
});

/** A red packet can be opened for so long. */
export const OPEN_HOURS = 4;
const PACKET = { act: 1, kind: 5 };

/** `condition` is the hour from which each can be opened. */
content(HourContent.packets, {
  read: [skip, counts()],
  row: {
    limit: ONCE,
    reached: ({ condition, maindata }) => maindata.isBetween(Number(condition), Number(condition) + OPEN_HOURS),
    offer(row) {
      const { condition, maindata: { actionid, id }, index } = row;
      const [from, to] = [Number(condition), Number(condition) + OPEN_HOURS];
      const isMissed = row.maindata.isBetween(to, 24);
      return {
        label: row.checkAcheive() ? 'Mở' : isMissed ? 'Đã lỡ' : 'Chờ',
        isMissed,
        refusal: row.checkAcheive() ? undefined : isMissed ? `Đã lỡ giờ mở: ${from}:00 đến ${to}:00` : `Chờ đến ${from}:00`,
        send: () => Game.commander.msgAction.toBuyShiQingHuaYiPiece(actionid, id, PACKET.act, index, PACKET.kind),
      };
    },
  },
});

/** Beside them a shop for what the event gives: looks up to their last star. */
sells(HourContent.shop, {
  asks: ({ items1, condition }) => ({ price: [{ item: Number(items1), num: Number(condition) }], gate: {} }),
  coin: (record) => Number(record.rewards()[0]?.items1) || 0,
  read: [counts()],
  need: ({ items }) => neededOf(items[0]?.item ?? 0),
});

/** Hours in which something is to be had that is gone with the hour. */
export const HOURS = [9, 16, 20];

/** Where the claims of the hours stand among what was taken. */
const FIRST_HOUR = 3;
const FLOWER_ACT = { act: 1, kind: 4 };

/** Flowers that open by the hour. Its rows take them, or whatever else they name, for gifts. */
sells<{ commitnum: readonly number[] }>(HourContent.flowers, {
  asks: forItems, exchange: 'Đổi',
  state: () => ({ commitnum: [] }),
  ask: [4],
  read: { 4: [list('commitnum')] },
  banner: { values: () => '' },
  steps: (record) =>
    HOURS.map((hour, i) => ({
      label: `Hoa ${hour}:00`,
      isGone: record.commitnum[FIRST_HOUR + i] > 0,
      refusal: record.isBetween(hour, hour + 1) ? undefined : `Chỉ nhận từ ${hour}:00 đến ${hour + 1}:00`,
      send: () => Game.commander.msgAction.toBuyShiQingHuaYiPiece(record.actionid, record.id, FLOWER_ACT.act, i + 1, FLOWER_ACT.kind),
    })),
});

export const Cracker = { state: 1, light: 2 } as const;

interface Crackers {
  centerUseTime: number;
  fireBZ(index: number): void;
}

/** The day of a month from which on there are common ones. */
const FIRST_FIRES = 7;
/** How many common ones there have been, which all have in the first row: three come each day, one with each hour. */
export const firesUntil = (monthDay: number, hours: number): number => HOURS.length * (monthDay - FIRST_FIRES) + hours;
const firesAtCenter = (record: CommonActivityMainData & Crackers): number =>
  firesUntil(TimeUtils.timesToZone().day, HOURS.filter((hour) => record.isBetween(hour, 24)).length) - record.centerUseTime;

/** Others are lit with an item: `condition`. */
const crackersOf = (row: CommonActivityRewardData & { readonly maindata: Crackers }): number =>
  row.index === 1 ? firesAtCenter(row.maindata) : heldAmount(Number(row.condition));
const isHour = (record: CommonActivityMainData): boolean => HOURS.some((hour) => record.isBetween(hour, hour + 1));

content<Crackers>(HourContent.crackers, {
  state: () => ({ centerUseTime: 0, fireBZ: (index) => Game.commander.msgAction.springBZ(Cracker.light, index) }),
  ask: () => Game.commander.msgAction.springBZ(Cracker.state),
  hears: (take) => void Common.evtMgr.listen(ModuleEvent.springBZ, null, ({ param3 }) => take([String(param3)])),
  read: [num('centerUseTime')],
  row: {
    words: (row) => `${row.told()} (còn ${Math.max(0, crackersOf(row))})`,
    reached: (row) => crackersOf(row) > 0 && (row.index > 1 || isHour(row.maindata)),
    done: () => false,
    offer: (row) => ({
      label: 'Đốt',
      ...(row.index > 1
        ? { refusal: shortOf([{ item: Number(row.condition), num: 1 }]) }
        : { left: Math.max(0, crackersOf(row)), refusal: isHour(row.maindata) ? undefined : `Chỉ đốt lúc ${HOURS.join(', ')} giờ` }),
      send: () => row.maindata.fireBZ(row.index),
    }),
  },
});

/** Gifts that open so long after a moment that the server names. */
export const WAIT_MS = 1_800_000;

content<{ awardTime: number; awardPrize(index: number): void }>(HourContent.code, {
  state: (record) => ({ awardTime: 0, awardPrize: (index) => record.rowAt(index + 1)?.claim() }),
  read: [mask(), moment('awardTime')],
  row: {
    limit: ONCE,
    reached: ({ maindata }) => maindata.isPast(maindata.awardTime + WAIT_MS),
    // There is one way to take them, and no kind that tells it.
    offer: ({ index, maindata: { actionid, id } }) => ({ send: () => Game.commander.msgAction.toGain(actionid, id, index, 0) }),
  },
});
