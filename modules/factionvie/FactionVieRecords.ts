import { int32, int64, int8, list, name64, record, uint8, type ValueOf } from '#game/net/record';

/** MSG_FACTIONVIE, requests and answers alike. A request has three further values, all 0. */
export const FactionVieAct = {
  state: 1,
  enter: 2,
  leave: 3,
  gains: 5,
  owners: 6,
  settlement: 7,
  showcase: 8,
  transfer: 9,
  land: 11,
  points: 12,
  claim: 13,
} as const;

/** Act 1: the contest's state, and when that ends (YYYYMMDDhhmmss). */
export const contestState = record({ state: int64, endsAt: int64 });
/** Act 5: what the player has won there. */
export const contestGains = record({ exp: int64, diamond: int64 });
/** Act 6: which guild holds which monster. */
export const monsterOwner = record({ isgang: int64, monsterType: int32, name: name64 });
export const monsterOwners = list(int8, monsterOwner);
export type MonsterOwnerInfo = ValueOf<typeof monsterOwner>;
/** Act 7: the guild that has won, its best player, and the own place, 0 for none. */
export const contestEnd = record({ team: name64, player: name64, rank: int32 });
/** Act 8: the guild in the showcase, and three of its members, 0 for an empty place. */
export const showcase = record({ tempid: int64, first: int64, second: int64, third: int64 });
/** Act 12: points, and how many of their prizes are taken. */
export const contestPoints = record({ jifennum: int64, pointindex: uint8 });
/** Act 11: where he fights, then the same. */
export const contestLand = record({ land: int32, points: contestPoints });
