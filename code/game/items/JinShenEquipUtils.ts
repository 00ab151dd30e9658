const LEVELS_OF_A_STAR = 10;
const MOST_STARS = 4;

/** The growth of golden-body gear. */
export const JinShenEquipUtils = {
  /** The stars that a growth level has reached. */
  getEquipLev(bless: number): number[] {
    const stars = Math.min(MOST_STARS, Math.ceil(bless / LEVELS_OF_A_STAR));
    return Array.from({ length: stars }, (_, i) => i + 1);
  },
};
