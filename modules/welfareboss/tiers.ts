import type { Reward } from '#game/items/rewards';

/** What each of the bosses that a day's recharge opens brings: units of EXP, things and silver. */
const awardNum = [[10, 1, 200_000], [20, 2, 400_000], [60, 6, 1_200_000]] as const;

/** The server says what a unit of EXP is worth to the player, and which things there are. */
export function prizesFor(place: number, perUnit: number, thing: number, exp: number, silver: number): Reward[] {
  const [units, things, coins] = awardNum[place];
  return [{ item: exp, num: units * perUnit }, { item: thing, num: things }, { item: silver, num: coins }].filter(({ item, num }) => item > 0 && num > 0);
}
