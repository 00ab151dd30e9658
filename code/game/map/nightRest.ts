const [CLOSES, OPENS] = [1, 8];

/** Maps shared between servers rest at these hours, those of the four seasons excepted: they change at midnight. */
export const restsAt = (hour: number): boolean => hour >= CLOSES && hour < OPENS;
