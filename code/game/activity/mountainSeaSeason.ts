import { maybeNum, num, table, text } from '#game/data/table';

/** Stars of the season: what each takes, and all that the player has with it. */
export const stars = table('shanhaiprogress', { id: num, needpoint: num, atk: maybeNum, def: maybeNum, life: maybeNum, fppercent: maybeNum });
/** Tasks of the season, a thousand to a group. */
export const tasks = table('shanhaiprogresstask', { id: num, condition: num, desc: text, addpoint: num, jump: maybeNum, needday: maybeNum });
export type SeasonTask = NonNullable<ReturnType<typeof tasks.row>>;

/** Ten stars bring a title. */
export const STARS_OF_A_TITLE = 10;
export const titleOf = (star: number): number => Math.floor(star / STARS_OF_A_TITLE);

/** Gods who were woken, bosses, bosses of the regions: what the season's conditions count, by their first value. */
export const Fights = { gods: 1, bosses: 2, regions: 3 } as const;

/** Points that KNB buy. */
export const BOUGHT = { points: 100, price: 200 } as const;

// ---- tasks and what was taken of them

/** The last group is one by days of the month. */
export const GROUPS = [1, 2, 3, 4] as const;
const BY_DAY = 4;
const DAYS_IN_MASK = 30;
export const groupOf = (id: number): number => Math.floor(id / 1000);
export const placeIn = (id: number): number => id % 1000;

export interface Masks {
  fightMask1: number;
  fightMask2: number;
  fightMask3: number;
  fightMask4: number;
  godMask: number;
  bossMask: number;
  luandouMask: number;
}
export const noMasks = (): Masks => ({ fightMask1: 0, fightMask2: 0, fightMask3: 0, fightMask4: 0, godMask: 0, bossMask: 0, luandouMask: 0 });
const ofGroup: Readonly<Record<number, keyof Masks | undefined>> = { 1: 'godMask', 2: 'bossMask', 3: 'luandouMask' };
const ofDays = ['fightMask1', 'fightMask2', 'fightMask3', 'fightMask4'] as const;

/** Where it stands whether a task was taken; nothing for groups and places that there are not. */
export function bitFor(group: number, place: number): { mask: keyof Masks; bit: number } | undefined {
  const at = place - 1;
  const mask = group === BY_DAY ? ofDays[Math.floor(at / DAYS_IN_MASK)] : ofGroup[group];
  return mask && at >= 0 ? { mask, bit: 1 << (group === BY_DAY ? at % DAYS_IN_MASK : at) } : undefined;
}

export function isTaken(masks: Masks, group: number, place: number): boolean {
  const found = bitFor(group, place);
  return found !== undefined && (masks[found.mask] & found.bit) !== 0;
}

// ---- the month

export interface Month {
  /** Counts on over the years. */
  number: number;
  day: number;
  startTime: number;
  /** The next one begins. */
  endTime: number;
}

const MINUTE_MS = 60_000;

/** The month of a moment on the server's calendar, whatever zone the device is in. */
export function monthAt(ms: number, minutesEast: number): Month {
  const at = new Date(ms + minutesEast * MINUTE_MS);
  const number = 12 * at.getUTCFullYear() + at.getUTCMonth();
  const begins = (month: number): number => Date.UTC(Math.floor(month / 12), month % 12) - minutesEast * MINUTE_MS;
  return { number, day: at.getUTCDate(), startTime: begins(number), endTime: begins(number + 1) };
}
