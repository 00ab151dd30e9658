/** Bit of a map's `frontflag`: a new role is lent a great skill there. It only helps against a target, and casts itself when the player does not. */
export const LENDING = 32;
/** So long after its creation a role has it. */
export const LENT_MS = 1_800_000;
