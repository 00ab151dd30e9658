/** Limits of the view. */
export const StoryEnum = {
  /** So many other players are shown at once. */
  MaxPlayerCount: 100,
  /** Where more than so many players stand, others' companions stay away, until there are only so many. */
  Crowd: 16,
  NoCrowd: 12,
  /** Where people fight they stand close: among more than so many, names alone have room. */
  Melee: 5,
} as const;
