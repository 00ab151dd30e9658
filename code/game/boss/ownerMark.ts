/** Bit of a map's `frontflag`: whoever owns a boss there has a mark over his head. */
export const MARKS_OWNERS = 128;
