import { int32, int64, list, name64, record, restText, times, uint16, uint32, uint8, type ValueOf } from './record';

/** What MSG_FIGHTBOSS answers, by act. */
export const BossAct = {
  monsterInfo: 4,
  prize: 6,
  xiuXianTime: 8,
  leave: 10,
  life: 17,
  refreshed: 21,
  extraName: 22,
  demonBossNum: 23,
  bossNum: 25,
  status: 26,
  openServerDay: 27,
  rareDig: 28,
  todayKills: 29,
  reinBossNum: 30,
  bigDrop: 35,
  jyCount: 37,
  killTotal: 38,
  holyHall: 60,
  holyAward: 65,
  holyNewAward: 66,
  holyLife: 67,
  ticket: 68,
  yuanshen: 69,
  chances: 70,
  swordFatigue: 71,
} as const;

/** Act 4: when each boss comes back; 0 for one that lives. */
const bossTime = record({ monsterId: int32, refreshTime: int64, killerId: int64, killerName: name64 });
export const bossRefresh = list(uint8, bossTime);
export type BossTime = ValueOf<typeof bossTime>;

/** Of the rebirth bosses' own command; the first answers with `bossRefresh`, the second with a name. */
export const RebirthBossAct = { bosses: 2, strongest: 4, leave: 5, enter: 9 } as const;

/** The counts that several acts carry: the boss sort, then numbers whose meaning is the sort's. */
export const bossNumbers = record({ sort: int64, value1: int64, value2: int64, value3: int64, text: restText });
export type BossNumbers = ValueOf<typeof bossNumbers>;

/** Act 17 and 67: how much life a boss has left. */
export const bossLife = record({ monsterId: int64, life: int64, maxLife: int64 });

/** Act 65 and 66: which awards of the holy hall are left, behind three values that nobody needs. */
export const holyAward = record({ reserved: times(3, int64), text: restText });

/** Act 35: what somebody has won from a boss of the field. */
export const bigDrop = record({ monsterType: int64, mapId: int64, item: int64, name: restText });
export type BigDrop = ValueOf<typeof bigDrop>;

/** Act 22: who owns a boss's spoils; an empty name says nobody. */
export const bossOwner = record({ mapId: int64, monsterType: int64, playerId: int64, name: restText });

/** MSG_DAMAGEPULL, behind the ranking's kind and an act: one row. */
export const rankRow = record({
  playerId: int64,
  rank: uint16,
  score: int64,
  /** The boss type, or its index. */
  extra: uint32,
  extra2: uint32,
  extra3: uint32,
  extra4: uint32,
  name: restText,
});

/** What the client asks under MSG_FIGHTBOSS: an act, then 64-bit values. */
export const BossRequest = {
  /** Sort, map. */
  monsterInfo: 1,
  /** Sort. */
  monsterInfoBySort: 2,
  /** Row of `configboss`. */
  fly: 3,
  /** Row of `configboss`, on the same layer. */
  flyOnLayer: 4,
  /** 1 when the server ordered it. */
  leave: 5,
  /** Sort, map. */
  mapShow: 6,
  /** Sort. */
  killTotal: 7,
  /** Sort. */
  todayKills: 8,
  chances: 9,
  /** Sort, boss. */
  ticket: 10,
  /** Column, row. */
  blink: 11,
  enterHolyTemple: 12,
  xiuXianTime: 13,
  openServerDay: 14,
  /** A chest on the map. */
  openBox: 15,
} as const;
