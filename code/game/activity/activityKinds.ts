/**
 * By what an activity runs: from one week or month to the next, or on days of the server's life. Those `openvalue` names, "1-7" and "8-", or it
 * counts the days before it begins and until it ends: "1-2" is the second day.
 */
export const OpenType = { weekly: 1, serverDays: 2, daysPassed: 3, monthly: 4 } as const;

/** What the target of a reward row counts. */
export const OTHERSYSTEMTYPE = {
  YUANBAO: 1,
  RIDELEVEL: 2,
  WINGLEVEL: 3,
  FASHIONLEVEL: 4,
  GODARMLEVEL: 5,
  POINT: 6,
  RMB: 7,
  YCYD: 8,
  TODAYRECHARGENUM: 9,
  NOWARNING: 10,
  YUANBAOSALUTE: 11,
  LCDS: 12,
  ANYUEBI: 13,
  SIXIANGEQUIPCOLOR: 14,
  LIBAOCHONGZHI: 15,
  TASKID: 16,
  FIGHTPOWERFLY: 17,
  LINGLANG: 17,
  DURACT_RECHARGEYUANBAO: 18,
  DAYCHARGE: 19,
  GIFTID: 20,
  NEEDITEM: 21,
  LINGYU: 22, FOREVERTRUE: 23, ZANZHUHB: 32, DAYFIGHTPOWER: 33, DAYACTDU: 34, DAYCOSTYUANBAO: 35,
} as const;

/** When a reward row is shown. */
export const VIEWTYPE = { OPENDAY: 6, TITLEACTIVE: 7, KERUNSUIPIAN: 8, TASKID: 9, highYieldToken: 10, TASKID1: 11, SELECTBOX: 12, PRIVILEGE: 13 } as const;

/** Whether a row's limit counts by day or over the whole activity. */
export const LIMTTTYPE = { everyday: 1, inactivity: 2 } as const;

/** What must be had before a gift is cheaper, or to be had at all: cards 1, 2 and 3, or a recharge of the day. */
export const GIDFCONDITIONTYPE = { type1: 1, type2: 2, type3: 3, type4: 4, type5: 5 } as const;

/** How a row is asked for: claimed or bought for KNB; free packs and paid tracks. */
export const GainKind = { gain: 2, free: 3 } as const;

/** From this level on some gifts hold another list of items. */
export const HIGH_LEVEL = 1601;

/** Activities that the code names. */
export const ACTIVITYID = {
  MEIRICHONGZHI: 100, LEIJICHONGZHI: 101, LIANXUCHONGZHI: 102, HUIMINGLIBAO: 103, LEIJICHONGZHI2: 104, CHAOZHILIANCHONG: 107, LIMITEDTIMEPACKAGE1: 111,
  LIMITEDTIMEPACKAGE2: 112,
  LOONGACTIVITY1: 160,
  LOONGACTIVITY2: 161,
  LOONGACTIVITY3: 162,
  LOONGACTIVITY4: 163,
  JUEBANGODRIDE: 188,
  FAIRYTREEGIFT: 197,
  MOSHENGIFT: 204,
  SHENHUAFAQIGIFT: 228, OPSTARTBUY: 398, OPSTARTTARGET: 399, OPSTARTHUOYUE: 400, OPSTARTBUY2: 413, OPSTARTTARGET2: 414, OPSTARTHUOYUE2: 415, OPSTARTBUY3: 416,
  OPSTARTTARGET3: 417,
  OPSTARTHUOYUE3: 418,
  OPSTARTBUY4: 420,
  OPSTARTTARGET4: 421,
  OPSTARTHUOYUE4: 422,
  OPSTARTBUY5: 423,
  OPSTARTTARGET5: 424,
  OPSTARTHUOYUE5: 425,
  OPENBAOBOSS: 469, FSACTIVITYRANK: 499, PYRAMID1: 625,
} as const;

/** The action id under which features ask for activities that no table lists. */
export const ACTION = 3188;

/** The day's award of the privileges: it is told and taken under an activity's number, and has no tab of its own. */
export const DAY_AWARD = { action: ACTION, activity: 402, row: 1 } as const;
