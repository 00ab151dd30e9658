import { flag8, int32, int64, list, name64, record, restText, uint16, uint32, uint8, type ValueOf } from '#game/net/record';

/** Requests and answers of the guild itself under `MSG_GANG`; each of its features counts on from a ten of its own. */
export const GangAct = {
  /** The player's guild, 0 for none. */
  own: 1,
  info: 2, all: 3, members: 4, events: 5,
  create: 6, join: 7, recruit: 8, exit: 9, expel: 10, post: 11, impeach: 12,
  rename: 13, notice: 14, settings: 15, allowMerge: 16, cleanOffline: 17,
} as const;

/** Posts in the guild, the highest first, and how many may hold each; 0 any number. */
export const Post = { leader: 1, deputy: 2, elder: 3, steward: 4, member: 5 } as const;
export const POST_CAPS: Readonly<Record<number, number>> = { 1: 1, 2: 2, 3: 4, 4: 10, 5: 0 };

/** A guild's join value is its mode x 10000 + the level that it asks for. */
export const JOIN = 10_000;
export const JoinMode = { open: 1, closed: 2 } as const;
export const FOUND_LEVEL = 30;
export const FOUND_KNB = 1000;
/** Pays for another name of the guild. */
export const RENAME_ITEM = 980000910;

/** So many members, or events, fit into a packet. */
export const MEMBERS_A_PACKET = 8;
export const EVENTS_A_PACKET = 7;

/** `MSG_GANGINFO`: one guild. */
export const gangInfo = record({
  id: int64,
  name: name64,
  /** The leader. */
  bossid: int64,
  bossname: name64,
  level: uint16,
  exp: int64,
  member: uint16,
  join: uint32,
  needFightPower: int64,
  isAllowMerge: flag8,
  isSystemGang: flag8,
  position: uint16,
  fightPower: int64,
  /** YYMMDD of its last merging; 0 for none. */
  nMergeDay: uint32,
  notice: restText,
});
export type XianmengInfo = ValueOf<typeof gangInfo>;

export const gangResult = record({
  ucType: uint8,
  /** YYMMDDhhmm. */
  dwTime: uint32,
  szName: name64, szName2: name64, ucPost: uint8, ucPost2: uint8,
});
export type GangResult = ValueOf<typeof gangResult>;

/** `MSG_GANGEVENT`: events from `first` on; the newest is number 1. */
export const gangEvents = record({ ucTotal: uint16, first: uint16, events: list(uint8, gangResult) });
export type GangInfo = ValueOf<typeof gangEvents>;

/** What has come of a new name for the guild. */
export const Renaming = { done: 1, badName: 2, noItem: 3, notLeader: 4 } as const;
export const renamed = record({ roleId: int64, result: uint8 });
export const joinSettings = record({ join: uint32, needFightPower: int64 });
/** `isEdited`: the author has just written it. */
export const newNotice = record({ authorId: int64, isEdited: flag8, notice: restText });
/** Somebody has left; -1 members: one less than before. */
export const memberLeft = record({ members: int32, memberId: int64 });
/** Somebody asks the player to join his guild. */
export const invitation = record({ guildId: int64, guildName: name64, name: name64 });
