/** Left and right. */
export const SIDES = [-1, 1] as const;
export const both = (make: (side: -1 | 1) => void): void => SIDES.forEach((side) => make(side));

/** The angles of so many things in a round; `first`: so many steps from the right the first one stands. */
export const angles = (count: number, first = 0): number[] => Array.from({ length: count }, (_, i) => ((i + first) / count) * Math.PI * 2);
