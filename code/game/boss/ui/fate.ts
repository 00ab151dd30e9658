import { SystemConst } from '#game/data/SystemConst';

/** How a boss fares, as its cell tells it. */
export interface Fate { text: string; color: string }

const { SYSTEM_COLOR_TEXT: colours } = SystemConst;
/** The colours of one who lives, of one who is away or beyond the player, and of one that leaves the player nothing. */
export const ALIVE = colours[5];
export const AWAY = colours[6];
export const UNWANTED = colours[9];
