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
 * drops to the first one that he does; where somebody stands there, behind the last. Nobody passes the one before him. Where places are
 * not for all, nobody comes to a better prize than his score does. Where they are, who reaches a place that is his alone stays there,
 * and who comes behind somebody without a place takes a free one before others.
 */
export function placed<Who>(ranked: readonly (Who | undefined)[], tiers: readonly Tier<Who>[]): (Who | undefined)[] {
  const places: (Who | undefined)[] = [];
  /** Where the one before stands, 0 for nowhere. */
  let before = 0;
  ranked.forEach((who, i) => {
    const reached = who === undefined ? [] : tiers.filter(({ to, isForAll, reaches }) => (isForAll || (to > i && to >= places.length)) && reaches(who));
    const tier = reached.find(({ from, to, isForAll }) => isForAll && from === to && to === i + 1) ?? reached[0];
    before = tier ? placeIn(tier, places, before) : 0;
    if (before) places[before] = who;
  });
  return places;
}

function placeIn({ from, isForAll }: Pick<Tier<never>, 'from' | 'isForAll'>, places: readonly unknown[], before: number): number {
  const next = Math.max(1, places.length);
  const isFree = isForAll ? places[from] === undefined && before <= from : from >= next;
  return isFree ? from : next;
}
