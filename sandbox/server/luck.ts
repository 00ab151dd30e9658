/** The points that a try brings: the lucky ones are rare. */
const luck = [[10, 0.1], [5, 0.25], [2, 0.5], [1, 1]] as const;

export function luckOfTry(): number {
  const dice = Math.random();
  return luck.find(([, upTo]) => dice < upTo)![0];
}
