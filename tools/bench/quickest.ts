/** The mean of the quickest tenth: other programs and the browser's own upkeep only ever make a round longer. */
export function quickest(times: readonly number[]): number {
  const tenth = [...times].sort((a, b) => a - b).slice(0, Math.ceil(times.length / 10));
  return tenth.reduce((all, one) => all + one) / tenth.length;
}
