/** Limits of the view. */
export const StoryEnum = {
  /** So many other players are shown at once. */
  MaxPlayerCount: 100,
} as const;
