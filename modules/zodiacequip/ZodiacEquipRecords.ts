import { int32, list, record } from '#game/net/record';

/** Query, a blessing's next star, a guardian skill's next level. Answers have the number of their question. */
export const ZodiacAct = { query: 1, star: 2, skill: 3 } as const;

/** Beasts: 1 the tiger, 2 the dragon. */
export const zodiacState = record({ reserved: int32, reserved2: int32, blessings: list(int32, record({ beast: int32, star: int32, skill: int32 })) });
/** A new star, or a skill's new id. */
export const zodiacValue = record({ beast: int32, value: int32 });
