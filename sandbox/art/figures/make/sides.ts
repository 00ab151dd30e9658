/** Figures look along +z: their left side is 1, their right one -1. */
export type Side = 1 | -1;
export const bothSides = [1, -1] as const;

/** What stands for a side in the names of joints. */
export type SideLetter = 'l' | 'r';
export const letteredSides = [['l', 1], ['r', -1]] as const;
