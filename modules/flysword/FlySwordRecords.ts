import { flag8, int32, int64, int8, list, record, restText, tail, times, uint16, uint8 } from '#game/net/record';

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

/** The same of the villa: how strong one should be for each map, joined by ",", and the bosses that fell there. */
export const VillaAct = { monsters: 1, enter: 2, kills: 3 } as const;
/** A map's place, from 0 on. The first one is asked for without a number. */
export const villaPlace = tail(int64);
export const villaMonsters = record({ reserved: int64, text: restText });
export const villaKills = list(uint8, int32);

/** The same of the flight; `climbed` and `reached` come by themselves. */
export const FlightAct = { query: 1, climbed: 2, reached: 3, enter: 4, claim: 5 } as const;
/** How high the player flew today, and the events of the day: how many stages of each are won, and whether its prize was taken. */
export const flightInfo = record({ height: uint16, events: list(uint8, record({ height: uint16, event: uint16, progress: uint8, isTaken: flag8 })) });
export const flightHeight = uint16;
/** The height of an event, and that of the one before. */
export const flightReached = record({ eventH: uint16, beforeH: uint16 });
