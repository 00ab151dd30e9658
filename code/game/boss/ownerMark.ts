/** Bit of a map's `frontflag`: the player who owns a boss there has a mark over his head. */
export const MARKS_OWNERS = 128;
