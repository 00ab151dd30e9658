import type { Companion } from '../summons';

/** Another one by each status, which call it in two ways. */
export const companion: Companion = {
  times: 19,
  figures: { 789: 80000, 790: 80001, 794: 60005 },
  strikes: { 5763: { casts: [[789, 5766], [790, 5767]], aims: 'foe' }, 5783: { casts: [[794, 0]], aims: 'foe', reach: 5781 } },
};
