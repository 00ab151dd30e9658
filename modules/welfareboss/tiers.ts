/** What each of the bosses that a day's recharge opens brings: units of what the server names, EXP first, then things, and silver. */
export const awardNum = [[10, 1, 200_000], [20, 2, 400_000], [60, 6, 1_200_000]] as const;
