import { numbers } from '#game/data/numbers';
import { int64, record, uint8 } from '#game/net/record';

export const BossAct = { query: 50 } as const;

/** Where the player stands in the line of the guild's bosses. */
export const bossState = record({
  /** The present boss's row of `duplicate`. */
  bossDuplicateID: int64,
  left: uint8,
  difficulty: uint8,
  /** What is left of its life. */
  life: int64,
});

/** The way in, whichever boss is next. */
export const BOSS_GATE = 110_000_000_000;
/** The type of its dungeons, and how far its rows are apart. */
export const BOSS_DUNGEON = numbers.guild.other;
export const BOSS_STEP = 100;

export const GRADES = [1, 2, 3] as const;
const PRIZE_ITEMS = [960000001, 980000201] as const;
const PRIZES = [[8, 100_000], [12, 150_000], [20, 250_000]] as const;
/** What a win at one of the grades brings. */
export const bossPrize = (grade: number) => PRIZE_ITEMS.map((item, i) => ({ item, num: PRIZES[grade - 1][i] }));

const FIRST_LEVEL = 150;
const MOST_LEVEL = 2499;
const LEVELS_A_STEP = 50;
/** The boss that a player meets is the stronger the higher his level is: so many rows behind the first. */
export const bossOffset = (level: number): number => (level < FIRST_LEVEL ? 0 : Math.floor((Math.min(level, MOST_LEVEL) - FIRST_LEVEL) / LEVELS_A_STEP));
