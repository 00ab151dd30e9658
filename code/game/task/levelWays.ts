/** What functions would bring now of experience: nothing while there is nothing to gain. */
export const levelWays = new Map<number, () => number>();

/** A feature tells what it would bring, and so whether "Tăng cấp" names it. */
export function bringsExp(functionId: number, worth: () => number): void {
  levelWays.set(functionId, worth);
}
