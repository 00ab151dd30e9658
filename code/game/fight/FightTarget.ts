/** Whom the role fights by himself: a monster type, or one of these. */
export const FightTarget = { selected: -1, anybody: 0 } as const;
