import { int32, int64, name64, record, restText, uint16, uint32, uint8 } from '#game/net/record';

/** Requests and answers of `MSG_FRIENDS`. */
export const FriendAct = { list: 1, info: 2, remove: 3, change: 4, add: 5, stranger: 6, listInfo: 7 } as const;

export const Relation = { friend: 1, enemy: 2, blacklist: 3, stranger: 4, couple: 6 } as const;

/** Second value of the answer `add`: who added whom. */
export const Added = { byMe: 0, me: 1000 } as const;

export const MOST_FRIENDS = 150;
export const MOST_BLACKLISTED = 10;

/** Both ways alike; what the values mean depends on the act. */
export const friendMessage = record({ act: uint8, value1: int64, value2: int64, name: restText });

/** One player, under `MSG_FRIENDSINFO`; older servers end here. */
export const friendRecord = record({
  id: int64,
  name: name64,
  level: uint16,
  vip: uint8,
  profession: uint8,
  sex: uint8,
  /** Its last two digits count. */
  relationListType: uint8,
  online: uint8,
  time: uint32,
  qeloVip: int32,
});

export const friendLooks = record({ fightPower: int64, headunreal: uint16, headframeunreal: uint16 });
