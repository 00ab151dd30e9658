import { int32, times } from '#game/net/record';

/** Answers have the numbers of their questions. */
export const MSGSNAKEYEARSEQUIP = {
  MSGSNAKEYEARSEQUIP_Query: 1,
  MSGSNAKEYEARSEQUIP_UpBlessing: 2,
  MSGSNAKEYEARSEQUIP_UpStar: 3,
  MSGSNAKEYEARSEQUIP_UsePill: 4,
} as const;

/** The star of the line, both blessings, the pills eaten. */
export const snakeState = times(4, int32);
/** A blessing, and its new level. */
export const snakeBlessing = times(2, int32);
