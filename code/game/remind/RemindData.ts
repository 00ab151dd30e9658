import type { Sprite } from '#engine/Sprite';

/** What a reminder is about. */
export const RemindKind = {
  /** A demon soul can be won; one can be raised. `mainID` is its row. */
  demonSoul: 1,
  demonSoulUp: 3,
  /** A skill can be learned: `mainID` is its id. */
  skill: 2,
  /** Something better to wear: `params` is the item, `mainID` `PROFILE_BASE` and its place. */
  equip: 4,
  betterEquip: 13,
  /** A privilege card has run out: `params` is its kind. */
  cardEnded: 5,
  redPackets: 9,
  /** A boss lives: `params` is its monster type, with which `callback` brings the player there. */
  boss: 10,
  packFull: 12,
  /** A place can be awakened: `params` is the material. */
  awakening: 14,
} as const;

/** Something that wants the player's attention. */
export interface RemindData {
  remindType: number;
  /** A function, or what the kind says. A reminder takes the place of an older one of its kind and id. */
  mainID: number;
  /** Higher ones come first. */
  priority: number;
  params?: unknown;
  /** What the player agrees to; it runs once, and only while the reason stands. */
  callback?(params?: unknown): void;
  /** Runs instead when nobody has answered in time. */
  callbackT?(): void;
  /** Asked of a reminder that waits or shows: may a newer one take its place? */
  replaceFun?(newer: RemindData): boolean;
  /** Whether there is still a reason to remind, where the kind does not tell. */
  isDue?(): boolean;
  /** Acts by itself after a while. */
  isNeedAutoCallBack?: boolean;
  /** Acts also when it goes away by itself. */
  isNeedCloseCallBack?: boolean;
}

/** What the queue shows. */
export interface RemindView extends Sprite {
  data: RemindData;
  /** Shows another one of its kind. */
  fill?(): void;
}
