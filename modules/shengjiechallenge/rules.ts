export const LINES: readonly number[] = [1, 2, 3, 4];

/** KNB for each fight whose reward is doubled. */
export const doubleWipeCost = 200;

/** How long a dream may last. */
export const SECONDS = 180;
/** Seconds in which a stage is won with three stars, and with two. */
const limits = [60, 120];

export const starsFor = (usedSeconds: number): number => 3 - limits.filter((limit) => usedSeconds > limit).length;

/** Until when a star more can be had: seconds from the start, or none. */
export const nextLimit = (usedSeconds: number): number | undefined => limits.find((limit) => usedSeconds <= limit);
