const worths = new Map<number, () => number>();

/** A feature tells what one missed time of it would have brought, by the id of its row in `findresources`, where the row does not say it. */
export function missedIsWorth(id: number, worth: () => number): void { worths.set(id, worth); }

/** Nothing: the row says it. */
export const worthOfMissed = (id: number): number | undefined => worths.get(id)?.();
