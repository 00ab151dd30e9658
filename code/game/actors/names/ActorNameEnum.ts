/** What a player's name says about him by its colour. */
export const ActorNameEnum = {
  COLOR_STATE_VALUE_NONE: 0,
  COLOR_STATE_VALUE_RED: 1,
  COLOR_STATE_VALUE_YELLOW: 2,
  COLOR_STATE_VALUE_BLUE: 3,
  /** From this PK value on a name is red. */
  TO_RED_PKVALUE: 100,
} as const;

/** The camps of the camp war; 0 for none. */
export const CAMPWARFARE_CAMP = { t: 1, ztz: 2 } as const;
