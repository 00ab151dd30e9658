export const LINES: readonly number[] = [1, 2, 3, 4];
/** Under which id the missed fights of each line can be had back. */
export const missedLines: readonly (readonly [id: number, line: number])[] = [[11, 1], [12, 2], [13, 4], [14, 3]];

/** KNB for each fight whose reward is doubled. */
export const doubleWipeCost = 200;

export const THIRD_CARD = 3;

/** Fights of each line a day: more from GM levels 3 and 5 on, and with the third card. */
export const dailyFights = (times: number | undefined, gmLevel: number, hasThirdCard: boolean): number =>
  (times || 3) + Number(gmLevel >= 3) + Number(gmLevel >= 5) + Number(hasThirdCard);

/** How long a dream may last. */
export const SECONDS = 180;
/** Seconds in which a stage is won with three stars, and with two. */
const limits = [60, 120];

export const starsFor = (usedSeconds: number): number => 3 - limits.filter((limit) => usedSeconds > limit).length;

/** Until when a star more can be had: seconds from the start, or none. */
export const nextLimit = (usedSeconds: number): number | undefined => limits.find((limit) => usedSeconds <= limit);

/** A token makes each win of its line bring so much more. */
export const TOKEN_BONUS = 50;
