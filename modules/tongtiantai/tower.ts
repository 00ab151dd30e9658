/** The tower among the types of dungeons, its tries of a day, alone or with others, and its ranking. */
export const TOWER = 19;
export const TRIES = 3;
export const TOWER_RANKING = 183;
/** So long an invitation waits. */
export const INVITED_SECONDS = 40;
/** Guild members from this level on can be invited. */
export const HELPER_LEVEL = 1600;
