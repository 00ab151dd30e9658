/** From this level on the world's level helps whoever is behind it. */
const FROM = 800;
const MOST = 100;

/** By how many percent a player earns more experience: one for each level that he is behind the strongest of his server. */
export const catchUpPercent = (level: number, worldLevel: number): number => (level < FROM ? 0 : Math.max(0, Math.min(MOST, worldLevel - level)));
