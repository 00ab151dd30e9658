/** What monsters drop for who has the privilege, and how much of it in a day. */
const knbCaps: Readonly<Record<number, number>> = { 1011: 100, 1012: 200, 1013: 500, 1071: 100, 1072: 200, 1073: 500 };
export const SILVER = { id: 4041, cap: 200_000 } as const;
export const CULTIVATION = { id: 4051, cap: 20_000 } as const;
/** KNB a day for each of the first two awakenings of a place on the body. */
const PER_AWAKENING = 5;

export const knbCap = (held: readonly number[]): number => Math.max(0, ...held.map((id) => knbCaps[id] ?? 0));
/** Of all twelve places, or of one, counted from 1. */
export const awakeningCap = (held: readonly number[], place?: number): number => (
  PER_AWAKENING * held.filter((id) => id > 2010 && id < 2123 && id % 10 <= 2 && (place === undefined || Math.floor(id / 10) === 200 + place)).length
);
export const capOf = (held: readonly number[], { id, cap }: { id: number; cap: number }): number => (held.includes(id) ? cap : 0);

/** The ids of combinations, by type and a bit for each of its three privileges. */
export const idsOf = (type: number, tag: number): number[] => [0, 1, 2].filter((bit) => tag & (1 << bit)).map((bit) => 10 * type + bit + 1);

/** The places on the body whose awakening lets monsters drop KNB. */
export const PLACES = 12;
/** Whose sum of the day is asked for: all monsters' KNB, or those of a place's awakening. */
export const KnbKind = { drops: 1, awakening: 2 } as const;

/** Of the primordial spirits' temples: the server tells them with the chances there, a flag for each. */
export const SPIRIT_PRIVILEGES = [3011, 3021, 3031] as const;

/** With the first the legendary lords open earlier, with the second the hall of holy beasts goes on by itself. */
export const EARLY_LORDS = 4061;
export const BEASTS_BY_ITSELF = 4035;

/** Privileges that are told by the bits of two masks. */
export const masks: readonly (readonly [mask: 1 | 5, bit: number, id: number])[] = [
  [1, 1, 4011],
  [1, 2, 4021],
  [1, 3, 4031],
  [1, 5, EARLY_LORDS],
  [1, 7, SILVER.id],
  [1, 8, CULTIVATION.id],
  [1, 18, 4034],
  [1, 19, BEASTS_BY_ITSELF],
  [5, 20, 4032],
  [5, 21, 4033],
];
