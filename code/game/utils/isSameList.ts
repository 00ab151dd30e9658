/** Whether two lists hold the same things in the same order: nothing need be drawn anew then. */
export const isSameList = (a: readonly unknown[], b: readonly unknown[]): boolean => a.length === b.length && a.every((one, i) => one === b[i]);
