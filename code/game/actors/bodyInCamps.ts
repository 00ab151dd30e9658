const MOST = 3;

/** How large somebody is in the war of the camps: a tenth more for each hundred points. */
export const bodyInCamps = (points: number): number => Math.min(MOST, 1 + Math.floor(points / 100) / 10);
