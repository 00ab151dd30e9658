/** Places of a ranking that bring the same, where they ask for something besides the score. */
export interface Tier<Who> {
  from: number;
  to: number;
  reaches(who: Who): boolean;
  /** Open to whoever reaches it, also when his score is further down and those before him do not. */
  isForAll?: boolean;
}

/**
 * Who stands where, by his place. `ranked` are all in the order of their scores. Who does not reach what his place asks for
 * drops to the first free one that he does; nobody passes those before him. Where places are not for all, nobody comes to a
 * better prize than his score does; where they are, who reaches a place that is his alone stays there.
 */
export function placed<Who>(ranked: readonly (Who | undefined)[], tiers: readonly Tier<Who>[]): (Who | undefined)[] {
  const places: (Who | undefined)[] = [];
  let last = 0;
  ranked.forEach((who, i) => {
    if (who === undefined) return;
    const reached = tiers.filter(({ to, isForAll, reaches }) => (isForAll || (to > i && to > last)) && reaches(who));
    const tier = reached.find(({ from, to, isForAll }) => isForAll && from === to && to === i + 1) ?? reached[0];
    if (!tier) return;
    last = Math.max(tier.from, last + 1);
    places[last] = who;
  });
  return places;
}
