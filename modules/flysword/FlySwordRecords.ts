import { flag8, int8, list, record, times, uint8 } from '#game/net/record';

/** Requests of the swords' stars, and what answers them. */
export const StarAct = { query: 1, upStar: 2, suitSkill: 3, ride: 4 } as const;
/** All swords that are owned, with the one flown on, 0 for none. */
export const starList = record({ ridden: int8, reserved: int8, swords: list(int8, record({ type: int8, star: int8, hasSuitSkill: flag8 })) });
export const starRaised = record({ type: int8, star: int8 });
export const suitLearned = int8;
export const swordRidden = record({ type: int8, star: int8 });

/** The same of the soul. Great evolutions count from 1 on, its waking; 0: it sleeps. */
export const SoulAct = { query: 1, upPart: 2, evolve: 3, skill: 4 } as const;
export const soulInfo = record({ parts: times(3, uint8), evolution: uint8, skill: uint8 });
export const partRaised = record({ part: uint8, level: uint8 });
