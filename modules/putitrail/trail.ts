import { num, table, text } from '#game/data/table';
import { numbers } from '#game/data/numbers';

/** The trial under the tree among the types of dungeons, how long it takes, its tries of a day and its ranking. */
export const TRAIL = numbers.towers.other + 99;
export const TRAIL_SECONDS = 180;
export const TRAIL_TRIES = 2;
export const TRAIL_RANKING = numbers.towers.ranking;

/** Prizes of the day by place, from the first to the last that they are for. */
export const trailAwards = table('putitrailaward', { id: num, rank1: num, rank2: num, award: text });
