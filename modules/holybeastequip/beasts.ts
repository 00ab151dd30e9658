import { numbers } from '#game/data/numbers';

/** The figures of the six beasts: monsters that stand in their window alone, in the order of the places. */
export const beastFigures = [1, 2, 3, 4, 5, 6].map((n) => numbers.holyBeasts.monster + n);
