import { int8, int32, list, record, uint16 } from '#game/net/record';

/** Requests and answers of `MSG_SKINSYSTEM`. */
export const HXAct = { query: 1, skills: 2, upStar: 3, wear: 4, suitSkill: 5, upVein: 6, mount: 8, dismount: 9 } as const;

/** A look that the player owns. */
export const lookRecord = record({
  type: uint16,
  star: uint16,
  /** 1 while it is worn. */
  isVision: int8,
  lingmai1: uint16, lingmai2: uint16, lingmai3: uint16, lingmai4: uint16,
});
export const looksRecord = list(uint16, lookRecord);

/** The suits whose skills the player has. */
export const suitsRecord = list(uint16, int32);

/** Asks for a vein's next level, and tells of it. */
export const veinRecord = record({ type: uint16, vein: uint16, level: uint16 });
