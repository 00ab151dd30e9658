import { flag8, int64, name64, record, uint16, uint8 } from '#game/net/record';

export const MergeAct = { query: 80, merge: 81, prize: 82, sameName: 83 } as const;

export const mergeState = record({
  /** The strongest guild. */
  highestFight: int64,
  /** The player has had the prize. */
  mergePrize: uint8,
  /** The guild whose members may claim it; "" while nobody has joined the strongest. */
  bestXianmengName: name64,
});

/** How many members bear the beginning of their leader's name. */
export const sameNames = record({ count: uint16, hasIt: flag8, renamed: uint8, leaderName: name64 });

/** Of names a guild shares so many letters. */
export const SHARED_LETTERS = 2;
/** What a further rename costs after the free ones. */
export const RENAME_CARD = 960_000_257;
export const FREE_RENAMES = 3;
