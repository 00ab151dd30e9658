export const FIGHTS_A_DAY = 10;
export const LIVES = 3;
/** The show before a battle, and the battle. */
export const READY_MS = 8000;
export const BATTLE_MS = 180_000;
/** A point of a camp, as it is shown. */
export const POINT = 100;
/** Arena points of a battle. */
const POINTS = { mvp: 45, won: 30, lost: 10 } as const;
export const pointsFor = (hasWon: boolean, isMvp: boolean): number => (!hasWon ? POINTS.lost : isMvp ? POINTS.mvp : POINTS.won);

/** Behind so many battles of a day there is nothing besides points. */
const REWARDED_BATTLES = 6;
/** The third comes from this day of the server on. */
const THIRD_FROM_DAY = 25;
export const battleRewards = (battlesToday: number, serverDay: number): readonly string[] =>
  battlesToday > REWARDED_BATTLES ? [] : ['980000760*1', '980000930*9', ...(serverDay >= THIRD_FROM_DAY ? ['980005251*1'] : [])];

/** Where each camp begins, and whereto its people run as the fight begins. */
export const starts = [
  { column: 89, row: 108, to: { column: 92, row: 100 } },
  { column: 93, row: 118, to: { column: 101, row: 110 } },
  { column: 102, row: 122, to: { column: 112, row: 120 } },
  { column: 107, row: 91, to: { column: 99, row: 93 } },
  { column: 116, row: 94, to: { column: 109, row: 102 } },
  { column: 121, row: 104, to: { column: 118, row: 113 } },
] as const;
