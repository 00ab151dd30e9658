/** Places of a ranking that bring the same, where they ask for something besides the score. */
export interface Tier<Who> {
  from: number;
  to: number;
  reaches(who: Who): boolean;
}

/**
 * Who stands where, by his place. `ranked` are all in the order of their scores. Who does not reach what his place asks for
 * drops to the first free one that he does; nobody passes those before him, or comes to a better prize than his score does.
 */
export function placed<Who>(ranked: readonly (Who | undefined)[], tiers: readonly Tier<Who>[]): (Who | undefined)[] {
  const places: (Who | undefined)[] = [];
  let last = 0;
  ranked.forEach((who, i) => {
    const tier = who === undefined ? undefined : tiers.find(({ to, reaches }) => to > i && to > last && reaches(who));
    if (!tier) return;
    last = Math.max(tier.from, last + 1);
    places[last] = who;
  });
  return places;
}
